import { color } from '@/base/tokens';
import { BAR_HEIGHT, BarIcon } from '@/components/NavigationBar';
import { BackArrow } from '@/images/BackArrow';
import { leave } from '@/platform/navigation';
import { createStyles } from '@/platform/size';
import { Tap } from '@/ui/Tap';

/** The search button at the right end of a bar. */
export function RightComponent({ searchPress }: { searchPress: () => void }) {
  return <BarIcon label="搜索" icon="magnifying-glass" onPress={searchPress} />;
}

/** The back arrow of a bar that a page lays out itself. */
export function LeftComponent() {
  return (
    <Tap label="返回" onPress={() => void leave()} style={styles.back}>
      <BackArrow tint={color.black} />
    </Tap>
  );
}

const styles = createStyles({
  back: { width: BAR_HEIGHT, height: BAR_HEIGHT, justifyContent: 'center', paddingLeft: 16 },
});
