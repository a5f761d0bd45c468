import { use, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { PostType } from '@/models/PostType';
import { QuestionFormKind } from '@/models/QuestionForm';
import type { TestItem } from '@/models/TestItem';
import { InFrontContext } from '@/platform/inSight';
import { open, useIsShown } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useLoadingOverlay } from '@/platform/useLoadingOverlay';
import { Api } from '@/services/api';
import { type ApiResponse, hearResponse, rowsOf } from '@/services/response';
import { Button } from '@/ui/Button';
import { Sheet } from '@/ui/Sheet';

import { LATEST, TestQAList } from '../analysis/TestQAList';

/**
 * Asking the community: first shows what others have asked about the question, if anything; else the composer.
 * Nothing opens once another question is in view, or another page.
 */
export function useAsk(question: TestItem | undefined, chapterId: string) {
  const [discussed, setDiscussed] = useState<TestItem>();
  const [askedId, setAskedId] = useState<string>();
  const isInView = [useIsShown(), use(InFrontContext)].every(Boolean);
  const isAsking = isInView && !!askedId && askedId === question?.id;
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

  const goOn = useEffectEvent((response: ApiResponse | undefined) => {
    setAskedId(undefined);
    if (!question) return;
    if (rowsOf(response).length > 0) setDiscussed(question);
    else compose(question);
  });
  useEffect(() => {
    if (!isAsking) return undefined;
    const request = Api.getTestBankQuestionList({ testId: askedId, type: LATEST, page: '1' });
    const stopHearing = hearResponse(request, (response) => goOn(response));
    return () => {
      stopHearing();
      setAskedId(undefined);
    };
  }, [isAsking, askedId]);

  const sheet = discussed && (
    <Sheet closeIcon shadeCloses={false} onClose={() => setDiscussed(undefined)}>
      <View style={styles.list}>
        <TestQAList verticalTabs testId={discussed.id} />
      </View>
      <Button title="仍然提问" onPress={() => compose(discussed)} style={styles.button} />
    </Sheet>
  );
  return [() => setAskedId(question?.id), sheet] as const;
}

const styles = createStyles({
  list: { height: 500, flexShrink: 1 },
  button: { marginVertical: 12, marginHorizontal: space.form },
});
