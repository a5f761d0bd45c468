import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { PostItem } from '@/components/PostItem';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Chip } from '@/ui/Chip';
import { Hairline } from '@/ui/Divider';

import { QuestionItem } from './QuestionItem';

/** The four tabs of both older homes. The third has the topics in a circle, and the hot posts in a station. */
export const Tab = { recommended: 0, questions: 1, third: 2, newest: 3 } as const;

/** The `type` of the post lists. */
export const LIST_TYPES: Record<number, string> = {
  [Tab.recommended]: '3',
  [Tab.third]: '1',
  [Tab.newest]: '2',
};

const Pill = { goodQuestions: 0, newAnswers: 1, newQuestions: 2 } as const;

const PILLS = ['好问题', '新回答', '新问题'];

export type OlderTabs = ReturnType<typeof useOlderTabs>;

/** The current tab, and the current pill of the questions tab. */
export function useOlderTabs() {
  const [tab, setTab] = useState<number>(Tab.recommended);
  const [pill, setPill] = useState<number>(Pill.goodQuestions);

  return {
    tab,
    pill,
    /** Changes whenever another list is to be shown. */
    listKey: `${tab} ${pill}`,
    setTab,
    setPill,
    showNewQuestions() {
      setTab(Tab.questions);
      setPill(Pill.newQuestions);
    },
  };
}

/** One page of the questions tab. */
export function askForQuestions(
  pill: number,
  asked: { page: number; check_type: string; circleId?: string },
) {
  if (pill === Pill.newAnswers) return Api.newQuestion(asked);
  return Api.userQuestionList({ ...asked, good: pill === Pill.goodQuestions ? '1' : '0' });
}

/** A post as the current list draws it. */
export function TabRow({ post, tab, pill }: { post: Post; tab: number; pill: number }) {
  if (tab !== Tab.questions || pill === Pill.newAnswers) return <PostItem post={post} />;
  return (
    <>
      <QuestionItem post={post} />
      <Hairline />
    </>
  );
}

/** Stands under the strip while the questions tab is current. */
export function QuestionPills({ tabs }: { tabs: OlderTabs }) {
  if (tabs.tab !== Tab.questions) return null;
  return (
    <View style={styles.pills}>
      {PILLS.map((title, pill) => (
        <Chip key={title} title={title} chosen={pill === tabs.pill} onPress={() => tabs.setPill(pill)} />
      ))}
    </View>
  );
}

const styles = createStyles({
  pills: { flexDirection: 'row', gap: 8, paddingTop: 12, paddingHorizontal: space.gutter },
});
