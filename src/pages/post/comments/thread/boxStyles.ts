import { color } from '@/base/tokens';
import { createStyles } from '@/platform/size';

/** The grey box under a comment, which holds its replies or a treatment opinion. */
export const boxStyles = createStyles({
  box: {
    marginTop: 8,
    paddingHorizontal: 11,
    paddingVertical: 6,
    borderRadius: 6,
    backgroundColor: color.fill,
  },
});
