import FontAwesome from '@expo/vector-icons/FontAwesome';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { DefaultVariables } from '@/theme/variables';

import type { Section } from './sections';

const { darkOrange, gain } = DefaultVariables.Colors;

const badges: Record<string, { text: string; ground: string; color: string } | undefined> = {
  NOT_SUBMITTED: { text: 'Pending', ground: '#FEEBEB', color: '#C42E00' },
  SUBMITTED: { text: 'Processing', ground: '#FFFBF0', color: darkOrange },
  VERIFIED: { text: 'Completed', ground: '#DDFBEC', color: gain },
};

type Props = { sections: Section[]; onOpen: (section: Section) => void };

export const CustomStepper = ({ sections, onOpen }: Props) =>
  sections.map((section) => <Step key={section.route} section={section} onPress={() => onOpen(section)} />);

function Step({ section, onPress }: { section: Section; onPress: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const title = t(section.title);
  const badge = badges[section.shown];
  return (
    <Press
      label={badge ? `${title}, ${t(badge.text)}` : title}
      onPress={onPress}
      style={[styles.row, { backgroundColor: Colors.white }]}
    >
      <View style={[styles.tile, { backgroundColor: section.tile }]}>
        <FontAwesome name={section.icon} size={15} color={section.color} />
      </View>
      <Text style={[Layout.fill, Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>{title}</Text>
      {badge && (
        <View style={[styles.badge, { backgroundColor: badge.ground }]}>
          <Text style={[Fonts.tiny, Fonts.fw500, { color: badge.color }]}>{t(badge.text)}</Text>
          {section.shown === 'NOT_SUBMITTED' && (
            <Ionicons name="chevron-forward" size={12} color={badge.color} />
          )}
        </View>
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 10, borderRadius: 16 },
  tile: { width: 40, height: 40, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 14,
  },
});
