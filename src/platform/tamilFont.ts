/** Phones find a font for every script by themselves. */
export const addTamilFont = () => {};
