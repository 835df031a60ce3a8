import type { ReactNode } from 'react';

/** In the browser gestures need no root, and their large library waits for a screen that has some. */
export const GestureRoot = ({ children }: { children: ReactNode }) => children;
