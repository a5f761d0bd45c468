/*
 * Confirms a publication and offers the ways on from it. Each of them uses `restart` and not
 * `back`, so the member doesn't return to the composer.
 */
import { type QueryValues, restart, useQuery } from '@/platform/navigation';
import { Button } from '@/ui/Button';
import { homeCreateFinished } from '@/utils/posts/published';

import { Finished, finishedButton } from './finished/Finished';

const FIRST_FEED = 0;

/**
 * Tells the listeners of `homeCreateFinished` which feed to show, then restarts at the home tab.
 */
function goHome(query?: QueryValues<'/pages/tabbar/home'>) {
  homeCreateFinished.tell(FIRST_FEED);
  restart('/pages/tabbar/home', query);
}

/**
 * `circleId` is missing when the circle chooser published without a circle. Then there is no
 * circle to enter, and a single button replaces the two.
 */
export default function PublishedPage() {
  const { circleId } = useQuery<'/pages/create/home-create-finished'>();
  return (
    <Finished title="发布成功" onClose={goHome}>
      {circleId ? (
        <>
          <Button
            title="返回首页"
            kind="quiet"
            onPress={() => goHome({ tabType: 0 })}
            style={finishedButton}
          />
          <Button
            title="进入小组"
            onPress={() => restart('/pages/circle/index', { topicType: circleId })}
            style={finishedButton}
          />
        </>
      ) : (
        <Button title="完成" onPress={goHome} style={finishedButton} />
      )}
    </Finished>
  );
}
