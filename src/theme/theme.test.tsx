import { act, renderHook } from '@testing-library/react-native';
import { Appearance, StyleSheet } from 'react-native';

import { changeTheme } from '@/utils/store';

import { hexToRgbA, useTheme } from '.';
import { buildTheme } from './build';

describe('hexToRgbA', () => {
  it.each([
    ['#FFDDD2', 0.8, 'rgba(255,221,210,0.8)'],
    ['#31a6de', 0.5, 'rgba(49,166,222,0.5)'],
    ['#abc', 1, 'rgba(170,187,204,1)'],
  ])('reads %s', (hex, alpha, color) => expect(hexToRgbA(hex, alpha)).toBe(color));

  it.each(['31a6de', '#31a6d', '#FFEB8114', '#31a6dg', '#31a6de\n'])('refuses %j', (hex) =>
    expect(() => hexToRgbA(hex, 1)).toThrow('Bad Hex'),
  );
});

it.each([
  [412, 915, { regular: 20, mdmicro: 9, small: 16 }, { def: 15, large: 60 }],
  [360, 780, { regular: 19, mdmicro: 8, small: 15 }, { def: 14, large: 58 }],
  [320, 568, { regular: 17, mdmicro: 7, small: 14 }, { def: 13, large: 51 }],
])('shrinks the sizes on a small window only: %i by %i', (width, height, fonts, metrics) => {
  jest.isolateModules(() => {
    const { Dimensions } = jest.requireActual<typeof import('react-native')>('react-native');
    jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 2, fontScale: 1 });
    const { DefaultVariables } = jest.requireActual<typeof import('./variables')>('./variables');
    expect(DefaultVariables.FontSize).toMatchObject(fonts);
    expect(DefaultVariables.MetricsSizes).toMatchObject(metrics);
  });
});

describe('a variant', () => {
  const variants = {
    sea: {
      Variables: { Colors: { error: '#000001', primary: '#000002' } },
      Fonts: () => ({ bold: { fontFamily: 'Sea' } }),
    },
    sea_dark: {
      Variables: { Colors: { primary: '#000003' }, NavigationColors: { card: '#000004' } },
      Images: () => ({ logo: 7 }),
    },
  };

  it('changes variables first, then whole styles, the dark one last', () => {
    const { Colors, Common, Fonts, Images, NavigationTheme } = buildTheme('sea', true, variants);
    expect(Colors).toMatchObject({ error: '#000001', primary: '#000003', white: '#ffffff' });
    expect(Fonts.error).toEqual({ color: '#000001' });
    expect(Fonts.bold).toEqual({ fontFamily: 'Sea' });
    expect(Common.backgroundPrimary).toEqual({ backgroundColor: '#000003' });
    expect(Images.logo).toBe(7);
    expect(Images.pos.combg).toBeDefined();
    expect(NavigationTheme).toMatchObject({ dark: true, colors: { card: '#000004', background: '#ffffff' } });
  });

  it('that is not there is the default theme', () => {
    expect(buildTheme('moon', false, variants).Colors).toEqual(buildTheme('default', false).Colors);
  });
});

it('names a gutter after its size and use', () => {
  const { Gutters } = buildTheme('default', false);
  expect(StyleSheet.flatten([Gutters.defTMargin, Gutters.microNBMargin])).toEqual({
    marginTop: 15,
    marginBottom: -5,
  });
});

it('follows the phone until the app has chosen, and is built once', () => {
  const phone = jest.spyOn(Appearance, 'getColorScheme').mockReturnValue('dark');
  const { result, rerender } = renderHook(useTheme);
  const dark = result.current;
  expect(dark.darkMode).toBe(true);
  rerender({});
  expect(result.current).toBe(dark);

  act(() => changeTheme({ darkMode: false }));
  expect(result.current.darkMode).toBe(false);
  act(() => changeTheme({ darkMode: null }));
  expect(result.current).toBe(dark);
  phone.mockRestore();
});
