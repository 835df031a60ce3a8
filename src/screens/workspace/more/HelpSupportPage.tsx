import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { openLink } from '@/platform/openLink';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import {
  alpha,
  AMBER,
  Animated,
  GREEN,
  Icon,
  INK,
  layoutIn,
  NAVY,
  ORANGE,
  type IconName,
} from '@/theme/workspace';

import { Gradient } from '../shared/Gradient';
import { Heading } from '../shared/headings';
import { IconTile } from '../shared/IconTile';
import { PageHeader } from '../shared/PageHeader';
import { card, page, pageContent, SLATE } from '../shared/styles';
import { oneLine } from '../shared/tiles';
import { useOneOpen } from '../shared/useOneOpen';
import { Fold } from './Fold';

const SUPPORT_TILES: { label: string; sub: string; icon: IconName; color: string }[] = [
  { label: 'Customer\nQueries', sub: '24hr response', icon: 'message-square', color: '#4f6ef7' },
  { label: 'Technical\nSupport', sub: 'Instant chat', icon: 'activity', color: GREEN },
  { label: 'Raise\nTicket', sub: 'Track status', icon: 'gift', color: ORANGE },
];

const FAQ_QUESTIONS = [
  'How is my commission calculated?',
  'When is the monthly payout processed?',
  'How do I update my bank account details?',
  'What documents are required for KYC?',
  'How do I schedule a customer meeting?',
];

const ANSWER =
  'Please contact your regional manager or visit the advisor portal for detailed information about this topic.';

/** "+911800123456" reads "1800-123-456". */
const grouped = (phone: string) => phone.replace(/^(?:\+91)?(\d{4})(\d{3})(\d+)$/, '$1-$2-$3');

export default function HelpSupportPage() {
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const [opened, toggle] = useOneOpen<string>();
  const { supportPhone } = buildConfig;

  return (
    <ScrollView style={page} showsVerticalScrollIndicator={false}>
      <PageHeader title="Help & Support" />
      <View style={pageContent}>
        <View style={styles.tiles}>
          {SUPPORT_TILES.map(({ label, sub, icon, color }) => (
            <Press
              key={label}
              label={`${oneLine(label)}, ${sub}`}
              onPress={() => nav.navigate('ChatNotif')}
              style={[card, styles.tile]}
            >
              <IconTile icon={icon} color={color} size={44} />
              <Text style={[Fonts.tiny, Fonts.fw600, Fonts.center, { color: INK }]}>{label}</Text>
              <Text style={[Fonts.microB, { color: SLATE }]}>{sub}</Text>
            </Press>
          ))}
        </View>

        <Heading>Frequently Asked</Heading>
        {FAQ_QUESTIONS.map((question, index) => (
          <Fold
            key={question}
            index={index}
            mark={<Text style={[Fonts.ltiny, Fonts.fw700, styles.mark]}>?</Text>}
            title={question}
            open={opened === question}
            onToggle={() => toggle(question)}
          >
            <Text style={[Fonts.ltiny, { color: SLATE }]}>{ANSWER}</Text>
          </Fold>
        ))}

        <Animated.View layout={layoutIn()} style={[card, styles.call]}>
          <Gradient colors={[AMBER, ORANGE]} style={styles.phone}>
            <Icon name="phone" size={20} color={Colors.white} />
          </Gradient>
          <View style={styles.fill}>
            <Text style={[Fonts.ssmall, Fonts.fw700, { color: INK }]}>Call Support</Text>
            <Text style={[Fonts.microB, { color: SLATE }]}>{`${grouped(supportPhone)} · Mon-Sat`}</Text>
            <Text style={[Fonts.microB, { color: SLATE }]}>9AM–6PM</Text>
          </View>
          <Press label="Call Now" onPress={() => openLink(`tel:${supportPhone}`)} style={styles.button}>
            <Text style={[Fonts.tiny, Fonts.fw700, Fonts.white]}>Call Now</Text>
          </Press>
        </Animated.View>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  tiles: { flexDirection: 'row', gap: 10 },
  tile: { flex: 1, alignItems: 'center', gap: 5, paddingHorizontal: 4 },
  mark: {
    width: 28,
    lineHeight: 28,
    borderRadius: 9,
    overflow: 'hidden',
    textAlign: 'center',
    color: NAVY,
    backgroundColor: alpha(NAVY, 0.12),
  },
  call: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  phone: { width: 46, height: 46, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  button: { paddingHorizontal: 14, borderRadius: 14, backgroundColor: GREEN },
});
