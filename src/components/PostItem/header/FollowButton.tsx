/*
 * Draws the follow control in two looks, a quiet button once followed and a plain text before.
 * Both call the same `onPress`, so the caller decides what a tap does.
 */
import { Button } from '@/ui/Button';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

/** At the right end of an author's row. */
export function FollowButton({ isFollow, onPress }: { isFollow: boolean; onPress: () => void }) {
  if (isFollow) return <Button title="已关注" kind="quiet" size={28} onPress={onPress} />;
  return (
    <Tap hitSlop={12} onPress={() => onPress()}>
      <Text variant="name" color="actText" weight="600">
        + 关注
      </Text>
    </Tap>
  );
}
