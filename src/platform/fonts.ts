/** A phone's app brings its fonts along: `app.config.ts` packs them. */
export const loadFirstFonts = () => {};
export const loadFonts = () => {};
