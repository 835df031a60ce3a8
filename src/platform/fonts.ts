import { loadAsync } from 'expo-font';

/** A phone's app brings Poppins along: `app.config.ts` packs its faces. */
export const loadFirstFonts = () => {};

/** An iPhone would know this one by its own name only. */
export const loadFonts = () =>
  void loadAsync({
    EuphoriaScript: require('@expo-google-fonts/euphoria-script/400Regular/EuphoriaScript_400Regular.ttf'),
  }).catch(() => {});
