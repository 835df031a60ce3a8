import { registerWebModule } from 'expo';
import { loadAsync } from 'expo-font';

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
function addOneByOne() {
  // The module itself, whether Expo's own code has run yet or not.
  const module: object = registerWebModule(Object as never, 'ExpoFontLoader');
  Object.assign(module, loader);
}

// Nobody waits for a font: until it has come, the browser's own stands in.
const load = (fonts: Parameters<typeof loadAsync>[0]) => void loadAsync(fonts).catch(() => {});

/** What the splash screen writes with. */
export function loadFirstFonts() {
  addOneByOne();
  load({
    Poppins: require('@expo-google-fonts/poppins/400Regular/Poppins_400Regular.ttf'),
    'Poppins-SemiBold': require('@expo-google-fonts/poppins/600SemiBold/Poppins_600SemiBold.ttf'),
  });
}

/** The other faces of the app. */
export const loadFonts = () =>
  load({
    'Poppins-Thin': require('@expo-google-fonts/poppins/100Thin/Poppins_100Thin.ttf'),
    'Poppins-Medium': require('@expo-google-fonts/poppins/500Medium/Poppins_500Medium.ttf'),
    'Poppins-Bold': require('@expo-google-fonts/poppins/700Bold/Poppins_700Bold.ttf'),
    'Poppins-MediumItalic': require('@expo-google-fonts/poppins/500Medium_Italic/Poppins_500Medium_Italic.ttf'),
    EuphoriaScript: require('@expo-google-fonts/euphoria-script/400Regular/EuphoriaScript_400Regular.ttf'),
  });
