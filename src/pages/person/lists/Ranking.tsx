import { View } from 'react-native';

import { fields } from '@/base/fields';
import { color, space } from '@/base/tokens';
import { usePagedListLoader } from '@/components/PagedList';
import { User } from '@/models/User';
import { PageScroll, useReachBottom } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Avatar } from '@/ui/Avatar';
import { Band } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';

const readDayGroup = (json: unknown) => ({
  days: fields(json).count('days'),
  count: fields(json).count('count'),
});

/** A circle's members by the number of days on which they have checked in. Each cell holds its own members, so none is reused. */
export function Ranking({ topicType }: { topicType: string }) {
  const groups = usePagedListLoader({
    requestMethod: Api.dakaRankDays,
    requestData: { check_type: topicType },
    handleData: rowsAs(readDayGroup),
    endless: true,
  });
  useReachBottom(() => groups.getData('more'));

  return (
    <PageScroll>
      {groups.data.map(({ days, count }) => (
        <RankCell key={days} days={days} check_type={topicType} total={count} />
      ))}
    </PageScroll>
  );
}

function RankCell({ days, check_type, total }: { days: number; check_type: string; total: number }) {
  const members = usePagedListLoader({
    requestMethod: Api.dakaRankList,
    requestData: { day: days, check_type },
    handleData: rowsAs(User.parseJson),
    endless: true,
  });

  return (
    <View testID="rank-cell">
      <View style={styles.heading}>
        <View style={styles.marker} />
        <Text variant="title" style={styles.days}>{`${days}天`}</Text>
        <Text variant="meta" color="meta">{`已打卡${total}人`}</Text>
      </View>
      <View style={styles.members}>
        {members.data.map(({ id, avatarUrl, nickName }, position) => (
          <Tap key={position} onPress={() => openMember(id)} style={styles.member}>
            <Avatar src={avatarUrl} size={49} />
            <Text variant="micro" color="ink2" numberOfLines={1} style={styles.name}>
              {nickName}
            </Text>
          </Tap>
        ))}
      </View>
      {total > members.data.length && (
        <Tap onPress={() => members.getData('more')} style={styles.more}>
          <Text variant="small" color="meta">
            查看更多
          </Text>
          <Icon name="caret-down" size={13} color="meta" />
        </Tap>
      )}
      <Band />
    </View>
  );
}

const styles = createStyles({
  heading: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: space.gutter,
  },
  marker: { width: 3, height: 15, borderRadius: 1.5, backgroundColor: color.gold },
  days: { flex: 1 },
  members: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 2.5 },
  member: { width: '20%', alignItems: 'center', gap: 5, paddingHorizontal: 4, paddingBottom: 14 },
  name: { maxWidth: '100%' },
  more: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginTop: -8,
  },
});
