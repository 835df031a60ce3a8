import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

type Props = { to: 'previous' | 'renewal'; onPress: () => void };

const looks = {
  previous: {
    caption: 'Previous Lead',
    title: 'Renewal From Previous Lead',
    text: 'Tap to view original policy',
    icon: 'arrow-back',
    ground: '#E8F3FD',
    colour: '#1B5FA8',
  },
  renewal: {
    caption: 'Renewal Lead',
    title: 'View Renewal Lead',
    text: 'Tap to view renewal policy',
    icon: 'arrow-forward',
    ground: '#E6F6EC',
    colour: '#11713F',
  },
} as const;

/** The way between a lead and the one that renews it. */
export function LeadLink({ to, onPress }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { caption, title, text, icon, ground, colour } = looks[to];
  return (
    <View style={styles.part}>
      <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
        {t(caption)}
      </Text>
      <Press label={t(title)} onPress={onPress} style={[styles.tile, { backgroundColor: ground }]}>
        <View style={styles.line}>
          <View style={[styles.badge, { backgroundColor: colour }]}>
            <Ionicons name={icon} size={18} color={Colors.white} />
          </View>
          <View style={styles.texts}>
            <Text style={[Fonts.ssmall, Fonts.fw600, { color: colour }]}>{t(title)}</Text>
            <Text style={[Fonts.tiny, { color: Colors.textGray400 }]}>{t(text)}</Text>
          </View>
          <Ionicons name="chevron-forward" size={18} color={colour} />
        </View>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: 8 },
  tile: { borderRadius: 16, padding: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  badge: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
});
