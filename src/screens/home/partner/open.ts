/** Goes to a screen by its route name. */
export type Open = (route: string, params?: Record<string, unknown>) => void;
