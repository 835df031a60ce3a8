let saves = 0;

/**
 * Notes that a mutation has ended, or that a record was asked for which is there no more: other answers may be old by
 * now. A mutation without an answer may have been carried out too.
 */
export const noteSave = () => void (saves += 1);

/** Grows with each of them: whoever remembers it can tell whether anything changed since. */
export const savesSoFar = () => saves;
