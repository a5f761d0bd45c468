/*
 * Draws a sheet with an optional check-in line, a row of illustrated choices taken from a table,
 * and two pill buttons written out below them. Each choice reports to `onSubmit` with nothing but
 * its `type`; the caption on screen is not passed on. The component holds no state, and a choice
 * does not call `onClose`, which is left to the sheet itself.
 */
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Icon, type IconName } from '@/ui/Icon';
import { Sheet } from '@/ui/Sheet';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

export interface CreateChoice {
  type: '动态' | '经验' | '病例' | '问题' | '回答';
}

/**
 * The order here is the order on screen. 问题 and 回答 are missing because they are drawn as pills, so
 * a type added to `CreateChoice` shows up only once it gets an entry here or a button of its own.
 */
const ILLUSTRATED: readonly (CreateChoice & { caption: string; icon: IconName })[] = [
  { type: '动态', caption: '发动态', icon: 'chat-text-duotone' },
  { type: '经验', caption: '写经验', icon: 'lightbulb-duotone' },
  { type: '病例', caption: '记病例', icon: 'clipboard-text-duotone' },
];

interface CreateMenuProps {
  /** Shows on how many days the member has checked in. */
  showDaka?: boolean;
  dakaDays?: number;
  /** "0" for a circle that takes no cases. */
  openType?: string | number;
  onClose: () => void;
  /** The sheet stays: the caller stops drawing it, then opens its composer. */
  onSubmit: (choice: CreateChoice) => void;
}

/** The sheet with the five ways to publish. */
export function CreateMenu({ showDaka = true, dakaDays = 0, openType, onClose, onSubmit }: CreateMenuProps) {
  // `String` makes the number 0 and the text "0" count alike. A missing `openType` becomes
  // "undefined", which differs from "0", so cases are offered by default.
  const takesCases = String(openType) !== '0';
  // Only 病例 can drop out. With "0" two entries remain, and `space-around` spreads them over the
  // row.
  const illustrated = ILLUSTRATED.filter(({ type }) => takesCases || type !== '病例');

  return (
    <Sheet closeIcon fades onClose={onClose}>
      <View style={styles.panel}>
        <View style={styles.header}>
          {showDaka && (
            <>
              <Icon name="calendar-check-fill" size={17} color="teal" />
              <Text variant="small" color="ink2" numberOfLines={1}>
                {`已打卡${dakaDays}天`}
              </Text>
            </>
          )}
        </View>
        <View style={styles.choices}>
          {illustrated.map(({ type, caption, icon }) => (
            <Tap key={type} onPress={() => onSubmit({ type })} style={styles.choice}>
              <Icon name={icon} size={44} />
              <Text variant="small">{caption}</Text>
            </Tap>
          ))}
        </View>
        <View style={styles.pills}>
          <Button
            title="提个问题"
            icon="question"
            kind="soft"
            size={32}
            onPress={() => onSubmit({ type: '问题' })}
            style={styles.pill}
          />
          <Button
            title="回答问题"
            icon="note-pencil"
            kind="goldSoft"
            size={32}
            onPress={() => onSubmit({ type: '回答' })}
            style={styles.pill}
          />
        </View>
      </View>
    </Sheet>
  );
}

/**
 * Of the panel's 225 the header takes 50 and the pills 66, which leaves 109 for the choices
 * through `flex: 1`. The header keeps its height when `showDaka` is false, so the rest does not
 * move up.
 */
const styles = createStyles({
  panel: { height: 225 },
  header: { height: 50, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 18 },
  choices: { flex: 1, flexDirection: 'row', justifyContent: 'space-around', paddingHorizontal: 18 },
  choice: { width: 88, alignItems: 'center', gap: 9, marginVertical: 8, paddingTop: 8 },
  pills: {
    height: 66,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    borderTopWidth: space.hair,
    borderTopColor: color.line,
  },
  pill: { width: 130 },
});
