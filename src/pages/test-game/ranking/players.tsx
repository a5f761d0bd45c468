/*
 * Draws the players of a ranking: the first three on a podium, others as rows with place, avatar,
 * name and points. In both a tap opens the member's page, from the whole step on the podium but
 * only from the avatar in a row. Both share `visit` and `nameOf`, so a player is opened and named
 * alike in either.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import type { User } from '@/models/User';
import { PlaceMark } from '@/pages/test-bank/records/PlaceMark';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { openMember } from '@/utils/links/openMember';

import { PointsPill } from '../frame/PointsPill';

/** The places on the podium, from left to right. */
export const PODIUM = [2, 1, 3];

/**
 * Compared with the place text as it arrives, so it must match to the character. Otherwise these
 * words would be drawn inside the small round badge made for a number.
 */
const UNRANKED = '未上榜';

const visit = ({ profile }: User) => openMember(String(profile.userId));

/**
 * An empty nickname gets the fallback too, not only a missing one.
 */
const nameOf = ({ nickName }: User) => nickName || '未授权用户';

export function Podium({ players }: { players: readonly User[] }) {
  return (
    <View style={styles.podium}>
      {PODIUM.map((place) => {
        // Players come in ranking order while the steps go from left to right, so places 2, 1 and
        // 3 read the indexes 1, 0 and 2.
        const player = players[place - 1];
        // An empty step still takes its third of the width. With a single player, the winner
        // therefore stays in the middle.
        if (!player) return <View key={place} style={styles.step} />;
        return (
          <Tap key={place} testID="podium-step" onPress={() => visit(player)} style={styles.step}>
            <Avatar src={player.avatarUrl} size={place === 1 ? 65 : 51.5} />
            <View style={styles.medal}>
              <PlaceMark place={place} />
            </View>
            <Text variant="name" color="white" numberOfLines={1}>
              {nameOf(player)}
            </Text>
            <PointsPill points={player.integral_total} />
          </Tap>
        );
      })}
    </View>
  );
}

interface PlayerRowProps {
  /**
   * A text and not a number, because the member's own place can be words.
   */
  place: string;
  player: User;
  points: string;
  /**
   * Changes only the row's background, its lower margin and its test ID.
   */
  isOwn?: boolean;
}

export function PlayerRow({ place, player, points, isOwn }: PlayerRowProps) {
  return (
    <View testID={isOwn ? 'own-place' : 'player'} style={[styles.row, isOwn && styles.own]}>
      {place === UNRANKED ? (
        <Text variant="small" color="black">
          {place}
        </Text>
      ) : (
        <View style={styles.place}>
          <Text variant="meta" weight="600" color="white">
            {place}
          </Text>
        </View>
      )}
      <Tap label={`${nameOf(player)}的主页`} onPress={() => visit(player)}>
        <Avatar src={player.avatarUrl} size={36} />
      </Tap>
      <Text numberOfLines={1} style={styles.name}>
        {nameOf(player)}
      </Text>
      <PointsPill points={points} />
    </View>
  );
}

/**
 * The podium aligns its steps at the bottom, so the larger avatar makes the first place stand
 * higher. The medal's negative margin draws the place mark up over the avatar's lower edge.
 */
const styles = createStyles({
  podium: { flexDirection: 'row', alignItems: 'flex-end', padding: 20 },
  step: { flex: 1, minWidth: 0, alignItems: 'center', gap: 6, paddingHorizontal: 6 },
  medal: { marginTop: -17 },
  row: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: space.card,
    marginBottom: 8,
    paddingHorizontal: 14,
    borderRadius: radius.card,
    backgroundColor: color.white,
  },
  own: { marginBottom: 16, backgroundColor: color.goldTint },
  place: {
    minWidth: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: radius.pill,
    backgroundColor: color.tealDeep,
  },
  name: { flex: 1, minWidth: 0 },
});
