import { space } from '@/base/tokens';
import type { Course } from '@/models/Course';
import { phone } from '@/platform/phone';
import { createStyles } from '@/platform/size';
import { BottomBar } from '@/ui/BottomBar';
import { BarTool } from '@/ui/BottomBar/BarTool';
import { Button } from '@/ui/Button';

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
      <BarTool
        title="联系老师"
        icon="phone"
        onPress={() => showContact(contactTeacher)}
        style={isBought ? styles.soleTool : styles.tool}
      />
      {!isBought && (
        <BarTool title="免费试听" icon="headphones" onPress={jumpTrialClass} style={styles.tool} />
      )}
      <Button title={isBought ? '查看课程' : `购买课程¥${price}`} onPress={buyCourse} style={styles.main} />
    </BottomBar>
  );
}

const ROOM_BELOW = { marginBottom: 10 };

const styles = createStyles({
  bar: { height: 60, gap: 0, paddingLeft: 0, paddingRight: space.gutter },
  tool: { width: 85 },
  soleTool: { width: 172 },
  main: { flex: 1, paddingHorizontal: 10 },
});
