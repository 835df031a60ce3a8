import { StyleSheet } from 'react-native';

import type { Fonts } from './Fonts';
import type { GutterStyles } from './Gutters';
import type { Layout } from './Layout';
import type { Variables } from './variables';

type Parts = Variables & {
  Fonts: ReturnType<typeof Fonts>;
  Gutters: GutterStyles;
  Layout: ReturnType<typeof Layout>;
};

export const Common = ({ Colors, MetricsSizes, Fonts: fonts, Gutters: gutters, Layout: layout }: Parts) => {
  const base = { ...layout.center, ...gutters.regularHPadding, height: 50, backgroundColor: Colors.primary };
  const rounded = { ...base, borderRadius: 50 };
  const green = {
    ...gutters.defPadding,
    backgroundColor: Colors.secondary,
    ...gutters.microBRadius,
    ...gutters.defMargin,
  };
  const outline = { backgroundColor: Colors.transparent, borderWidth: 2, borderColor: Colors.primary };

  return {
    ...StyleSheet.create({
      backgroundPrimary: { backgroundColor: Colors.primary },
      backgroundReset: { backgroundColor: Colors.transparent },
      textInput: {
        backgroundColor: Colors.inputBackground,
        color: Colors.textGray400,
        height: 45,
        borderRadius: 10,
        paddingStart: 20,
      },
    }),
    button: StyleSheet.create({
      base,
      rounded,
      circle: { ...layout.center, width: 70, height: 70, borderRadius: 35 },
      btngreen: green,
      disabledbtn: { ...green, backgroundColor: '#D1F7C4' },
      dottedbtn: {
        ...gutters.largeBRadius,
        ...gutters.tinyPadding,
        borderColor: Colors.white,
        borderWidth: 0.8,
        backgroundColor: '#c9d83e',
      },
      outline: { ...base, ...outline },
      outlineRounded: { ...rounded, ...outline },
    }),
    input: StyleSheet.create({
      inputBox: { borderRadius: 3, borderWidth: 0.9, borderColor: Colors.mediumblue },
      textInput: {
        height: 50,
        width: '50%',
        ...gutters.microMargin,
        textAlign: 'center',
        ...gutters.tinyPadding,
        ...fonts.small,
        ...fonts.fw500,
        borderColor: Colors.mediumblue,
        borderWidth: 1,
        borderRadius: 5,
      },
      userInput: { width: '100%', borderRadius: 8, borderWidth: 0.7, borderColor: Colors.darkshadow },
    }),
    card: StyleSheet.create({
      scardwhite: {
        ...layout.center,
        ...gutters.microMargin,
        ...gutters.microBMargin,
        ...gutters.ltinyBRadius,
        ...gutters.tinyPadding,
        backgroundColor: '#EBF5FC',
      },
      lcardwhite: {
        alignItems: 'center',
        ...gutters.smallPadding,
        margin: MetricsSizes.micro,
        ...gutters.defBRadius,
        backgroundColor: Colors.white,
        elevation: 2,
        shadowColor: '#31a6de',
      },
      whitecard: {
        flexDirection: 'column',
        ...gutters.microTMargin,
        ...gutters.tinyTPadding,
        ...gutters.tinyBPadding,
        ...gutters.defRMargin,
        ...gutters.defLMargin,
        backgroundColor: '#fff',
        borderRadius: 20,
        borderBottomWidth: 2,
        borderColor: '#c9d83e0F',
        elevation: 1,
        shadowColor: '#52006A',
      },
      microcard: { borderRadius: 15, ...gutters.microMargin, ...gutters.microPadding },
      defcard: {
        ...gutters.microMargin,
        backgroundColor: '#F7F6FF',
        borderRadius: 15,
        ...gutters.tinyLPadding,
        ...gutters.tinyRPadding,
        ...gutters.smallTPadding,
        ...gutters.smallBPadding,
        elevation: 1,
        shadowColor: '#31a6de',
      },
      slidecard: {
        flexDirection: 'row',
        ...gutters.smallBRadius,
        ...gutters.microLMargin,
        ...gutters.microRMargin,
        ...gutters.tinyTPadding,
        ...gutters.microBPadding,
        ...gutters.tinyLPadding,
        ...gutters.tinyRPadding,
      },
      tinycard: {
        ...layout.screenWidth,
        borderWidth: 1,
        backgroundColor: '#FAFBFF',
        borderColor: '#F0F4FF',
        ...gutters.microMargin,
        ...gutters.microPadding,
        justifyContent: 'center',
        alignItems: 'center',
        ...gutters.tinyBRadius,
      },
    }),
    DashedLine: StyleSheet.create({
      DashedLine: {
        borderStyle: 'dashed',
        borderWidth: 0.3,
        height: '100%',
        width: 0,
        backgroundColor: Colors.secondary,
        borderColor: Colors.shadowlightblue,
        opacity: 0.2,
      },
      HLine: { flex: 1, height: 1, backgroundColor: '#EDF0FE' },
      VLine: { height: '100%', width: 0 },
    }),
  };
};
