import type { View } from 'react-native';

import type { WheelZoom } from './wheel';

/** Lets the mouse wheel stand in for a pinch over a view. Answers how to end that. */
export function followWheel(view: View | null, zoom: WheelZoom): (() => void) | undefined {
  const element = view as unknown as HTMLElement | null;
  if (!element) return undefined;
  const turned = (event: WheelEvent) => {
    event.preventDefault();
    const { left, top } = element.getBoundingClientRect();
    zoom(Math.exp(-event.deltaY / 400), event.clientX - left, event.clientY - top);
  };
  element.addEventListener('wheel', turned, { passive: false });
  return () => element.removeEventListener('wheel', turned);
}
