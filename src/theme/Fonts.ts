import { StyleSheet } from 'react-native';

import { family } from '@/platform/font';

import type { Variables } from './variables';

const ink = '#081f45';

const sized = (size: number) => ({ fontSize: size, fontFamily: family('Poppins') });

export const Fonts = ({ FontSize, Colors }: Pick<Variables, 'FontSize' | 'Colors'>) => {
  const white = (size: number) => ({ ...sized(size), color: Colors.textWhite });
  const title = (size: number) => ({
    fontSize: size,
    fontFamily: family('Poppins-Bold'),
    color: Colors.textWhite,
  });

  return StyleSheet.create({
    mmicro: white(FontSize.mmicro),
    smicro: white(FontSize.smicro),
    micro: white(FontSize.micro),
    microB: sized(FontSize.micro),
    mdmicro: sized(FontSize.mdmicro),
    lmicro: { fontSize: FontSize.lmicro },
    tiny: sized(FontSize.tiny),
    ltiny: sized(FontSize.ltiny),
    ssmall: sized(FontSize.ssmall),
    small: sized(FontSize.small),
    lsmall: sized(FontSize.lsmall),
    regular: sized(FontSize.regular),
    lregular: sized(FontSize.lregular),
    medium: sized(FontSize.medium),
    slarge: sized(FontSize.slarge),
    large: sized(FontSize.large),
    titleSmall: title(FontSize.small * 1.5),
    titleRegular: title(FontSize.regular * 2),
    titleLarge: title(FontSize.large * 2),

    fw300: { fontFamily: family('Poppins') },
    fw500: { fontFamily: family('Poppins-Medium') },
    semibold: { fontFamily: family('Poppins-SemiBold') },
    fw600: { fontFamily: family('Poppins-SemiBold') },
    bold: { fontFamily: family('Poppins-Bold') },
    fw700: { fontFamily: family('Poppins-Bold') },
    // An iPhone looks for an upright face unless it is told.
    italic: { fontFamily: family('Poppins-MediumItalic'), fontStyle: 'italic' },
    roboto: { fontFamily: family('Roboto') },
    uppercase: { textTransform: 'uppercase' },

    center: { textAlign: 'center' },
    justify: { textAlign: 'justify' },
    left: { textAlign: 'left' },
    right: { textAlign: 'right' },

    text: { color: ink, fontFamily: family('Roboto') },
    black: { color: ink },
    textblue: { color: ink },
    white: { color: Colors.textWhite },
    light: { color: Colors.textGray200 },
    primary: { color: Colors.primary },
    secondary: { color: Colors.secondary },
    success: { color: Colors.success },
    error: { color: Colors.error },
    link: { color: Colors.textLink },
    textgreen: { color: Colors.secondary },
    textpink: { color: Colors.pink },
    textyellow: { color: Colors.yellow },
    textshadow: { color: Colors.shadow },
    textnumber: { color: Colors.darkshadow },
    mediumblue: { color: Colors.mediumblue },
    shadowblue: { color: Colors.shadowblue },
    shadowlightblue: { color: Colors.shadowlightblue },
    textlightred: { color: Colors.lightred },
    textshadowred: { color: Colors.shadowred },
    textorange: { color: Colors.warning },
  });
};
