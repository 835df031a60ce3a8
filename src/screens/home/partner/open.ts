import type { Nav } from '@/hooks/useNav';

/** Goes to a screen by its route name. */
export type Open = Nav['navigate'];
