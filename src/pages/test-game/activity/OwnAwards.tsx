/*
 * Shows a member's own standing in the quiz prizes: face, name, chances left and a way to
 * yesterday's ranking, then either the empty line or the awards won with a contact to add. The
 * props are what readOwnAwards makes of the server's record, plus the theme. The theme decides
 * which contact is shown and copied, and goes along to the ranking page.
 */
import { View } from 'react-native';

import { fields } from '@/base/fields';
import { settings } from '@/base/settings';
import { color } from '@/base/tokens';
import { User } from '@/models/User';
import { Figures } from '@/pages/test-bank/records/Figures';
import { copyText } from '@/platform/clipboard';
import { toastSuccess } from '@/platform/dialogs';
import { open } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Hairline } from '@/ui/Divider';
import { Text } from '@/ui/Text';

import { POSTGRADUATE_THEME } from '../ranking/choice';
import { NoAwards, readAward } from './AwardTable';

/** Who still has both chances has won nothing. */
const ALL_CHANCES = 2;

/**
 * Each entry of the award list goes through readAward, so these awards have the same shape as the
 * rows of the public table.
 */
export function readOwnAwards(json: unknown) {
  const from = fields(json);
  return {
    user: User.parseJson(from.raw('user_detail')),
    chances: from.count('award_count'),
    awards: from.list('award_list', readAward),
  };
}

type OwnAwardsProps = ReturnType<typeof readOwnAwards> & { themeType: string };

export function OwnAwards({ user, chances, awards, themeType }: OwnAwardsProps) {
  // Only the postgraduate theme has a contact of its own; every other theme value, an empty one
  // included, falls to "other".
  const contact = settings.prizeContacts[themeType === POSTGRADUATE_THEME ? 'postgraduate' : 'other'];

  // The success toast waits for the copy's result, so a copy that reports failure shows no
  // success.
  async function copyContact() {
    if (await copyText(contact)) toastSuccess('复制成功');
  }

  // The chances decide the branch, not the length of the list: at 2 the awards are not drawn,
  // while at 1 or 0 the contact and the delivery note appear even if the list is empty.
  return (
    <>
      <View style={styles.row}>
        <Avatar src={user.avatarUrl} size={48} />
        <View style={styles.grow}>
          <Text variant="title" numberOfLines={1}>
            {user.nickName}
          </Text>
          <Figures variant="small" figureStyle={styles.chances}>{`获奖机会还剩${chances}次`}</Figures>
        </View>
        <Button
          title="昨日榜单"
          icon="trophy-fill"
          kind="goldSoft"
          size={28}
          onPress={() => open('/pages/test-game/rank', { isRim: true, themeType })}
        />
      </View>
      <Hairline />
      {chances === ALL_CHANCES ? (
        <NoAwards />
      ) : (
        <>
          {awards.map(({ date, type, rank }, position) => (
            <View key={position} style={styles.row}>
              <Text variant="small">{date}</Text>
              <Text variant="small">{type}</Text>
              <Text variant="small" style={styles.grow}>{`排行${rank}`}</Text>
              <Text variant="small" weight="600" color="redText">
                已获奖
              </Text>
            </View>
          ))}
          <View style={styles.row}>
            <Text variant="small" style={styles.grow}>{`请添加小Vesko微信：${contact}`}</Text>
            <Button title="复制" kind="soft" size={24} onPress={copyContact} />
          </View>
          <Text variant="meta" color="meta">
            每周二统一发奖，请提前添加，留下地址联系方式
          </Text>
        </>
      )}
    </>
  );
}

/**
 * A minWidth of 0 lets the growing cell become narrower than its text, so a long nickname is cut
 * instead of pushing the button out of the row.
 */
const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1, minWidth: 0 },
  chances: { fontSize: 17, color: color.redText },
});
