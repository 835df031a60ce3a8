const combine = (text: string, key: string) => {
  const codes = Array.from(key);
  return Array.from(text, (character, index) =>
    String.fromCodePoint(
      (character.codePointAt(0) ?? 0) ^ (codes[index % codes.length]?.codePointAt(0) ?? 0),
    ),
  ).join('');
};

/** The form in which GraphQL bodies travel when the app was built with a key. */
export const scramble = (text: string, key: string) =>
  key ? Buffer.from(combine(text, key), 'utf8').toString('base64') : text;

/** Some HTTP clients wrap a text body in quotes when they call it JSON. */
export const unscramble = (text: string, key: string) =>
  key ? combine(Buffer.from(text.trim().replace(/^"|"$/g, ''), 'base64').toString('utf8'), key) : text;
