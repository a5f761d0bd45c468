import { color, radius } from '@/base/tokens';
import { ChipGrid } from '@/components/Picker/ChipGrid';
import { PickerSection } from '@/components/Picker/PickerPage';
import type { Media } from '@/models/Media';
import { createStyles } from '@/platform/size';
import { Avatar } from '@/ui/Avatar';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';

const TILE = 88;

interface GroupAvatarPickerProps {
  avatar: Media | undefined;
  onPress: () => void;
}

export function GroupAvatarPicker({ avatar, onPress }: GroupAvatarPickerProps) {
  return (
    <PickerSection title="上传小组头像">
      <Tap label={avatar ? '更换头像' : '添加头像'} onPress={() => onPress()} style={styles.tile}>
        {avatar ? (
          <Avatar square src={avatar.url} size={TILE} />
        ) : (
          <Icon name="plus" size={26} color="meta" />
        )}
      </Tap>
    </PickerSection>
  );
}

export interface GroupType {
  id: string;
  title: string;
}

interface GroupTypePickerProps {
  types: readonly GroupType[];
  selected: GroupType | undefined;
  onSelectCate: (type: GroupType) => void;
}

export function GroupTypePicker({ types, selected, onSelectCate }: GroupTypePickerProps) {
  return (
    <PickerSection title="选择小组类型">
      <ChipGrid
        columns={4}
        look="solid"
        items={types}
        isChosen={({ id }) => id === selected?.id}
        onPress={onSelectCate}
      />
    </PickerSection>
  );
}

const styles = createStyles({
  tile: {
    width: TILE,
    height: TILE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sheet,
    backgroundColor: color.fill,
  },
});
