/*
 * Shows the user's fans as an endless paged list and lets each be followed back from its row. The
 * loader unwraps every response entry to its `user` and leaves out those already followed. Rows
 * keep no state of their own: they draw `fan.isFollow`, and the loader's `setData` is lent to the
 * follow hook so that a changed follow can reach them.
 */
import { View } from 'react-native';

import { fields } from '@/base/fields';
import { space } from '@/base/tokens';
import { PagedList, SafeAreaFooter, usePagedListLoader } from '@/components/PagedList';
import { User } from '@/models/User';
import { usePageScroll } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { toggleMemberFollow, useMemberFollows } from '@/utils/account/memberFollow';
import { openMember } from '@/utils/links/openMember';

const AVATAR = 44;
const GAP = 12;

/** The members who follow the user and are not followed back. */
export default function FollowBackPage() {
  const fans = usePagedListLoader({
    requestMethod: Api.followBackList,
    handleData: rowsAs((entry) => User.parseJson(fields(entry).raw('user'))),
    endless: true,
    // Judged on the parsed user. A fan followed from this page still keeps the row, whose button
    // then reads 已关注.
    isListed: ({ isFollow }: User) => !isFollow,
  });
  // Without this the loader's rows would keep the `isFollow` they were loaded with, and the button
  // would not change after a tap.
  useMemberFollows(fans.setData);

  return (
    <PagedList
      {...usePageScroll()}
      loader={fans}
      renderItem={(fan) => <FanRow fan={fan} />}
      pullDown={false}
      empty={null}
      footer={<SafeAreaFooter />}
    />
  );
}

/**
 * The line below the row is inset by the gutter plus 44 plus 12, so it starts under the name and
 * not under the avatar.
 */
function FanRow({ fan }: { fan: User }) {
  return (
    <>
      <View style={styles.row}>
        <Tap label={`${fan.nickName}的主页`} onPress={() => openMember(fan.id)}>
          <Avatar src={fan.avatarUrl} size={AVATAR} />
        </Tap>
        <Text weight="700" numberOfLines={1} style={styles.name}>
          {fan.nickName}
        </Text>
        <Button
          title={fan.isFollow ? '已关注' : '回粉'}
          kind={fan.isFollow ? 'quiet' : 'outline'}
          size={28}
          onPress={() => toggleMemberFollow(fan)}
          style={styles.button}
        />
      </View>
      <Hairline inset={space.gutter + AVATAR + GAP} />
    </>
  );
}

const styles = createStyles({
  row: { height: 68, flexDirection: 'row', alignItems: 'center', gap: GAP, paddingHorizontal: space.gutter },
  name: { flex: 1, minWidth: 0 },
  button: { minWidth: 66 },
});
