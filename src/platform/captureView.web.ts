import type { RefObject } from 'react';
import type { View } from 'react-native';

export async function captureView({ current }: RefObject<View | null>, _name: string): Promise<string> {
  if (!(current instanceof HTMLElement)) throw new Error('The view is not drawn');
  const { default: draw } = await import('html2canvas');
  const canvas = await draw(current, {
    scale: 3,
    useCORS: true,
    backgroundColor: null,
    logging: false,
    // The view is measured in a copy of the page, which lacks the fonts that were added by script.
    onclone: (copy) => document.fonts.forEach((face) => copy.fonts.add(face)),
  });
  return canvas.toDataURL('image/png');
}
