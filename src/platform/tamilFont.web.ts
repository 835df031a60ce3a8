const regular = ['Noto Sans Tamil', 'NotoSansTamil-Regular', 'Nirmala UI', 'Tamil Sangam MN'];
const bold = ['Noto Sans Tamil Bold', 'NotoSansTamil-Bold', 'Nirmala UI Bold', 'Tamil Sangam MN Bold'];

let added = false;

/**
 * The app's font has no Tamil letters, and some browsers then choose one that lacks them too. So each face of the
 * app gets the device's own Tamil font for these letters.
 */
export function addTamilFont() {
  if (added) return;
  added = true;
  const add = (family: string, names: string[]) => {
    const source = names.map((name) => `local("${name}")`).join(', ');
    document.fonts.add(new FontFace(family, source, { unicodeRange: 'U+0B80-0BFF' }));
  };
  const notoIn = (weight: string) => [`Noto Sans Tamil ${weight}`, `NotoSansTamil-${weight}`];
  add('Poppins', regular);
  // Few devices have the weights between.
  for (const family of ['Poppins-Medium', 'Poppins-MediumItalic'])
    add(family, [...notoIn('Medium'), ...regular]);
  add('Poppins-SemiBold', [...notoIn('SemiBold'), ...bold]);
  add('Poppins-Bold', bold);
}
