import { color, font, radius, shadow, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';

const row = { flexDirection: 'row', alignItems: 'center' } as const;
const centred = { alignItems: 'center', justifyContent: 'center' } as const;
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
  logo: { width: 48, height: 49, borderRadius: 16 },
  words: { flex: 1, minWidth: 0 },
  title: { ...font.body, fontWeight: '500' },
  text: { ...font.meta, color: color.meta },
  join: {
    ...centred,
    width: 71,
    height: 22,
    borderRadius: radius.pill,
    borderWidth: 1,
    borderColor: color.teal,
  },
  joinText: { ...font.meta, color: color.teal },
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

/** The block of the member's own groups. The documents' headers share its title and chips. */
export const myHeadStyles = createStyles({
  titleRow: { ...headingRow, height: 44 },
  title: font.title,
  grid: { ...wrapping, rowGap: 12, paddingLeft: 8 },
  cell: { width: 71, alignItems: 'center', gap: 7 },
  icon: { width: 56, height: 56, borderRadius: 9 },
  add: { ...centred, width: 55.5, height: 55.5, borderRadius: 9, backgroundColor: '#F8F8F8' },
  chip: { ...centred, height: 21, paddingHorizontal: 10, borderRadius: radius.pill },
  chipSelected: { backgroundColor: '#2AB8C31C' },
  chipText: { ...font.meta, color: color.ink2 },
  chipTextSelected: { color: color.teal },
});

/** The recommended groups inside that block. */
export const hotStyle = createStyles({
  headingRow: { ...headingRow, height: 44 },
  link: { ...row, gap: 2 },
  linkText: { ...font.meta, color: '#78797D' },
  list: { ...wrapping, paddingHorizontal: space.gutter },
});
