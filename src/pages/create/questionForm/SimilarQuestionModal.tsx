import { useState } from 'react';
import { type DimensionValue, View } from 'react-native';

import { PostItem, postItemType } from '@/components/PostItem';
import type { Post } from '@/models/Post';
import { List } from '@/platform/List';
import { useOpen } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { succeeded } from '@/services/response';
import { Sheet } from '@/ui/Sheet';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';
import { postsOf } from '@/utils/posts/postFeed';

import { withoutQuestionMark } from './questionMarks';

interface SimilarQuestionModalProps {
  visible: boolean;
  titleValue: string;
  height?: DimensionValue;
  onClose: () => void;
}

/** Questions that have been asked already and resemble the title being written. */
export function SimilarQuestionModal({
  visible,
  titleValue,
  height = 'auto',
  onClose,
}: SimilarQuestionModalProps) {
  if (!visible) return null;
  const title = withoutQuestionMark(titleValue).replace('\n', '');
  return (
    <Sheet title="相似提问" closeIcon fades onClose={onClose} style={{ height }}>
      <SimilarQuestions key={title} title={title} />
    </Sheet>
  );
}

interface Found {
  questions: readonly Post[];
  /** The last page that brought any. */
  page: number;
  hasEnded: boolean;
}

/** Unlike a paged list it does not stop at an empty page: reaching the end asks for that page again. */
function SimilarQuestions({ title }: { title: string }) {
  const [found, setFound] = useState<Found>({ questions: [], page: 0, hasEnded: title === '' });

  const [loadNext] = useSubmitOnce(async () => {
    if (title === '') return;
    const page = found.page + 1;
    const response = await Api.similarQuestion({ title, page });
    if (!succeeded(response)) return;
    const more = postsOf(response);
    if (more.length === 0) setFound({ ...found, hasEnded: true });
    else setFound({ questions: [...found.questions, ...more], page, hasEnded: false });
  });
  useOpen(loadNext);

  return (
    <List
      data={found.questions}
      keyExtractor={({ id }, index) => `${id} ${index}`}
      getItemType={postItemType}
      renderItem={({ item }) => <PostItem post={item} hideUserHeader />}
      onEndReached={() => void loadNext()}
      onEndReachedThreshold={0.5}
      ListFooterComponent={
        <View style={styles.footer}>
          {found.hasEnded ? (
            <Text variant="small" color="meta">
              暂不更多内容
            </Text>
          ) : (
            <Spinner />
          )}
        </View>
      }
    />
  );
}

const styles = createStyles({
  footer: { height: 52, alignItems: 'center', justifyContent: 'center' },
});
