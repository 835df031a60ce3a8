import { registerWebModule } from 'expo';

const faces = new Map<string, FontFace>();

const loader = {
  isLoaded: (name: string) => faces.get(name)?.status === 'loaded',
  getLoadedFonts: () => [...faces.keys()].filter(loader.isLoaded),
  async loadAsync(name: string, { uri }: { uri: string }) {
    const face = faces.get(name) ?? new FontFace(name, `url(${JSON.stringify(uri)})`);
    faces.set(name, face);
    await face.load();
    document.fonts.add(face);
  },
};

/**
 * Expo keeps a page's fonts in one style sheet and puts it in anew for each further font. The browser then loads all of
 * them again, and every text and icon blinks. Faces that are added one by one stay.
 */
export function steadyFonts() {
  // The module itself, whether Expo's own code has run yet or not.
  const module: object = registerWebModule(Object as never, 'ExpoFontLoader');
  Object.assign(module, loader);
}
