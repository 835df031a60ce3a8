import { setStringAsync } from 'expo-clipboard';

/** Puts a text on the clipboard. Answers whether it is there. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
