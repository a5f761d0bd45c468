import { color, radius, shadow } from '@/base/tokens';
import { Icon } from '@/components/Icon';
import { Tap } from '@/components/Tap';
import { createStyles } from '@/platform/size';

export function PublishButton() {
  return (
    <Tap label="发布" style={styles.button}>
      <Icon name="plus-bold" size={24} color="white" />
    </Tap>
  );
}

const styles = createStyles({
  button: {
    position: 'absolute',
    right: 10,
    bottom: 54,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: color.act,
    boxShadow: shadow.floatAct,
  },
});
