import { space } from '@/base/tokens';
import { createStyles } from '@/platform/size';
import { Button } from '@/ui/Button';

/** Stands under a question's options. `soft` where the page's bar has the main button. */
export function SubmitButton({ soft = false, onPress }: { soft?: boolean; onPress: () => void }) {
  return <Button title="提交答案" kind={soft ? 'soft' : 'main'} onPress={onPress} style={styles.button} />;
}

const styles = createStyles({
  button: { marginTop: 6, marginHorizontal: space.gutter },
});
