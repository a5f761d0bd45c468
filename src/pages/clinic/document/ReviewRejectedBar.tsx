import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { Text } from '@/ui/Text';

export function ReviewRejectedBar({ onPress }: { onPress: () => void }) {
  return (
    <BottomBar>
      <Text color="redText" style={styles.words}>
        审核不通过 请修改资料
      </Text>
      <Button size={36} title="查看审核意见" onPress={onPress} />
    </BottomBar>
  );
}

const styles = createStyles({
  words: { flex: 1 },
});
