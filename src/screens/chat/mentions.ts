const wordsOf = (text: string) => text.split(' ');

/**
 * The user names to offer while a word with an at sign in front is being typed; none while no such word is. Without
 * people to choose from there is only oneself.
 */
export function suggestionsFor(text: string, people: readonly string[], self: string): string[] | undefined {
  const word = wordsOf(text).at(-1) ?? '';
  if (!word.startsWith('@')) return undefined;
  if (!people.length) return [self];
  const query = word.slice(1).toLowerCase();
  return people.filter((name) => name.toLowerCase().includes(query));
}

/** Puts a chosen name in place of the word being typed. */
export const insertMention = (text: string, name: string): string =>
  `${text.slice(0, Math.max(text.lastIndexOf(' '), 0))} @${name} `;

/** The words behind an at sign, as they stand there. */
export const mentionsIn = (text: string): string[] =>
  wordsOf(text)
    .filter((word) => word.startsWith('@'))
    .map((word) => word.slice(1));
