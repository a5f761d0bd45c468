import type { ReactNode } from 'react';
import { View } from 'react-native';

import { fields } from '@/base/fields';
import { SwiperImage } from '@/components/SwiperImage';
import { Banner } from '@/models/Banner';
import { GroupListItem } from '@/models/GroupListItem';
import { User } from '@/models/User';
import { useEvent } from '@/platform/events';
import { open, openServerPage } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Avatar } from '@/ui/Avatar';
import { Chip } from '@/ui/Chip';
import { Band, Hairline } from '@/ui/Divider';
import { Icon, type IconName } from '@/ui/Icon';
import { MoreLink, SectionHeading } from '@/ui/SectionHeading';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useLoaded } from '@/utils/loading/useLoaded';

import { RoleTag } from '../lists/RoleTag';
import { groupTabRefresh } from './events';
import { hotStyle, myHeadStyles } from './groupTabStyles';
import { HotGroups } from './HotGroups';
import { FeedType } from './useGroupFeed';

/** With the three fixed tiles they fill two rows. */
const MOST_GROUP_TILES = 7;

const FEED_PILLS = [
  { title: '最新推荐', type: FeedType.recommended },
  { title: '最近回复', type: FeedType.lastReply },
];

const readBanners = (data: unknown) => fields(data).list('check_info', Banner.parseJson);

const openAllGroups = () => open('/pages/group/userGroup', { userId: User.currentUser?.id });

interface MyHeadProps {
  groups: readonly GroupListItem[];
  listType: FeedType;
  onChangeListType: (type: FeedType) => void;
  onClickCreateGroup: () => void;
  onClickFindGroup: () => void;
}

/** All that stands above the group feed: the member's groups, recommended ones, banners and the feed's switch. */
export function MyHead({
  groups,
  listType,
  onChangeListType,
  onClickCreateGroup,
  onClickFindGroup,
}: MyHeadProps) {
  const recommended = useLoaded(Api.circleRecommendInGroupView, rowsAs(GroupListItem.parseJson));
  const banners = useLoaded(Api.homeBanner, readBanners);
  useEvent(groupTabRefresh, () => {
    void recommended.reload();
    void banners.reload();
  });

  return (
    <View>
      <SectionHeading title="我的小组" style={myHeadStyles.titleRow} />
      <View role="group" aria-label="我的小组" style={myHeadStyles.grid}>
        <IconTile title="创建小组" icon="plus" onPress={onClickCreateGroup} />
        <IconTile title="发现小组" icon="compass-duotone" onPress={onClickFindGroup} />
        {groups.slice(0, MOST_GROUP_TILES).map(({ id, title, logo, page, role }) => (
          <Tile key={id} title={title} onPress={() => openServerPage(page)}>
            <Avatar square src={logo.url} size={56} />
            <RoleTag role={role} />
          </Tile>
        ))}
        {groups.length > 0 && (
          <IconTile title="全部小组" icon="squares-four-duotone" onPress={openAllGroups} />
        )}
      </View>

      <SectionHeading title="小组推荐" onMore={onClickFindGroup} style={hotStyle.headingRow}>
        <MoreLink words="发现更多" />
      </SectionHeading>
      <HotGroups groups={recommended.value ?? []} />
      {!!banners.value?.length && <SwiperImage items={banners.value} imageStyle={styles.banner} />}

      <View style={styles.spaced}>
        <Band />
      </View>
      <SectionHeading title="组内动态" style={myHeadStyles.titleRow}>
        <View style={styles.pills}>
          {FEED_PILLS.map(({ title, type }) => (
            <Chip
              key={type}
              title={title}
              chosen={type === listType}
              onPress={() => onChangeListType(type)}
            />
          ))}
        </View>
      </SectionHeading>
      <Hairline />
    </View>
  );
}

interface TileProps {
  title: string;
  onPress: () => void;
}

function Tile({ title, onPress, children }: TileProps & { children: ReactNode }) {
  return (
    <Tap onPress={() => onPress()} style={myHeadStyles.cell}>
      <View>{children}</View>
      <Text variant="micro" numberOfLines={1}>
        {title}
      </Text>
    </Tap>
  );
}

function IconTile({ icon, ...tile }: TileProps & { icon: IconName }) {
  return (
    <Tile {...tile}>
      <View style={myHeadStyles.add}>
        <Icon name={icon} size={28} />
      </View>
    </Tile>
  );
}

const styles = createStyles({
  spaced: { marginTop: 10 },
  banner: { width: 346 },
  pills: { flexDirection: 'row', gap: 8 },
});
