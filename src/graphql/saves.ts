let saves = 0;

/** Notes that a mutation has ended. One without an answer may have been carried out too. */
export const noteSave = () => void (saves += 1);

/** Grows with each mutation: whoever remembers it can tell whether anything was saved since. */
export const savesSoFar = () => saves;
