/*
 * Draws the search box and the scan icon at the top of the home page. Each leads to its page only
 * after a check: the search asks maySearch, the scanner waits for the camera permission.
 */
import { View } from 'react-native';

import { space } from '@/base/tokens';
import { SearchKind } from '@/models/SearchKind';
import { open, usePage } from '@/platform/navigation';
import { phone } from '@/platform/phone';
import { useSafeArea } from '@/platform/safeArea';
import { requestCameraPermission } from '@/platform/scanner';
import { createStyles, px } from '@/platform/size';
import { Icon } from '@/ui/Icon';
import { SearchLink } from '@/ui/SearchPill';
import { Tap } from '@/ui/Tap';
import { maySearch } from '@/utils/account/maySearch';

function search() {
  if (maySearch()) open('/pages/search/search', { type: SearchKind.all });
}

/** The row under the status bar: search box and scan icon. */
export function SearchHeader() {
  const page = usePage();
  // The margin starts from the safe-area inset: with an inset of 24 it is 34 on iOS and 39
  // elsewhere.
  const marginTop = useSafeArea().top + (phone.isIos ? 10 : 15);

  // The answer about the camera can take a while. Whether the page is on top is read after it, so
  // a member who has moved on meanwhile is not pulled into the scanner.
  async function scan() {
    if ((await requestCameraPermission()) && page.isOnTop()) open('/pages/scan/index');
  }

  return (
    <View style={[styles.row, { marginTop }]}>
      <SearchLink words="搜问题/用户/动态" onPress={search} style={styles.box} />
      <Tap label="扫一扫" onPress={scan} hitSlop={px(7)} style={styles.scan}>
        {/* With the margin that its drawing has, this shows 17 across. */}
        <Icon name="scan" size={22} />
      </Tap>
    </View>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', paddingLeft: space.gutter, marginBottom: 8 },
  box: { height: 30 },
  scan: { width: 55.5, alignItems: 'center', justifyContent: 'center' },
});
