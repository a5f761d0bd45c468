// The app as it is, with the bench's pages besides its own. They are there before it starts, so that a start
// at one of them fetches that page's code ahead, and not the home page's.
import './benchPages';
import '../../index.web';
import { asAddress, back, open } from '@/platform/navigation';

declare global {
  /** The moves, for a measurement that wants no finger in between. */
  var moves: { open: (address: string) => void; back: () => void };
}

globalThis.moves = { open: (address) => open(asAddress(address)), back };
