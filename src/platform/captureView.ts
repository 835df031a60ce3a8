import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * A PNG picture of a view, as an address for `deliverFile`. The view needs `collapsable={false}`, or Android may
 * leave it out of its tree.
 */
export async function captureView(view: RefObject<View | null>): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  const path = await captureRef(view, { format: 'png', result: 'tmpfile' });
  // An iPhone answers a bare path.
  return path.startsWith('file://') ? path : `file://${path}`;
}
