import { useCurrentUser } from '@/models/User';
import type { ShareOptions } from '@/platform/host';
import { pageAddress } from '@/platform/navigation';
import { useShareContent } from '@/utils/loading/useShareContent';

/** Gives the mini-program card that invites to a theme of the quiz, once its words are there. */
export function useQuizCard({ themeType, topicType }: { themeType: string; topicType: string }) {
  const { need } = useShareContent({ type: themeType });
  const userId = useCurrentUser()?.id;
  const path = pageAddress('/pages/tabbar/home', { type: 'testgame', userId, tp: topicType, ty: themeType });

  return async (): Promise<ShareOptions | undefined> => {
    const content = await need();
    return content && { ...content, path };
  };
}
