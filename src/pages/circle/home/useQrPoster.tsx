import { useQrCard } from '@/components/QrCard/useQrCard';
import { Api } from '@/services/api';

import type { Circle } from './useCircle';

export function useQrPoster({ topicType, config, needConfig }: Circle) {
  const [showPoster, poster] = useQrCard(() => Api.circleQrUrl({ circleId: topicType }), {
    name: config.title,
    iconUrl: config.logo.url,
    label: '小组二维码',
    hint: '长按识别二维码，加入小组',
  });
  return [async () => (await needConfig()) && showPoster(), poster] as const;
}
