/** Milliseconds. India has one time, the whole year round. */
export const INDIA_AHEAD_OF_UTC = 19_800_000;
