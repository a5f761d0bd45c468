import { color, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Sheet } from '@/ui/Sheet';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

interface OptionSheetProps {
  options: { title: string; onPress: () => void; showLine: boolean }[];
  onClose: () => void;
}

/** Closes before it calls the chosen option. */
export function OptionSheet({ options, onClose }: OptionSheetProps) {
  return (
    <Sheet fades closeIcon onClose={onClose}>
      {(leave) =>
        options.map(({ title, onPress, showLine }) => (
          <Tap
            key={title}
            feedback="ground"
            style={[styles.row, showLine && styles.line]}
            onPress={() =>
              leave(() => {
                onClose();
                onPress();
              })
            }
          >
            <Text variant="reading">{title}</Text>
          </Tap>
        ))
      }
    </Sheet>
  );
}

const styles = createStyles({
  row: { height: 75, alignItems: 'center', justifyContent: 'center' },
  line: { borderBottomWidth: space.hair, borderBottomColor: color.line },
});
