import { asText } from '@/base/fields';
import { useOpen } from '@/platform/navigation';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useLoaded } from '@/utils/loading/useLoaded';
import { requestNotification } from '@/utils/notifications/requestNotification';

import { QuizFrame } from './frame/QuizFrame';
import { readTheme, ThemeCard } from './levels/ThemeCard';

export default function SelectThemePage() {
  useOpen(requestNotification);
  const { value: shown, isLoading } = useLoaded(Api.queryThemeKing, (data, { top_image }) => ({
    titleImage: asText(top_image),
    themes: rowsAs(readTheme)(data),
  }));

  useLoadingOverlay(isLoading, '加载中...');

  return (
    <QuizFrame titleImage={shown?.titleImage ?? ''}>
      {shown?.themes.map((theme, position) => (
        <ThemeCard key={position} theme={theme} position={position} />
      ))}
    </QuizFrame>
  );
}
