/** Ends a dialog that brings no buttons. The translations give it the word of the app's language. */
export const okButton = { text: 'OK' };
