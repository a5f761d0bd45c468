import { View } from 'react-native';

import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

interface RecordRowProps {
  title: string;
  facts: string[];
  button: string;
  onPress: () => void;
}

/** A test that the member has handed in, with the button to its report. */
export function RecordRow({ title, facts, button, onPress }: RecordRowProps) {
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text weight="600" numberOfLines={1}>
          {title}
        </Text>
        <View style={styles.facts}>
          {facts.map((fact, position) => (
            <Text key={position} variant="meta" color="meta" numberOfLines={1}>
              {fact}
            </Text>
          ))}
        </View>
      </View>
      <Button title={button} kind="outline" size={28} onPress={onPress} />
    </View>
  );
}

const styles = createStyles({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginLeft: space.gutter,
    paddingVertical: 14,
    paddingRight: space.gutter,
    borderBottomWidth: space.hair,
    borderBottomColor: color.line,
  },
  words: { flex: 1, minWidth: 0, gap: 4 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14 },
});
