/*
 * Draws a box that looks like an input but only opens the search page, and an icon that opens the
 * scanner. Both check something before they navigate: the box looks at the current user, the icon
 * waits for the camera permission.
 */
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { Icon } from '@/components/Icon';
import { Tap } from '@/components/Tap';
import { Text } from '@/components/Text';
import { User } from '@/models/User';
import { open, usePage } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSafeArea } from '@/platform/safeArea';
import { requestCameraPermission } from '@/platform/scanner';
import { createStyles, px } from '@/platform/size';

/**
 * Reads the user at each tap, so a change since the last render counts. Without an id, or with
 * neither a mobile nor full rights, the tap does nothing.
 */
function search() {
  const user = User.currentUser;
  if (user?.id && (user.mobile || user.hasFullAccountRight)) open('/pages/search/search', { type: 1 });
}

/** The row under the status bar: search box and scan icon. */
export function SearchHeader() {
  const page = usePage();
  const marginTop = useSafeArea().top + (phone.isIos ? 10 : 15);

  // The member may leave the page while the permission is being asked for, so `isOnTop` is checked
  // after the wait, not before it.
  async function scan() {
    if ((await requestCameraPermission()) && page.isOnTop()) open('/pages/scan/index');
  }

  return (
    <View style={[styles.row, { marginTop }]}>
      <Tap onPress={search} hitSlop={px(7)} style={styles.box}>
        <Icon name="magnifying-glass" size={15} color="meta" />
        <Text variant="small" color="meta">
          搜问题/用户/动态
        </Text>
      </Tap>
      <Tap label="扫一扫" onPress={scan} hitSlop={px(7)} style={styles.scan}>
        {/* With the margin that its drawing has, this shows 17 across. */}
        <Icon name="scan" size={22} />
      </Tap>
    </View>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', paddingLeft: space.gutter, marginBottom: 8 },
  box: {
    width: 305,
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 12,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: radius.pill,
  },
  scan: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
