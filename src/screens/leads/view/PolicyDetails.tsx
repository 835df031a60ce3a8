import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { term } from '@/translations';
import { writeDay } from '@/utils/dates';

import { DownloadPolicy } from '../shared/DownloadPolicy';
import type { LeadViewProps } from '../shared/section';
import { motorSources } from '../shared/usePolicyDocument';
import { getVehicleVariant } from '../shared/vehicle';

type Props = Pick<LeadViewProps, 'Formvalue'> & {
  /** What the chip says, and its ground. */
  policyStatus: string;
  bgColor: string;
  setActiveView?: LeadViewProps['setActiveView'];
  onViewLeadDetails?: () => void;
};

/** The first letter in capitals; the rest is as people write their names. */
const upperFirst = (text?: string | null) => (text ? text.charAt(0).toUpperCase() + text.slice(1) : '—');

/** A motor policy that has been issued. */
export function PolicyDetails({ Formvalue, policyStatus, bgColor, setActiveView, onViewLeadDetails }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { Contact, Referrer, Insurance } = Formvalue;
  const motor = Insurance?.Motor;
  const policy = motor?.MotorPolicy;
  const showLead = onViewLeadDetails ?? (setActiveView && (() => setActiveView('LeadDetails')));
  const grey = { color: Colors.textGray400 };
  const strong = [Fonts.ssmall, Fonts.fw600, Fonts.textblue];

  const fact = (label: string, value: string | number | null | undefined, icon?: IconName) => (
    <View style={styles.fact}>
      <View style={styles.label}>
        {icon && <Ionicons name={icon} size={13} color={Colors.textGray400} />}
        <Text style={[Fonts.tiny, grey]}>{t(label)}</Text>
      </View>
      <Text style={strong}>{value ?? ''}</Text>
    </View>
  );

  return (
    <View style={[cardStyle, styles.card]}>
      <View style={styles.line}>
        <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue, styles.insurer]}>
          {policy?.Insurer}
        </Text>
        {/* White can be read on red alone. */}
        <Pill
          text={policyStatus}
          ink={bgColor === 'red' ? Colors.white : Colors.textGray800}
          ground={bgColor}
        />
      </View>
      <View style={styles.line}>
        {fact('Insured Name', upperFirst(Contact?.FullName))}
        {fact('Mobile No', Contact?.Mobile)}
      </View>
      <View style={styles.line}>
        {fact('Policy No', policy?.PolicyNum)}
        {fact('Insurance Type', t(term(motor?.Type)))}
      </View>
      <View style={styles.line}>
        {fact('Valid till', writeDay(policy?.PolicyExpiry), 'calendar-outline')}
        {fact('Referrer', Referrer?.FullName || upperFirst(Referrer?.UserName), 'person-outline')}
      </View>
      <View style={[styles.vehicle, { backgroundColor: Colors.shadowmediumblue }]}>
        <Text style={[Fonts.tiny, grey]}>{t('Vehicle Information')}</Text>
        <Text style={strong}>{getVehicleVariant(motor?.VehicleModel)}</Text>
        <Text style={strong}>{motor?.RegNo}</Text>
      </View>
      <View style={styles.line}>
        {fact('Own Damage', policy?.OdPremium)}
        {fact('Third Party', policy?.TpPremium)}
      </View>
      {policy && <DownloadPolicy sources={motorSources(policy)} />}
      {showLead && <WideButton text="View Lead Details" onClick={showLead} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  insurer: { flex: 1 },
  fact: { flex: 1, gap: 2 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  vehicle: { borderRadius: 12, padding: 12, gap: 2 },
});
