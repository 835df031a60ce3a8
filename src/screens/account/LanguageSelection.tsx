import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { family } from '@/platform/font';
import { addTamilFont } from '@/platform/tamilFont';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { i18n } from '@/translations';
import { getItem, setItem } from '@/utils/storage';

const key = 'selectedLanguage';
const languages = [
  { code: 'en', name: 'English', letter: 'A' },
  { code: 'ta', name: 'தமிழ்', letter: 'த' },
];

export default function LanguageSelection() {
  const { Colors, Fonts } = useTheme();
  const [marked, setMarked] = useState('');
  useEffect(() => {
    // The Tamil tile is drawn in English too.
    addTamilFont();
    const restore = async () => {
      const code = await getItem<string>(key);
      if (code) void i18n.changeLanguage(code);
      setMarked(code || 'en');
    };
    void restore();
  }, []);

  const choose = (code: string) => {
    void i18n.changeLanguage(code);
    void setItem(key, code);
    setMarked(code);
  };

  return (
    <View style={styles.page}>
      <ScreenHeader headerName="Language" />
      <View style={styles.tiles} role="radiogroup">
        {languages.map(({ code, name, letter }) => {
          const chosen = code === marked;
          const color = chosen ? Colors.success : Colors.altprimary;
          return (
            <Press
              key={code}
              label={name}
              role="radio"
              checked={chosen}
              onPress={() => choose(code)}
              style={styles.language}
            >
              <View
                style={[styles.tile, { borderColor: chosen ? Colors.secondary : Colors.shadowlightblue }]}
              >
                <Text style={[styles.letter, { color }]}>{letter}</Text>
              </View>
              <Text style={[Fonts.small, Fonts.fw500, { color }]}>{name}</Text>
            </Press>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  tiles: { flexDirection: 'row', justifyContent: 'center', gap: 32, paddingTop: 48 },
  language: { alignItems: 'center', gap: 10 },
  tile: {
    width: 100,
    height: 100,
    borderWidth: 4,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.white,
  },
  letter: { fontFamily: family('Poppins-SemiBold'), fontSize: 40, lineHeight: 60 },
});
