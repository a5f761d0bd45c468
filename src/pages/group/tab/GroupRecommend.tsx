import { View } from 'react-native';

import { GroupItem } from '@/components/GroupItem';
import { PagedList, usePagedListLoader } from '@/components/PagedList';
import { GroupListItem } from '@/models/GroupListItem';
import { useEvent } from '@/platform/events';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { useTabScroll } from '@/ui/CollapsibleTabs';
import { Icon } from '@/ui/Icon';
import { SectionHeading } from '@/ui/SectionHeading';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { groupTabRefresh } from './events';
import { myHeadStyles } from './groupTabStyles';
import { HotGroups } from './HotGroups';

const MOST_HOT_GROUPS = 10;
/** The `tab` of `Api.circleWithTab`. */
const RECOMMENDED = 0;

const readGroups = rowsAs(GroupListItem.parseJson);

const renderGroup = (group: GroupListItem) => <GroupItem item={group} showReason />;

/** "发现小组": the hot groups above the recommended ones. */
export function GroupRecommend() {
  const hot = useLoaded(Api.circleHot, readGroups);
  const recommended = usePagedListLoader({
    requestMethod: Api.circleWithTab,
    requestData: { tab: RECOMMENDED },
    handleData: readGroups,
  });

  useEvent(groupTabRefresh, () => {
    recommended.getData('refresh');
    void hot.reload();
  });

  const header = (
    <View>
      <View style={[myHeadStyles.titleRow, styles.hotTitle]}>
        <Text role="heading" variant="title">
          热门小组
        </Text>
        <Icon name="fire-fill" size={17} color="red" />
      </View>
      <HotGroups groups={hot.value?.slice(0, MOST_HOT_GROUPS) ?? []} />
      <SectionHeading title="小组推荐" style={[myHeadStyles.titleRow, styles.recommendedTitle]} />
    </View>
  );

  return (
    <PagedList
      {...useTabScroll()}
      loader={recommended}
      keyExtractor={({ id }) => id}
      renderItem={renderGroup}
      header={header}
      empty={null}
      pullDown={false}
    />
  );
}

const styles = createStyles({
  hotTitle: { justifyContent: 'flex-start', gap: 4 },
  recommendedTitle: { marginTop: 3 },
});
