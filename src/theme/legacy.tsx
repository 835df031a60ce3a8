import { createContext, useContext, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { family } from '@/platform/font';

const colors = {
  primary: '#31a6de',
  secondary: '#0CC568',
  textColor: '#fff',
  statusBar: '#31a6de',
  buttonShadowColor: 'rgba(0, 0, 0, 0.47)',
  buttonBgColor: '#0060d4',
  linkColor: '#7f99f1',
  inpBoxContainerBorder: '#e6e8e9',
  fontColor: '#494A79',
  containerBackground: '#EEEEFF',
};

/** The older, smaller theme. Of the screens' pieces only `ActivityInd` still reads it. */
export const DarkBlueTheme = {
  colors,
  styles: {
    ...StyleSheet.create({
      buttonStyle: {
        height: 40,
        width: 200,
        shadowColor: colors.buttonShadowColor,
        shadowOffset: { width: 0, height: 2 },
        shadowOpacity: 0.9,
        shadowRadius: 1,
        elevation: 4,
        backgroundColor: colors.buttonBgColor,
      },
      buttonTitle: {
        color: colors.textColor,
        fontSize: 16,
        fontWeight: 'bold',
        paddingBottom: 2,
        textAlign: 'center',
      },
      inputBoxContainer: {
        borderRadius: 5,
        borderColor: '#CED4DA',
        borderBottomWidth: 1,
        justifyContent: 'center',
        alignSelf: 'center',
        width: '100%',
        marginBottom: 10,
        height: 50,
        fontSize: 15,
        paddingLeft: 10,
        color: colors.primary,
      },
      pageHeading: { fontSize: 20, color: colors.fontColor, marginTop: 5, fontWeight: 'bold' },
      loading: {
        position: 'absolute',
        top: 0,
        right: 0,
        bottom: 0,
        left: 0,
        width: '100%',
        height: '100%',
        justifyContent: 'center',
        alignItems: 'center',
      },
      formLabel: { marginBottom: 3, color: colors.fontColor },
      inputText: { color: '#fff', fontSize: 14, paddingLeft: 10 },
      text: { color: '#081f45', fontFamily: family('Roboto') },
    }),
    buttonColor: '#31a6de',
    buttonGreen: '#0CC568',
  },
};

function createThemeProvider<Theme>(defaultTheme: Theme) {
  const ThemeContext = createContext(defaultTheme);
  const ThemeProvider = ({ theme, children }: { theme: Theme; children?: ReactNode }) => (
    <ThemeContext value={theme}>{children}</ThemeContext>
  );
  return { ThemeContext, ThemeProvider, useTheme: () => useContext(ThemeContext) };
}

export const { ThemeContext, ThemeProvider, useTheme } = createThemeProvider({ ...DarkBlueTheme });
