import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface RowProps {
  label: string;
  /** Puts a red star after the label. */
  required?: boolean;
  value?: string;
  /** Shown while there is no value. */
  placeholder?: string;
  /** Stands in the value's place: an input, an avatar, a switch. */
  children?: ReactNode;
  onPress?: () => void;
  /** A row that can be tapped has one, unless this says otherwise. */
  arrow?: boolean;
  /** Rows of a form are a little higher than plain ones. */
  form?: boolean;
  /** Those of the profile are a little lower. */
  compact?: boolean;
  /** The last row of a group has no line under it. */
  last?: boolean;
}

export function Row({
  label,
  required,
  value,
  placeholder,
  children,
  onPress,
  arrow,
  form,
  compact,
  last,
}: RowProps) {
  const content = (
    <View style={[styles.content, form && styles.form, compact && styles.compact, !last && styles.line]}>
      <Text numberOfLines={1} style={[styles.words, styles.label]}>
        {label}
      </Text>
      {required && (
        <Text aria-hidden color="red" style={styles.star}>
          *
        </Text>
      )}
      <View style={styles.value}>
        {children ?? (
          <Text color={value ? 'ink' : 'hint'} numberOfLines={1} style={[styles.words, styles.cut]}>
            {value || placeholder}
          </Text>
        )}
      </View>
      <View style={styles.arrow}>
        {(arrow ?? !!onPress) && <Icon name="caret-right" size={15} color="idle" />}
      </View>
    </View>
  );
  if (!onPress) return <View style={styles.row}>{content}</View>;
  return (
    <Tap feedback="ground" onPress={() => onPress()} style={styles.row}>
      {content}
    </Tap>
  );
}

const styles = createStyles({
  row: { paddingLeft: space.form, backgroundColor: color.white },
  content: { minHeight: 52, flexDirection: 'row', alignItems: 'center', paddingRight: space.form },
  form: { minHeight: 56 },
  compact: { minHeight: 50 },
  line: { borderBottomWidth: space.hair, borderBottomColor: color.line },
  words: { fontSize: 16, lineHeight: 22 },
  label: { maxWidth: '68%' },
  star: { marginLeft: 2 },
  cut: { flexShrink: 1 },
  value: {
    flex: 1,
    minWidth: 0,
    marginLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  arrow: { width: 21, alignItems: 'flex-end' },
});
