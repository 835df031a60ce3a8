/** Two numbers that a role's code always gives. */
function roleHash(role: string | null | undefined): [number, number] {
  if (!role) return [220, 0];
  let [a, b] = [0, 0];
  for (const character of role) {
    a = (a * 37 + character.charCodeAt(0)) & 0xffffff;
    b = (b * 53 + character.charCodeAt(0)) & 0xffffff;
  }
  return [a, b];
}

function hslToHex(hue: number, saturation: number, lightness: number): string {
  const light = lightness / 100;
  const chroma = (saturation / 100) * Math.min(light, 1 - light);
  const channels = [0, 8, 4].map((offset) => {
    const k = (offset + hue / 30) % 12;
    const value = light - chroma * Math.max(-1, Math.min(k - 3, 9 - k, 1));
    return Math.round(255 * value)
      .toString(16)
      .padStart(2, '0');
  });
  return `#${channels.join('')}`;
}

/** A role's colour, the pale ground of its cards, and the colour that the head of its sheet runs into. */
export function getRoleColor(role: string | null | undefined) {
  const [a, b] = roleHash(role);
  const hue = a % 360;
  return {
    color: hslToHex(hue, 55 + (b % 26), 28 + (a % 23)),
    tint: hslToHex(hue, 40, 96),
    second: hslToHex((hue + 40) % 360, 50, 40),
  };
}
