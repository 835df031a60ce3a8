import { loadAsync } from 'expo-font';

import { steadyFonts } from '@/platform/steadyFonts';

/** What the splash screen writes with. */
export function loadFirstFonts() {
  steadyFonts();
  return loadAsync({
    Poppins: require('@expo-google-fonts/poppins/400Regular/Poppins_400Regular.ttf'),
    'Poppins-SemiBold': require('@expo-google-fonts/poppins/600SemiBold/Poppins_600SemiBold.ttf'),
  });
}

/** The other faces of the app. Nobody waits for them: until then the phone's own font stands in. */
export const loadFonts = () =>
  loadAsync({
    'Poppins-Thin': require('@expo-google-fonts/poppins/100Thin/Poppins_100Thin.ttf'),
    'Poppins-Medium': require('@expo-google-fonts/poppins/500Medium/Poppins_500Medium.ttf'),
    'Poppins-Bold': require('@expo-google-fonts/poppins/700Bold/Poppins_700Bold.ttf'),
    'Poppins-MediumItalic': require('@expo-google-fonts/poppins/500Medium_Italic/Poppins_500Medium_Italic.ttf'),
    EuphoriaScript: require('@expo-google-fonts/euphoria-script/400Regular/EuphoriaScript_400Regular.ttf'),
  });
