import { space } from '@/base/tokens';
import type { Course } from '@/models/Course';
import { phone } from '@/platform/phone';
import { createStyles, px } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { Button } from '@/ui/Button';
import { Icon, type IconName } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';

import { showContact } from './showContact';

interface ToolsBarProps {
  data: Course;
  jumpTrialClass: () => void;
  buyCourse: () => void;
}

export function ToolsBar({ data, jumpTrialClass, buyCourse }: ToolsBarProps) {
  const { isBought, price, contactTeacher } = data;
  return (
    <BottomBar style={[styles.bar, phone.isIos && ROOM_BELOW]}>
      <Tool
        title="联系老师"
        icon="phone"
        width={isBought ? 172 : 85}
        onPress={() => showContact(contactTeacher)}
      />
      {!isBought && <Tool title="免费试听" icon="headphones" width={85} onPress={jumpTrialClass} />}
      <Button title={isBought ? '查看课程' : `购买课程¥${price}`} onPress={buyCourse} style={styles.main} />
    </BottomBar>
  );
}

interface ToolProps {
  title: string;
  icon: IconName;
  width: number;
  onPress: () => void;
}

function Tool({ title, icon, width, onPress }: ToolProps) {
  return (
    <Tap onPress={() => onPress()} style={[styles.tool, { width: px(width) }]}>
      <Icon name={icon} color="ink2" />
      <Text variant="micro" color="ink2">
        {title}
      </Text>
    </Tap>
  );
}

const ROOM_BELOW = { marginBottom: 10 };

const styles = createStyles({
  bar: { height: 60, gap: 0, paddingLeft: 0, paddingRight: space.gutter },
  tool: { alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center', gap: 1 },
  main: { flex: 1, paddingHorizontal: 10 },
});
