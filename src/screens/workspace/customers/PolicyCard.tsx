import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { InsurerLogo } from '@/screens/insurance/shared/InsurerLogo';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { Icon, INK, MUTED } from '@/theme/workspace';
import { writeDay } from '@/utils/dates';
import { isIdNull, joined } from '@/utils/string';

import { SLATE } from '../shared/styles';
import { money } from './customer';
import type { Policy } from './documents';
import { ProductCard, ruled } from './ProductCard';

export const POLICY_KINDS = [
  {
    field: 'MotorPolicies',
    view: 'MotorPolicyView',
    title: 'Lumora Care Motor',
    subtitle: 'Vehicle protection',
    icon: 'truck',
    colors: [palette.violet500, palette.violet700],
  },
  {
    field: 'HealthPolicies',
    view: 'HealthPolicyView',
    title: 'Lumora Care Health',
    subtitle: 'Medical coverage',
    icon: 'heart',
    colors: [palette.sky500, palette.sky700],
  },
  {
    field: 'LifePolicies',
    view: 'LifePolicyView',
    title: 'Lumora Care Life',
    subtitle: 'Life coverage',
    icon: 'shield',
    colors: ['#14b8a6', palette.teal700],
  },
] as const;

type Kind = (typeof POLICY_KINDS)[number];

export function PolicyCard({ kind, policies }: { kind: Kind; policies: readonly Policy[] }) {
  const { Fonts } = useTheme();
  const caption = [Fonts.microB, Fonts.fw600, Fonts.uppercase];
  const column = [caption, { color: SLATE }];
  return (
    <ProductCard
      {...kind}
      right={
        <View style={styles.count}>
          <Text style={[caption, Fonts.white]}>Policies</Text>
          <Text style={[Fonts.small, Fonts.fw700, Fonts.white]}>{policies.length}</Text>
        </View>
      }
    >
      <View aria-hidden style={[styles.row, styles.head]}>
        <Text style={[column, styles.insurer]}>Insurer</Text>
        <Text style={[column, styles.premium]}>Premium</Text>
        <Text style={[column, styles.expiry]}>Expiry</Text>
      </View>
      {policies.map((policy, index) => (
        <PolicyRow key={policy.Id || policy.PolicyNum || index} policy={policy} view={kind.view} />
      ))}
    </ProductCard>
  );
}

function PolicyRow({ policy, view }: { policy: Policy; view: Kind['view'] }) {
  const { Fonts } = useTheme();
  const nav = useNav();
  const { Id, Insurer, InsurerSlug, SubType, RegNo, VehicleModel } = policy;
  const [premium, expiry] = [money(policy.Premium), writeDay(policy.PolicyExpiry)];
  const vehicle = joined(' · ', RegNo, VehicleModel);
  const openPolicy = () => {
    if (!isIdNull(Id)) nav.navigate(view, { Id, InsurerSlug, ...(VehicleModel && { VehicleModel }) });
  };
  return (
    <Press
      label={joined(', ', Insurer, SubType, vehicle, `premium ${premium}`, `expiry ${expiry}`)}
      onPress={openPolicy}
      style={[ruled, styles.policy]}
    >
      <View style={styles.row}>
        <InsurerLogo name={InsurerSlug} width={40} height={40} standIn="umbrella-outline" />
        <View style={styles.insurer}>
          <Text numberOfLines={1} style={[Fonts.tiny, Fonts.fw600, { color: INK }]}>
            {Insurer || '—'}
          </Text>
          {SubType ? <Text style={[Fonts.microB, { color: SLATE }]}>{SubType}</Text> : null}
        </View>
        <Text style={[Fonts.tiny, Fonts.fw600, styles.premium, { color: INK }]}>{premium}</Text>
        <Text style={[Fonts.microB, styles.expiry, { color: SLATE }]}>{expiry}</Text>
        <Icon name="chevron-right" size={14} color={MUTED} style={styles.chevron} />
      </View>
      {vehicle ? <Text style={[Fonts.microB, styles.vehicle]}>{vehicle}</Text> : null}
    </Press>
  );
}

const styles = StyleSheet.create({
  count: { alignItems: 'flex-end' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  head: { paddingVertical: 8, paddingRight: 10 },
  policy: { paddingVertical: 10 },
  insurer: { flex: 1 },
  premium: { textAlign: 'right' },
  expiry: { width: 68, textAlign: 'right' },
  chevron: { marginHorizontal: -5 },
  vehicle: { marginLeft: 46, color: SLATE },
});
