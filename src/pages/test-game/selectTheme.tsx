import { useState } from 'react';

import { asText } from '@/base/fields';
import { useOpen } from '@/platform/navigation';
import { Api } from '@/services/api';
import { attempt, dataOf, envelope, rowsAs, succeeded } from '@/services/response';
import { requestNotification } from '@/utils/notifications/requestNotification';

import { QuizFrame } from './frame/QuizFrame';
import { readTheme, type Theme, ThemeCard } from './levels/ThemeCard';

export default function SelectThemePage() {
  const [{ titleImage, themes }, setShown] = useState({ titleImage: '', themes: [] as Theme[] });

  useOpen(requestNotification);
  useOpen(async () => {
    const response = await attempt(Api.queryThemeKing());
    if (!succeeded(response)) return;
    setShown({
      titleImage: asText(envelope(response).top_image),
      themes: rowsAs(readTheme)(dataOf(response)),
    });
  });

  return (
    <QuizFrame titleImage={titleImage}>
      {themes.map((theme, position) => (
        <ThemeCard key={position} theme={theme} position={position} />
      ))}
    </QuizFrame>
  );
}
