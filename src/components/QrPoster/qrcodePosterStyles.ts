import { color } from '@/base/tokens';
import { createStyles } from '@/platform/size';

const words = { fontSize: 14, color: color.black, textAlign: 'center' } as const;

/** The card with a QR code that the mock exams and the in-app browser share as a poster. */
export const qrcodePosterStyles = createStyles({
  card: { width: 292, alignItems: 'center', borderRadius: 4.88, backgroundColor: color.white },
  block: {
    width: 280,
    height: 319.5,
    justifyContent: 'flex-end',
    paddingBottom: 18,
    overflow: 'hidden',
    borderRadius: 4.88,
    backgroundColor: color.white,
  },
  column: { height: 275, alignItems: 'center', justifyContent: 'space-between' },
  title: { ...words, lineHeight: 22.5, fontWeight: '700' },
  code: { width: 200, height: 200 },
  tips: { ...words, lineHeight: 20 },
  upperOrnament: { position: 'absolute', top: 0, left: 0, width: 98, height: 119 },
  lowerOrnament: { position: 'absolute', top: 286, left: 227.5, width: 52.5, height: 33.5 },
});
