/** The colour that a name always gets from a palette. */
export function avatarColor<Color extends string>(
  name: string,
  palette: readonly [Color, ...Color[]],
): Color {
  let hash = 0;
  for (let at = 0; at < name.length; at++) hash = (Math.imul(hash, 31) + name.charCodeAt(at)) >>> 0;
  return palette[hash % palette.length] ?? palette[0];
}

/** The first letters of the first two words; a single word gives its first `ofOne` letters. */
export function initialsOf(name: string, ofOne = 1): string {
  const [first = '?', second] = name.trim().split(/\s+/).filter(Boolean);
  const letters = second === undefined ? first.slice(0, ofOne) : first.charAt(0) + second.charAt(0);
  return letters.toUpperCase();
}
