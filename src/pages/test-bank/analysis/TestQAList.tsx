import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { EmptyView } from '@/components/PagedList';
import { PostItem } from '@/components/PostItem';
import { PostList, usePostList } from '@/components/PostList';
import { Post } from '@/models/Post';
import { usePostEvents } from '@/models/postEvents';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { Chip } from '@/ui/Chip';
import { Spinner } from '@/ui/Spinner';
import { Text } from '@/ui/Text';

export const LATEST = '1';

const FILTERS = [
  { type: LATEST, title: '最新' },
  { type: '2', title: '待回答' },
];

interface TestQAListProps {
  testId: string;
  /** Loads without rendering anything, while the question itself is still on its way. */
  isWaiting?: boolean;
  /** Scrolls with the list: the question, its analysis. */
  header?: ReactNode;
  /** Centres the title above the filters, for a sheet. */
  verticalTabs?: boolean;
}

const renderPost = (post: Post) => <PostItem post={post} />;

/** What members have asked about one test question. */
export function TestQAList({ testId, isWaiting = false, header, verticalTabs = false }: TestQAListProps) {
  const [type, setType] = useState(LATEST);
  const posts = usePostList({
    requestMethod: Api.getTestBankQuestionList,
    requestData: { testId, type },
    isHandleRefresh: false,
  });
  const { getData } = posts;
  useEffect(() => getData('restart'), [getData, testId, type]);
  usePostEvents(Post, { created: () => getData('refresh') });

  if (isWaiting) return null;
  return (
    <PostList
      testID="community"
      loader={posts}
      renderPost={renderPost}
      pullDown={false}
      showsVerticalScrollIndicator={false}
      empty={<EmptyView />}
      loading={
        <View style={styles.loading}>
          <Spinner />
        </View>
      }
      header={
        <>
          {header}
          <View style={verticalTabs ? styles.stacked : styles.inLine}>
            <Text role="heading" variant="title">
              问答
            </Text>
            <View style={styles.filters}>
              {FILTERS.map((filter) => (
                <Chip
                  key={filter.type}
                  title={filter.title}
                  chosen={filter.type === type}
                  onPress={() => setType(filter.type)}
                />
              ))}
            </View>
          </View>
        </>
      }
    />
  );
}

const heading = {
  alignItems: 'center',
  gap: 12,
  paddingVertical: 13,
  paddingHorizontal: space.gutter,
} as const;

const styles = createStyles({
  stacked: heading,
  inLine: {
    ...heading,
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderTopWidth: 4,
    borderTopColor: color.fill,
  },
  filters: { flexDirection: 'row', gap: 8 },
  // As high as the empty state, so that a change of filter does not shift what stands above.
  loading: { height: 263, paddingTop: 20 },
});
