/** The browser scales a whole page, never single texts. */
export function ignoreFontScale() {}
