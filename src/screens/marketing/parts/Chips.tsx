import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Platform, ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import type { IconName } from './look';

type ChipProps = { text: string; onPress: () => unknown; chosen?: boolean; icon?: IconName };

function Chip({ text, onPress, chosen, icon }: ChipProps) {
  const { Colors, Fonts } = useTheme();
  const [scale] = useState(() => new Animated.Value(1));
  const to = (toValue: number, duration: number) =>
    Animated.timing(scale, { toValue, duration, useNativeDriver: Platform.OS !== 'web' });
  const press = () => {
    Animated.sequence([to(0.92, 80), to(1, 120)]).start();
    return onPress();
  };
  const ground = chosen
    ? { backgroundColor: Colors.secondary, borderColor: Colors.secondary }
    : { backgroundColor: Colors.lightblue, borderColor: Colors.primary };
  return (
    <Press label={text} role={chosen === undefined ? 'button' : 'radio'} checked={chosen} onPress={press}>
      <Animated.View style={[styles.chip, ground, { transform: [{ scale }] }]}>
        {icon && <MaterialCommunityIcons name={icon} size={14} color={Colors.textGray800} />}
        <Text style={[Fonts.ltiny, Fonts.fw500, chosen ? Fonts.black : Fonts.link]}>{text}</Text>
      </Animated.View>
    </Press>
  );
}

function ChipRow({ heading, children }: { heading: string; children: ReactNode }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={styles.row}>
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textnumber]}>{t(heading)}</Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
        {children}
      </ScrollView>
    </View>
  );
}

type LanguageProps = {
  heading: string;
  languages: string[];
  language: string;
  setLanguage: (language: string) => void;
};

/** Nothing where there is no choice. */
export function LanguageChips({ heading, languages, language, setLanguage }: LanguageProps) {
  const { t } = useTranslation();
  if (languages.length < 2) return null;
  return (
    <ChipRow heading={heading}>
      {languages.map((name) => (
        <Chip
          key={name}
          text={t(name)}
          chosen={name === language}
          icon={name === language ? 'translate' : undefined}
          onPress={() => setLanguage(name)}
        />
      ))}
    </ChipRow>
  );
}

type TagsProps = {
  tags?: readonly { Id: string; Ptag: { Id: string; Name: string | null } | null }[] | null;
  route: 'PostersByTag' | 'VideoPostersByTag';
};

/** A record's tags, each leading to all that carry it. */
export function SelTags({ tags, route }: TagsProps) {
  const nav = useNav();
  if (!tags?.length) return null;
  return (
    <ChipRow heading="Tags">
      {tags.map(({ Id, Ptag }) =>
        Ptag?.Name ? (
          <Chip
            key={Id}
            text={Ptag.Name}
            onPress={() => nav.navigate(route, { tagId: Ptag.Id, tagName: Ptag.Name ?? '' })}
          />
        ) : null,
      )}
    </ChipRow>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 16 },
  chips: { gap: 8, paddingRight: 16 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 34,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 17,
  },
});
