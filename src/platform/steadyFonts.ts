export const steadyFonts = () => {};
