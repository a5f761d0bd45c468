import { NavigationBar } from '@/components/NavigationBar';
import { PostItem } from '@/components/PostItem';
import { TabPostList, usePostList } from '@/components/PostList';
import { TitledTabs } from '@/components/TabStrip/TitledTabs';
import type { Post } from '@/models/Post';
import { useQuery } from '@/platform/navigation';
import { Api } from '@/services/api';

/** A tab's `type` on the server is its position counted from 1. */
const TITLES = ['最新', '求帮忙', '新回答'];

const STRIP = { scroll: true, titleFontSize: 28, titleFontSizeActive: 30, indicatorColor: '#28AEB8' };

const useQuestions = (test_bank_id: string, type: number) =>
  usePostList({ requestMethod: Api.testBankQuestion, requestData: { test_bank_id, type } });

const renderPost = (post: Post) => <PostItem post={post} inCircle />;

/** What members have asked about one question bank. */
export default function QuestionBoardPage() {
  const { testBankId = '', selectedIndex = '' } = useQuery<'/pages/test-bank/help'>();

  const lists = [useQuestions(testBankId, 1), useQuestions(testBankId, 2), useQuestions(testBankId, 3)];

  return (
    <>
      <NavigationBar title="题库问答" />
      <TitledTabs
        titles={TITLES}
        strip={STRIP}
        opensOn={Number.parseInt(selectedIndex, 10)}
        renderPage={(tab) => {
          const loader = lists[tab];
          return (
            loader && <TabPostList loader={loader} renderPost={renderPost} onEndReachedThreshold={0.2} />
          );
        }}
      />
    </>
  );
}
