/*
 * Shows a sheet of existing questions that resemble a title. The title is stripped of its question
 * mark, then used both as the search request and as the list's key. The list loads page by page as
 * its end is reached.
 */
import { type DimensionValue, View } from 'react-native';

import { PostItem } from '@/components/PostItem';
import { PostList, usePostList } from '@/components/PostList';
import type { Post } from '@/models/Post';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Sheet } from '@/ui/Sheet';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';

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
  // Hiding unmounts the list, so showing the sheet again starts a new one.
  if (!visible) return null;
  const title = withoutQuestionMark(titleValue).replace('\n', '');
  // The key gives each title its own list, so rows and paging of an earlier title are never mixed
  // in.
  return (
    <Sheet title="相似提问" closeIcon fades onClose={onClose} style={{ height }}>
      <SimilarQuestions key={title} title={title} />
    </Sheet>
  );
}

/**
 * Kept outside the component so that the list gets the same function on every render.
 */
const renderQuestion = (question: Post) => <PostItem post={question} hideUserHeader />;

function SimilarQuestions({ title }: { title: string }) {
  // An empty title has nothing to resemble: the refresh is switched off, reaching the end asks for
  // nothing, and the footer shows its closing text instead of a spinner.
  const questions = usePostList({
    requestMethod: Api.similarQuestion,
    requestData: { title },
    isHandleRefresh: title !== '',
    endless: true,
  });

  return (
    <PostList
      loader={questions}
      renderPost={renderQuestion}
      onEndReachedThreshold={0.5}
      // Also without rows, so that a first page that failed is asked for again.
      onEndReached={() => title !== '' && !questions.isEmpty && questions.getData('more')}
      pullDown={false}
      loading={null}
      empty={null}
      footer={
        <View style={styles.footer}>
          {title === '' || questions.loadingType === 'nomore' ? (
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
