/*
 * Holds the measures and colours for the recommended groups' cards, the block of the member's own
 * groups and the recommendations inside it. The sheets share four layout fragments, which are
 * spread in first so that a style can add to them or override them. A change to a fragment
 * therefore reaches each style that spreads it.
 */
import { color, font, shadow, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';

/**
 * `as const` keeps 'row' a literal; as a plain string it would not fit the type of
 * `flexDirection`.
 */
const row = { flexDirection: 'row', alignItems: 'center' } as const;
const centred = { alignItems: 'center', justifyContent: 'center' } as const;
/**
 * Sets no height, so both heading rows give their own 44.
 */
const headingRow = { ...row, justifyContent: 'space-between', paddingHorizontal: space.gutter } as const;
const wrapping = { flexDirection: 'row', flexWrap: 'wrap' } as const;

/** The card of a recommended group. */
export const groupRecommendItemStyles = createStyles({
  card: {
    ...row,
    height: 78,
    gap: 10,
    paddingHorizontal: space.card,
    borderRadius: 7,
    backgroundColor: color.white,
    boxShadow: shadow.card,
  },
  words: { flex: 1, minWidth: 0 },
  title: { ...font.body, fontWeight: '500' },
  text: { ...font.meta, color: color.meta },
  tag: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: 6,
    borderTopLeftRadius: 7,
    borderBottomRightRadius: 7,
    backgroundColor: '#FEE412',
  },
});

/** The block of the member's own groups. */
export const myHeadStyles = createStyles({
  titleRow: { ...headingRow, height: 44 },
  grid: { ...wrapping, rowGap: 12, paddingLeft: 8 },
  cell: { width: 71, alignItems: 'center', gap: 7, paddingHorizontal: 2 },
  add: { ...centred, width: 55.5, height: 55.5, borderRadius: 9, backgroundColor: '#F8F8F8' },
});

/** The recommended groups inside that block. */
export const hotStyle = createStyles({
  headingRow: { ...headingRow, height: 44, marginTop: 10 },
  list: { ...wrapping, gap: 10, paddingLeft: space.gutter },
});
