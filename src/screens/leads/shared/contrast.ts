const bytesOf = (hex: string) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16));

function lightness(bytes: readonly number[]): number {
  const [red = 0, green = 0, blue = 0] = bytes.map((byte) => {
    const part = byte / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

const known = new Map<string, string>();

/** A colour, darkened just so far that small text in it can be read on a light ground. Both are "#rrggbb". */
export function legible(colour: string, ground: string): string {
  const key = colour + ground;
  let found = known.get(key);
  if (found) return found;
  const light = lightness(bytesOf(ground));
  let bytes = bytesOf(colour);
  while ((light + 0.05) / (lightness(bytes) + 0.05) < 4.6 && bytes.some((byte) => byte > 8)) {
    bytes = bytes.map((byte) => Math.floor(byte * 0.95));
  }
  found = `#${bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('')}`;
  known.set(key, found);
  return found;
}
