/*
 * Gives a component a function that starts the asking and a sheet element, which the component
 * must render for the sheet to appear. The function requests the first page of posts on the
 * question: rows put the question into state, from which the sheet is built, and no rows lead to
 * the composer. A request holds a turn, and a later turn makes its response void.
 */
import { use, useEffect, useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { createTurns } from '@/base/turns';
import { PostType } from '@/models/PostType';
import { QuestionFormKind } from '@/models/QuestionForm';
import type { TestItem } from '@/models/TestItem';
import { InFrontContext } from '@/platform/inSight';
import { open, useIsShown, usePage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { attempt, rowsOf } from '@/services/response';
import { Button } from '@/ui/Button';
import { Sheet } from '@/ui/Sheet';

import { LATEST, TestQAList } from '../analysis/TestQAList';

/**
 * Asking the community: first shows what others have asked about the question, if anything; else the composer.
 * Nothing opens once another question is in view, or another page.
 */
export function useAsk(question: TestItem | undefined, chapterId: string) {
  const page = usePage();
  const [discussed, setDiscussed] = useState<TestItem>();
  const [takeTurn] = useState(createTurns);
  const [isAsking, setIsAsking] = useState(false);
  const isInView = [useIsShown(), use(InFrontContext)].every(Boolean);
  useLoadingOverlay(isAsking, '加载中...');

  function compose({ id: testId, tag_check_info_id: id }: TestItem) {
    // An empty `id` would hide the composer's default circle.
    open('/pages/create/new-index', {
      testId,
      chapterId,
      pageType: QuestionFormKind.testQuestion,
      type: PostType.question,
      ...(id ? { id } : {}),
    });
  }

  async function ask() {
    if (!question || isAsking) return;
    const isWanted = takeTurn();
    setIsAsking(true);
    const request = Api.getTestBankQuestionList({ testId: question.id, type: LATEST, page: '1' });
    const response = await attempt(request);
    // An outdated response must not touch `isAsking`, which may by now belong to a newer request.
    if (!isWanted()) return;
    setIsAsking(false);
    if (rowsOf(response).length > 0) setDiscussed(question);
    else if (page.isOnTop()) compose(question);
  }
  // Only the cleanup matters: it runs when the question or the view changes and at unmount. It
  // takes a turn to void the pending request, and clears `isAsking` itself because that request
  // will return before doing so; otherwise the flag would stay set and block further asking.
  useEffect(
    () => () => {
      takeTurn();
      setIsAsking(false);
    },
    [question?.id, isInView, takeTurn],
  );

  // Built from `discussed`, not from `question`, so an open sheet keeps its own question.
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
