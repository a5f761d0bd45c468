import { StyleSheet } from 'react-native';

import { color } from '@/base/tokens';
import { createStyles } from '@/platform/size';

/** A page adds to these by putting its own after them: `[commonPageStyle.page, styles.page]`. */
export const commonPageStyle = createStyles({
  page: { backgroundColor: color.white },
  /** The grey ground behind white cards. */
  'page-bg': { ...StyleSheet.absoluteFill, zIndex: -10, backgroundColor: color.ground },
});
