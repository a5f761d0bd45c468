import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Sheet } from '@/ui/Sheet';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** A format's position is its code on the server. */
const FORMATS = [
  { title: '题目与答案分开展示', layout: ['题目1', '题目2', '答案1', '答案2'] },
  { title: '题目与答案合并展示', layout: ['题目1', '答案1', '题目2', '答案2'] },
];

interface FormatSheetProps {
  format: number;
  onChange: (format: number) => void;
  busy: boolean;
  onExport: () => void;
  onClose: () => void;
}

export function FormatSheet({ format, onChange, busy, onExport, onClose }: FormatSheetProps) {
  return (
    <Sheet title="格式设置" closeIcon onClose={onClose}>
      <View role="radiogroup" style={styles.formats}>
        {FORMATS.map(({ title, layout }, code) => (
          <Tap
            key={code}
            role="radio"
            aria-checked={code === format}
            onPress={() => onChange(code)}
            style={styles.format}
          >
            <View style={[styles.preview, code === format && styles.chosen]}>
              {layout.map((line) => (
                <Text key={line} variant="small" color={line.startsWith('答案') ? 'tealText' : 'ink'}>
                  {line}
                </Text>
              ))}
            </View>
            <Text variant="name" color={code === format ? 'tealText' : 'ink2'}>
              {title}
            </Text>
          </Tap>
        ))}
      </View>
      <Button title="选择此模式" busy={busy} onPress={onExport} style={styles.button} />
    </Sheet>
  );
}

const styles = createStyles({
  formats: { flexDirection: 'row', gap: 12, padding: space.form, paddingTop: 4 },
  format: { flex: 1, alignItems: 'center', gap: 10 },
  preview: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 16,
    borderWidth: 1,
    borderColor: color.fill,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  chosen: { borderColor: color.teal, backgroundColor: color.tealTint },
  button: { marginHorizontal: space.form, marginVertical: 12 },
});
