import { useQrCard } from '@/components/QrCard/useQrCard';
import { Api } from '@/services/api';

import type { Circle } from './useCircle';

export const useQrPoster = ({ topicType, config }: Circle) =>
  useQrCard(() => Api.circleQrUrl({ circleId: topicType }), {
    name: config.title,
    iconUrl: config.logo.url,
    label: '小组二维码',
    hint: '长按识别二维码，加入小组',
  });
