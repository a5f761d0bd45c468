/*
 * Gives a report page its outer shape: a bar with the title and a back arrow on a coloured top,
 * and below it a white sheet that takes the page's children. The dashed divider and the shared
 * side margin are separate exports, so a page places the divider between its own blocks and lines
 * its text up with it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { color, radius } from '@/base/tokens';
import { NavigationBar, useBarHeight } from '@/components/NavigationBar';
import { BackArrow } from '@/images/BackArrow';
import { createStyles, px } from '@/platform/size';
import { ColouredTop, type Tone } from '@/ui/ColouredTop';
import { DashedLine } from '@/ui/Divider';

/** The side margin of all that a report says. The first column of its answer card begins there too. */
export const REPORT_MARGIN = 30.5;

interface ReportFrameProps {
  title: string;
  tone?: Tone;
  children: ReactNode;
}

/** A white sheet under a coloured top. */
export function ReportFrame({ title, tone, children }: ReportFrameProps) {
  // Title and arrow share one tint so that both stand out: black on the pale tone, white on other
  // tones and when none is given.
  const tint = tone === 'pale' ? color.black : color.white;
  return (
    <ColouredTop tone={tone} style={[styles.page, { paddingTop: useBarHeight() + px(12) }]}>
      <NavigationBar
        title={title}
        titleColor={tint}
        barStyle="transparent"
        backIcon={<BackArrow tint={tint} />}
      />
      <View style={styles.sheet}>{children}</View>
    </ColouredTop>
  );
}

/**
 * Both holes keep a fixed width of 7, while the dashes between them take whatever the margins
 * leave over.
 */
export function ReportDivider() {
  return (
    <View style={styles.divider}>
      <View style={styles.hole} />
      <View style={styles.dashes}>
        <DashedLine />
      </View>
      <View style={styles.hole} />
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1 },
  sheet: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    backgroundColor: color.white,
  },
  divider: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginTop: 20,
    marginHorizontal: REPORT_MARGIN,
  },
  dashes: { flex: 1 },
  hole: { width: 7, height: 7, borderWidth: 1, borderColor: color.dash, borderRadius: radius.pill },
});
