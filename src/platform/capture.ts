import type { View } from 'react-native';

import { fileAddress } from './files/paths';
import { loadCode } from './loadCode';

/** Draws a `Capturable` into a temporary PNG file and gives its "file://" address. */
export async function captureView(view: View | null): Promise<string> {
  if (!view) throw new Error('The view to capture is gone');
  const { captureRef } = await loadCode(() => import('react-native-view-shot'));
  return fileAddress(await captureRef(view, { format: 'png', result: 'tmpfile' }));
}
