import { NavigationBar } from '@/components/NavigationBar';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { usePostEvents } from '@/models/postEvents';
import { TestItem } from '@/models/TestItem';
import { toast } from '@/platform/dialogs';
import { usePage, usePageScroll, useQuery, useReachBottom } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { px } from '@/platform/size';
import { useWhen } from '@/platform/useWhen';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { togglePostCollect } from '@/utils/posts/postActions';

import { QuestionRow } from './records/QuestionRow';

export default function CollectedQuestionsPage() {
  const page = usePage();
  const { topicType } = useQuery<'/pages/test-bank/collect'>();
  const questions = usePagedListLoader({
    requestMethod: Api.collectPostList,
    requestData: { type: '1', topicType },
    handleData: rowsAs(TestItem.parseJson),
    endless: true,
    isListed: ({ isCollect }: TestItem) => isCollect,
  });
  const { data: rows, loadingType, setData } = questions;
  const { bottom } = useSafeArea();

  usePostEvents(TestItem, {
    changed: ({ id, isCollect }) =>
      setData((list) => list.map((row) => (row.id === id ? row.with({ isCollect }) : row))),
  });

  // Not the list's own `onEndReached`: that also fires unscrolled, and a short list would open with the toast.
  useReachBottom(() => questions.getData('more'));
  const hasEnded = loadingType === 'nomore' && rows.length > 0;
  useWhen(hasEnded, () => page.isOnTop() && toast('没有更多了'));

  return (
    <>
      <NavigationBar title="收藏" />
      <PagedList
        {...usePageScroll()}
        loader={questions}
        onEndReached={undefined}
        footer={null}
        contentContainerStyle={{ paddingBottom: bottom }}
        renderItem={(question) => (
          <QuestionRow question={question} among={rows} corner={<Star question={question} />} />
        )}
      />
    </>
  );
}

function Star({ question }: { question: TestItem }) {
  const { isCollect } = question;
  return (
    <Tap
      label={isCollect ? '取消收藏' : '收藏此题'}
      hitSlop={px(12)}
      onPress={() => togglePostCollect(question, { toasts: true })}
    >
      <Icon name={isCollect ? 'star-fill' : 'star'} size={20} color={isCollect ? 'star' : 'idle'} />
    </Tap>
  );
}
