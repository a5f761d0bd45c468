import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';

/** Stands under a question's options. */
export function SubmitButton({ onPress }: { onPress: () => void }) {
  return <Button title="提交答案" onPress={onPress} style={styles.button} />;
}

const styles = createStyles({
  button: { marginTop: 6, marginHorizontal: space.gutter },
});
