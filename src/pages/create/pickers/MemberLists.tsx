import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { PagedList, type PagedListLoader, usePagedListLoader } from '@/components/PagedList';
import { User } from '@/models/User';
import { usePage } from '@/platform/navigation';
import { useSafeArea } from '@/platform/safeArea';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { rowsAs } from '@/services/response';
import { Avatar } from '@/ui/Avatar';
import { Hairline } from '@/ui/Divider';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const SEARCH_MEMBERS = 2;
const TYPING_PAUSE_MS = 1000;
const AVATAR = 36;
const GAP = 12;

interface PickProps {
  onPick: (user: User) => void;
}

export function FollowedMembers({ onPick }: PickProps) {
  const followed = usePagedListLoader({
    requestMethod: Api.followList,
    requestData: { userId: User.currentUser?.id },
    handleData: rowsAs(User.parseJson),
  });

  return (
    <>
      <Text role="heading" variant="small" color="meta" style={styles.label}>
        我关注的
      </Text>
      <Members loader={followed} onPick={onPick} />
      {followed.isEmpty && (
        <View style={styles.nobody}>
          <Text variant="small" color="quietText">
            你还没有关注任何人哦～
          </Text>
        </View>
      )}
    </>
  );
}

/** Searches at once when it appears, and from then on whenever the typing pauses on another text. */
export function FoundMembers({ text, onPick }: PickProps & { text: string }) {
  const page = usePage();
  // Further pages belong to the text that was searched, not to the one being typed.
  const [searched, setSearched] = useState(text);
  const found = usePagedListLoader({
    requestMethod: Api.searchHome,
    requestData: { type: SEARCH_MEMBERS, searchContent: searched },
    handleData: rowsAs(User.parseJson),
  });

  const search = useEffectEvent((searchContent: string) => {
    // A word typed at once has its results by now, and a new first page would throw their reader back to the top.
    if (searchContent === searched && found.data.length > 0) return;
    setSearched(searchContent);
    found.getData('refresh', { searchContent });
  });
  useEffect(() => page.later(TYPING_PAUSE_MS, () => search(text)), [page, text]);

  // A new list for new results: scrolling the old one to its top would take the keyboard away.
  return <Members key={found.choice} loader={found} onPick={onPick} />;
}

function Members({ loader, onPick }: PickProps & { loader: PagedListLoader<User> }) {
  const { bottom } = useSafeArea();
  return (
    <PagedList
      loader={loader}
      renderItem={(user) => <MemberRow user={user} onPick={onPick} />}
      empty={null}
      pullDown={false}
      keyboardDismissMode="on-drag"
      contentContainerStyle={{ paddingBottom: bottom }}
    />
  );
}

function MemberRow({ user, onPick }: PickProps & { user: User }) {
  return (
    <Tap feedback="ground" onPress={() => onPick(user)}>
      <View style={styles.row}>
        <Avatar src={user.avatarUrl} size={AVATAR} />
        <Text numberOfLines={1} style={styles.name}>
          {user.nickName}
        </Text>
      </View>
      <Hairline inset={space.gutter + AVATAR + GAP} />
    </Tap>
  );
}

const styles = createStyles({
  label: { paddingTop: 8, paddingBottom: 4, paddingHorizontal: space.gutter },
  nobody: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  row: { height: 56, flexDirection: 'row', alignItems: 'center', gap: GAP, paddingHorizontal: space.gutter },
  name: { flex: 1, minWidth: 0 },
});
