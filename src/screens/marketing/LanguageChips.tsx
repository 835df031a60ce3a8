import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { Chips } from '@/components/ui/Chips';
import { SmallButton } from '@/components/ui/SmallButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

type LineProps = { heading: string; style?: StyleProp<ViewStyle>; children: ReactNode };

function Line({ heading, style, children }: LineProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View style={[styles.line, style]}>
      <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textnumber]}>{t(heading)}</Text>
      {children}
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
    <Line heading={heading}>
      <Chips
        label={heading}
        options={languages.map((value) => ({
          value,
          label: t(value),
          icon: value === language ? 'language' : undefined,
        }))}
        value={language}
        onChange={setLanguage}
        color={palette.secondary}
      />
    </Line>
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
    <Line heading="Tags" style={styles.below}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tags}>
        {tags.map(({ Id, Ptag }) =>
          Ptag?.Name ? (
            <SmallButton
              key={Id}
              quiet
              text={Ptag.Name}
              onPress={() => nav.navigate(route, { tagId: Ptag.Id, tagName: Ptag.Name ?? '' })}
            />
          ) : null,
        )}
      </ScrollView>
    </Line>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 16 },
  below: { marginTop: 8 },
  tags: { gap: 8, paddingRight: 16 },
});
