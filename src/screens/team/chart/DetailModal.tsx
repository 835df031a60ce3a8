import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { Spinner } from '@/components/ui/Spinner';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { diagonal, palette } from '@/theme/palette';
import { term } from '@/translations';
import { joined } from '@/utils/string';

import { MemberAvatar, nameOf, titleOf } from './Avatar';
import { MY_DESCENDANT, type Member } from './documents';
import { getRoleColor } from './roleColors';

const sexes: Record<string, string> = { M: 'Male', F: 'Female' };
const passed = { color: palette.emerald800, backgroundColor: palette.emerald100 };
const open = { color: palette.red800, backgroundColor: palette.red100 };

type Props = { member?: Member; onClose: () => void };

/** A person's contact data and the state of their papers. Closed without a `member`. */
export function DetailModal({ member, onClose }: Props) {
  return (
    <Sheet open={Boolean(member)} setOpen={onClose} label={member ? nameOf(member) : ''}>
      {member && <Details key={member.UserId} initial={member} onClose={onClose} />}
    </Sheet>
  );
}

function Details({ initial, onClose }: { initial: Member; onClose: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { height } = useWindowDimensions();
  const read = useRead(MY_DESCENDANT, { Id: initial.UserId }, { fetchPolicy: 'no-cache', silent: true });
  const fetched = read.answer?.User;
  const known = Object.entries(fetched ?? {}).filter(([, value]) => value);
  const member: Member = { ...initial, User: { ...initial.User, ...Object.fromEntries(known) } };
  const { Email, Mobile, Status, PosId, Profile } = member.User ?? {};
  const { color, second } = getRoleColor(initial.User?.Role);

  const sex = sexes[Profile?.Sex ?? ''];
  const Address = joined(', ', Profile?.Address, Profile?.District, Profile?.State, Profile?.Pincode);
  const facts = Object.entries({
    Email,
    Mobile,
    Status: t(term(Status)),
    Gender: sex && t(sex),
    Address,
  }).filter(([, value]) => value);
  const { PanStatus: PAN, AadhaarStatus: Aadhaar, BankStatus: Bank } = fetched?.Kyc ?? {};
  const papers = Object.entries({ PAN, Aadhaar, Bank }).filter(([, state]) => state);
  const caption = [Fonts.microB, Fonts.fw600, Fonts.uppercase, Fonts.shadowblue];

  return (
    <View style={[styles.sheet, { maxHeight: 0.85 * height - 50 }]}>
      <LinearGradient colors={[color, second]} {...diagonal} style={styles.head}>
        <View style={styles.ring}>
          <MemberAvatar member={member} size={52} />
        </View>
        <View style={styles.words}>
          <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.white]}>
            {nameOf(member)}
          </Text>
          <Text style={[Fonts.tiny, Fonts.white]}>{member.UserName}</Text>
          <View style={styles.badges}>
            {[t(term(titleOf(member))), ...(PosId ? [`#${PosId}`] : [])].map((badge) => (
              <Text key={badge} style={[Fonts.micro, Fonts.fw600, styles.badge, styles.glass]}>
                {badge}
              </Text>
            ))}
          </View>
        </View>
        <Press label={t('Close')} onPress={onClose} style={styles.close}>
          <Ionicons name="close-circle" size={26} color={Colors.white} />
        </Press>
      </LinearGradient>
      <ScrollView contentContainerStyle={styles.facts}>
        {facts.map(([label, value]) => (
          <View key={label}>
            <Text style={caption}>{t(label)}</Text>
            <Text selectable style={[Fonts.ssmall, Fonts.textblue]}>
              {value}
            </Text>
          </View>
        ))}
        {read.state === 'loading' && <Spinner small color={color} style={styles.papers} />}
        {read.state === 'failed' && <Loaded block read={read} />}
        {papers.length > 0 && (
          <View style={styles.papers}>
            <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
              {t('KYC Status')}
            </Text>
            {papers.map(([label, state]) => (
              <View key={label} accessible style={styles.paper}>
                <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t(label)}</Text>
                <Text
                  style={[
                    Fonts.microB,
                    Fonts.fw600,
                    styles.badge,
                    state === 'APPROVED' || state === 'VERIFIED' ? passed : open,
                  ]}
                >
                  {t(`${state} (paper)`, { defaultValue: state })}
                </Text>
              </View>
            ))}
          </View>
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingHorizontal: 12, paddingBottom: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, borderRadius: 18 },
  ring: { borderWidth: 2, borderRadius: 28, borderColor: 'rgba(255, 255, 255, 0.7)' },
  words: { flex: 1 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 6 },
  badge: { paddingHorizontal: 10, paddingVertical: 3, borderRadius: 10, overflow: 'hidden' },
  glass: { backgroundColor: palette.glass },
  close: { alignSelf: 'flex-start', alignItems: 'center', margin: -10 },
  facts: { gap: 10, paddingHorizontal: 8, paddingTop: 14 },
  // The spinner holds the place, so that the sheet does not jump when the answer comes.
  papers: { minHeight: 104, gap: 6 },
  paper: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
