import { File } from 'expo-file-system';
import type { RefObject } from 'react';
import type { View } from 'react-native';

import { freshFile } from './freshFile';

/**
 * A PNG picture of a view, as an address for `deliverFile`. The view needs `collapsable={false}`, or Android may
 * leave it out of its tree.
 */
export async function captureView(view: RefObject<View | null>, name: string): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  const path = await captureRef(view, { format: 'png', result: 'tmpfile' });
  // An iPhone answers a bare path.
  const drawn = new File(path.startsWith('file://') ? path : `file://${path}`);
  // Whoever receives the picture would see the library's own name.
  const named = freshFile(`${name}.png`);
  await drawn.move(named);
  return named.uri;
}
