import { StyleSheet, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useNav } from '@/hooks/useNav';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useRead, type Reading } from '@/hooks/useRead';
import { MYMFAUM } from '@/screens/funds/shared/folios/documents';
import { useTheme } from '@/theme';
import { alpha, GREEN, Icon, INK, NAVY, ORANGE } from '@/theme/workspace';
import { amountOf } from '@/utils/amounts';
import { toDateStr } from '@/utils/dates';
import { isIdNull } from '@/utils/string';

import { Chip } from '../shared/Chip';
import { GREENS } from '../shared/Gradient';
import { ProgressBar } from '../shared/ProgressBar';
import { SLATE } from '../shared/styles';
import { money, progressOf, rateOf, type contactOf } from './customer';
import { CUSTOMER_LUMORAS_QUERY, type Detail, type Goal } from './documents';
import { ProductCard, ruled } from './ProductCard';

type Props = { customerId: string; contact: ReturnType<typeof contactOf> };
type Investor = NonNullable<Detail['MfUser']>;

const [, DEEP_GREEN] = GREENS;

/** A customer's funds and goals. */
export function GrowCard({ investor, ...customer }: Props & { investor?: Investor }) {
  return (
    <ProductCard
      title="Lumora Grow"
      subtitle={investor ? 'Investment account' : 'Goals & folio mapping'}
      icon="trending-up"
      colors={GREENS}
    >
      {investor && <Account {...customer} investor={investor} />}
      <Goals {...customer} />
    </ProductCard>
  );
}

function Account({ customerId, contact, investor: { Id, FullName, Pan } }: Props & { investor: Investor }) {
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const search = { SearchType: 'user', Search: Id, UserId: customerId, Date: toDateStr() };
  const Input = { ...search, LiveFoliosOnly: true, IncludeXirr: true };
  const assets = useRead(MYMFAUM, { Input }, { skip: isIdNull(Id) });
  const total = assets.answer?.MyMfTxnsOutput?.Total;

  const openMfDashboard = () => {
    if (isIdNull(Id)) return;
    nav.navigate('MfContent', {
      option: 'aum',
      activeButton: 'liveFolios',
      selectedDate: new Date().toISOString(),
      selectedFolio: { ...search, Type: 'liveFolios', Hierarchy: null, Label: FullName || contact.FullName },
    });
  };
  const colorOf = (change: unknown) => (amountOf(change) < 0 ? Colors.error : DEEP_GREEN);

  return (
    <View style={styles.account}>
      <View style={styles.row}>
        <View style={styles.fill}>
          <Text style={[Fonts.ltiny, Fonts.fw600, { color: INK }]}>{FullName || '—'}</Text>
          {Pan ? <Text style={[Fonts.tiny, { color: SLATE }]}>PAN: {Pan}</Text> : null}
        </View>
        <Press label="View Folios" onPress={openMfDashboard}>
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.white, styles.folios]}>View Folios</Text>
        </Press>
      </View>
      <Waiting {...assets} />
      {total && (
        <View style={styles.stats}>
          <MfStat label="AUM" value={money(total.CurValue)} color={INK} />
          <MfStat label="Invested" value={money(total.NetInv)} color={INK} />
          <MfStat label="Profit" value={money(total.Profit)} color={colorOf(total.Profit)} />
          <MfStat label="XIRR" value={rateOf(total.Xirr)} color={colorOf(total.Xirr)} />
        </View>
      )}
    </View>
  );
}

function MfStat({ label, value, color }: { label: string; value: string; color: string }) {
  const { Fonts } = useTheme();
  return (
    <View accessible aria-label={`${label}, ${value}`} style={styles.stat}>
      <Text style={[Fonts.microB, Fonts.fw600, Fonts.uppercase, { color: SLATE }]}>{label}</Text>
      <Text numberOfLines={1} adjustsFontSizeToFit style={[Fonts.small, Fonts.fw700, { color }]}>
        {value}
      </Text>
    </View>
  );
}

function Goals({ customerId, contact }: Props) {
  const { Fonts } = useTheme();
  const nav = useNav();
  const goals = useRead(CUSTOMER_LUMORAS_QUERY, { CustomerUserId: customerId }, { skip: !customerId });
  useOnReturn(goals.reload);

  const openLumoras = () =>
    nav.navigate('MyLumoras', {
      contactId: contact.Id,
      customerName: contact.FullName,
      customerMobile: contact.Mobile,
      customerPan: contact.Pan,
    });
  const offer = goals.state === 'empty' ? 'New Lumora' : 'Manage';

  return (
    <>
      <Press label={`Lumoras, ${offer}`} onPress={openLumoras} style={[ruled, styles.row]}>
        <Icon name="target" color={DEEP_GREEN} />
        <Text style={[Fonts.ltiny, Fonts.fw700, styles.fill, { color: INK }]}>Lumoras</Text>
        <Text style={[Fonts.tiny, Fonts.fw600, { color: DEEP_GREEN }]}>{offer}</Text>
        <Icon name="chevron-right" size={14} color={DEEP_GREEN} />
      </Press>
      <Waiting {...goals} />
      {goals.rows.map((goal) => (
        <GoalRow key={goal.Id} goal={goal} />
      ))}
    </>
  );
}

function GoalRow({ goal }: { goal: Goal }) {
  const { Fonts } = useTheme();
  const nav = useNav();
  const { name, percent, needsMapping, amounts, funds } = progressOf(goal);
  const color = percent === 100 ? GREEN : NAVY;
  return (
    <Press
      label={`${name}, ${amounts}, ${funds}`}
      onPress={() => nav.navigate('LumoraFolioMap', { goalId: goal.Id })}
      style={[ruled, styles.goal]}
    >
      <View style={styles.row}>
        <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.fw600, styles.fill, { color: INK }]}>
          {name}
        </Text>
        {needsMapping ? (
          <Chip icon="git-merge" text="Map funds" color={ORANGE} />
        ) : (
          <Text style={[Fonts.ltiny, Fonts.fw700, { color }]}>{percent}%</Text>
        )}
      </View>
      <ProgressBar pct={percent} color={color} />
      <View style={styles.row}>
        <Text style={[Fonts.tiny, styles.fill, { color: SLATE }]}>{amounts}</Text>
        <Text style={[Fonts.tiny, { color: SLATE }]}>{funds}</Text>
      </View>
    </Press>
  );
}

/** In the place of a part that is on its way, or that failed. */
function Waiting({ state, reload }: Reading) {
  if (state === 'loading') return <Spinner small color={GREEN} style={styles.spinner} />;
  return state === 'failed' ? <LoadError block onRetry={reload} /> : null;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  account: { gap: 8, paddingTop: 10, paddingBottom: 14 },
  folios: {
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: DEEP_GREEN,
  },
  stats: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  stat: {
    flexGrow: 1,
    flexBasis: '45%',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 14,
    backgroundColor: alpha(GREEN, 0.08),
  },
  goal: { gap: 6, paddingVertical: 10 },
  spinner: { paddingVertical: 16 },
});
