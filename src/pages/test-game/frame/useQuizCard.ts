import { useCurrentUser } from '@/models/User';
import { pageAddress } from '@/platform/navigation';
import { useShareContent } from '@/utils/loading/useShareContent';

/** The mini-program card that invites to a theme of the quiz. */
export function useQuizCard({ themeType, topicType }: { themeType: string; topicType: string }) {
  const content = useShareContent({ type: themeType });
  const userId = useCurrentUser()?.id;
  const path = pageAddress('/pages/tabbar/home', { type: 'testgame', userId, tp: topicType, ty: themeType });
  return { ...content, path };
}
