import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';

/** What the lists of projects, patients and doctors share. */
export const cardStyles = createStyles({
  ground: { flex: 1, backgroundColor: color.ground },
  card: {
    gap: 10,
    marginTop: 10,
    marginHorizontal: space.card,
    paddingTop: 14,
    paddingBottom: 12,
    paddingHorizontal: 14,
    borderRadius: radius.card,
    backgroundColor: color.white,
  },
  /** The row under a card's dashed line. */
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  words: { fontSize: 14, lineHeight: 21 },
});
