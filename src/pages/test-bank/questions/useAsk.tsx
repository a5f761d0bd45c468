import { useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { PostType } from '@/models/PostType';
import type { TestItem } from '@/models/TestItem';
import { open, usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { attempt, rowsOf } from '@/services/response';
import { Button } from '@/ui/Button';
import { Sheet } from '@/ui/Sheet';

import { LATEST, TestQAList } from '../analysis/TestQAList';

/** The composer's `pageType` for a question about a test question. */
const ABOUT_TEST = 3;

/** Asking the community: first shows what others have asked about the question, if anything; else the composer. */
export function useAsk(chapterId: string) {
  const page = usePage();
  const [discussed, setDiscussed] = useState<TestItem>();

  function compose({ id: testId, tag_check_info_id: id }: TestItem) {
    // An empty `id` would hide the composer's default circle.
    open('/pages/create/new-index', {
      testId,
      chapterId,
      pageType: ABOUT_TEST,
      type: PostType.question,
      ...(id ? { id } : {}),
    });
  }

  const [ask] = useSubmitOnce(async (question: TestItem) => {
    const response = await attempt(
      Api.getTestBankQuestionList({ testId: question.id, type: LATEST, page: '1' }),
    );
    if (!page.isOnTop()) return;
    if (rowsOf(response).length > 0) setDiscussed(question);
    else compose(question);
  });

  const sheet = discussed && (
    <Sheet closeIcon shadeCloses={false} onClose={() => setDiscussed(undefined)}>
      <View style={styles.list}>
        <TestQAList verticalTabs testId={discussed.id} />
      </View>
      <Button title="仍然提问" onPress={() => compose(discussed)} style={styles.button} />
    </Sheet>
  );
  return [ask, sheet] as const;
}

const styles = createStyles({
  list: { height: 500, flexShrink: 1 },
  button: { marginVertical: 12, marginHorizontal: space.form },
});
