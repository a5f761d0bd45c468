/*
 * Loads the common problems and shows them as a looping carousel that turns by itself, with a row
 * of dots below. Loading is a hook apart from the carousel, so the caller can leave out the whole
 * section while there are no problems. The pager reports each turn, the new index is stored, and
 * both the pager and the dots are drawn from it. A tap on a slide opens that problem's page.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { color, radius, space } from '@/base/tokens';
import { RecruitProblem } from '@/models/RecruitProblem';
import { open } from '@/platform/navigation';
import { Pager } from '@/platform/Pager';
import { createStyles } from '@/platform/size';
import { Api } from '@/services/api';
import { DashedLine } from '@/ui/Divider';
import { Icon } from '@/ui/Icon';
import { Tap } from '@/ui/Tap';
import { Text } from '@/ui/Text';
import { useRows } from '@/utils/loading/useRows';

const TURN_EVERY_MS = 3000;

/**
 * The landing page reads `length` on its first render, so this has to give an array even before
 * the response.
 */
export const useCommonProblems = () => useRows(() => Api.commonProblems(), RecruitProblem.parseJson);

export function ProblemsCarousel({ problems }: { problems: readonly RecruitProblem[] }) {
  const [current, setCurrent] = useState(0);

  // `renderPage` checks that the index has a problem, because `Slide` takes its props apart at
  // once and would fail on undefined.
  return (
    <View style={styles.carousel}>
      <Pager
        loop
        keep="near"
        autoplayMs={TURN_EVERY_MS}
        count={problems.length}
        index={current}
        onIndexChange={setCurrent}
        renderPage={(index) => problems[index] && <Slide problem={problems[index]} />}
      />
      <View style={styles.dots}>
        {problems.map((_, index) => (
          <View key={index} style={[styles.dot, index === current && styles.currentDot]} />
        ))}
      </View>
    </View>
  );
}

/**
 * Only the id is passed on, and the problem's page loads the text again. No `qaTitle` goes with
 * it, since that would make the page read the id as a type. Title and content are cut after one
 * and two lines to suit the carousel's fixed height.
 */
function Slide({ problem: { id, title, content } }: { problem: RecruitProblem }) {
  return (
    <Tap
      role="link"
      feedback="none"
      onPress={() => open('/pages/recruit/problem', { id })}
      style={styles.slide}
    >
      <View style={styles.head}>
        <Icon name="question-duotone" size={20} />
        <Text variant="bar" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      </View>
      <DashedLine />
      <Text variant="small" color="ink2" numberOfLines={2} style={styles.content}>
        {content}
      </Text>
    </Tap>
  );
}

/**
 * Of the height of 134 the dots take 21, which leaves 113 for the pager, so more lines on a slide
 * need a larger total. The current dot is 12 wide instead of 5; as there is one such dot at a
 * time, the row keeps its width while the mark moves.
 */
const styles = createStyles({
  carousel: { height: 134 },
  slide: {
    flex: 1,
    gap: 9,
    marginHorizontal: space.gutter,
    paddingTop: 13,
    paddingHorizontal: 14,
    borderRadius: radius.box,
    backgroundColor: color.fill,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  title: { flex: 1, minWidth: 0 },
  content: { lineHeight: 20 },
  dots: { height: 21, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  dot: { width: 5, height: 5, borderRadius: radius.pill, backgroundColor: color.border },
  currentDot: { width: 12, backgroundColor: color.teal },
});
