import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import type { TestOption } from '@/models/Quiz';
import { createStyles } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

const looks = {
  none: { line: color.border, block: color.white, ground: color.white },
  chosen: { line: color.teal, block: color.teal, ground: color.white },
  right: { line: color.right, block: color.right, ground: color.rightTint },
  wrong: { line: color.wrong, block: color.wrong, ground: color.wrongTint },
};

export type OptionMark = keyof typeof looks;

const VERDICTS: Partial<Record<OptionMark, string>> = { right: '，正确答案', wrong: '，选错了' };

interface OptionRowProps {
  option: TestOption;
  mark: OptionMark;
  role: 'radio' | 'checkbox';
  /** Missing once the question is solved. */
  onPress?: () => void;
}

export function OptionRow({ option, mark, role, onPress }: OptionRowProps) {
  const { line, block, ground } = looks[mark];
  const label = `${option.name} ${option.value}${VERDICTS[mark] ?? ''}`;
  const style = [styles.row, { borderColor: line, backgroundColor: ground }];
  const content = (
    <>
      <View style={[styles.block, { backgroundColor: block }]}>
        <Sign letter={option.name} mark={mark} />
        {mark === 'none' && <View style={styles.divider} />}
      </View>
      <Text variant="title" weight="400" style={styles.text}>
        {option.value}
      </Text>
    </>
  );

  return onPress ? (
    <Tap role={role} label={label} aria-checked={mark === 'chosen'} onPress={onPress} style={style}>
      {content}
    </Tap>
  ) : (
    <View accessible aria-label={label} style={style}>
      {content}
    </View>
  );
}

function Sign({ letter, mark }: { letter: string; mark: OptionMark }) {
  if (mark === 'right') return <Icon name="check-bold" size={20} color="rightMark" />;
  if (mark === 'wrong') return <Icon name="x-bold" size={18} color="wrongMark" />;
  return (
    <Text variant="title" color={mark === 'chosen' ? 'white' : 'ink'}>
      {letter}
    </Text>
  );
}

const styles = createStyles({
  row: { minHeight: 50, flexDirection: 'row', borderWidth: 1, borderRadius: radius.box, overflow: 'hidden' },
  block: { width: 46, alignItems: 'center', justifyContent: 'center' },
  divider: { position: 'absolute', right: 0, width: 1, height: 18, backgroundColor: color.border },
  text: { flex: 1, minWidth: 0, paddingVertical: 12, paddingHorizontal: 14 },
});
