import { space } from '@/base/tokens';
import { NavigationBar } from '@/components/NavigationBar';
import { SafeAreaFooter } from '@/components/PagedList';
import { PostItem } from '@/components/PostItem';
import { PostList, usePostList } from '@/components/PostList';
import RecommendCircleModel from '@/components/RecommendCircleModel';
import { CircleListType } from '@/models/CircleStation';
import { GroupListItem } from '@/models/GroupListItem';
import type { Post } from '@/models/Post';
import { usePageScroll } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { useSubmitOnce } from '@/platform/useSubmitOnce';
import { Api } from '@/services/api';
import { rowsIn, succeeded } from '@/services/response';
import { SectionHeading } from '@/ui/SectionHeading';
import { useLoaded } from '@/utils/loading/useLoaded';

import { JoinedCircles } from './directory/JoinedCircles';

const renderPost = (post: Post) => <PostItem post={post} inHomePage />;

const readCircles = (data: unknown) => rowsIn(data).map(GroupListItem.parseJson);

export default function DepartmentCirclesPage() {
  const own = useLoaded(() => Api.queryCircleConfig({ type: CircleListType.ownDepartments }), readCircles, {
    everyShow: true,
  });
  const { value: joined = [] } = own;
  const all = useLoaded(
    () => (own.value?.length === 0 ? Api.queryCircleConfig({ type: CircleListType.departments }) : undefined),
    readCircles,
    { version: own.value },
  );
  const offered = (joined.length === 0 && all.value) || [];
  const feed = usePostList({ requestMethod: Api.circlePosts, endless: true, everyShow: true });

  const [join] = useSubmitOnce(async (chosen: { id: string }[]) => {
    if (!succeeded(await Api.addCircle({ ids: chosen.map(({ id }) => Number(id)) }))) return;
    all.replace([]);
    void own.reload();
    feed.getData('refresh');
  });

  return (
    <>
      <NavigationBar title="科室" />
      <PostList
        {...usePageScroll()}
        loader={feed}
        renderPost={renderPost}
        header={
          <>
            {joined.length > 0 && <JoinedCircles circles={joined} />}
            {feed.data.length > 0 && <SectionHeading title="科室动态" style={styles.heading} />}
          </>
        }
        pullDown={false}
        empty={null}
        footer={<SafeAreaFooter />}
      />
      {offered.length > 0 && <RecommendCircleModel selectList={offered} onSubmit={join} />}
    </>
  );
}

const styles = createStyles({
  heading: { marginTop: 8, marginHorizontal: space.gutter },
});
