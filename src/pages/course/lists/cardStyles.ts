import { color, radius, space } from '@/base/tokens';
import { createStyles } from '@/platform/size';

/** The white cards of chapters and lessons, and the grey ground on which they lie. */
export const cardStyles = createStyles({
  ground: { flex: 1, backgroundColor: color.ground },
  card: {
    height: 92,
    marginTop: 10,
    marginHorizontal: 15,
    paddingHorizontal: space.card,
    borderRadius: radius.card,
    backgroundColor: color.white,
  },
});
