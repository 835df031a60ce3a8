import { useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { Fragment, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { chosenGround } from '@/components/forms/fields/fieldStyles';
import { Card } from '@/components/ui/Card';
import { LoadError } from '@/components/ui/LoadError';
import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { FootButton } from '@/components/ui/WideButton';
import { useKept, whereabouts } from '@/entries/useKept';
import { useNav } from '@/hooks/useNav';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import type { MaterialIconName } from '@/theme/icons';
import { useMe } from '@/utils/me';
import type { Routes, ScreenProps } from '@/utils/navigation';

import { InsurerLogo } from '../../shared/InsurerLogo';
import { layout } from '../../shared/layout';
import { withFigures } from '../../shared/withFigures';
import { Choice } from '../Choice';
import { HEALTHQUOTES, UPDATEMYHEALTH, type HealthQuote } from '../documents';
import Health from '../section/Health';
import { MembersWizard } from '../section/MembersWizard';
import { useHealth } from '../useHealth';
import { BillLine } from './BillLine';
import { formatSumInsured, formPeriodList, pricesStoredTerm, wholeRupees } from './figures';

const addOns = ['All', 'Super Topup', 'Cancer'];

/** One product for a lead, to be tuned before the proposal; or in its place the lead's members. */
export default function HealthProductDetail({ route: { params } }: ScreenProps<'HealthProducts'>) {
  const Me = useMe();
  const [{ editing }, show] = useKept(() => ({ editing: false }), whereabouts);
  if (!editing) return <ProductPage {...params} onEdit={() => show({ editing: true })} />;
  if (params.lead) return <Health lead={params.lead} Me={Me} step />;
  return <MembersAlone Id={params.Id} close={() => show({ editing: false })} />;
}

function MembersAlone({ Id, close }: { Id: string; close: () => void }) {
  return <MembersWizard read={useHealth(Id)} close={close} />;
}

function ProductPage({ Id, Insurer, Product, onEdit }: Routes['HealthProducts'] & { onEdit: () => void }) {
  const { t } = useTranslation();
  const nav = useNav();
  // Not `useRead`: the price of the cover before must not stay when the new one cannot be had.
  const { data, loading, error, refetch } = useQuery(HEALTHQUOTES, {
    variables: { Input: { Id, Insurer, ProductName: Product, MultiTenure: true } },
    // An earlier answer may be the price of another cover.
    fetchPolicy: 'network-only',
  });
  const [update] = useSave(UPDATEMYHEALTH, { ownWord: true });
  /** A change that is being stored and priced. */
  const [wished, setWished] = useState<{ CoverAmount?: number; Term?: number }>();
  const [{ term, addOn }, pick] = useKept<{ term?: number; addOn?: string }>(() => ({ addOn: addOns[0] }));

  const reload = async () => {
    await refetch().catch(() => undefined);
    pick({ addOn });
  };
  useOnReturn(reload);

  const { HealthQuotes: quotes, Resp, ProductWiseSumInsured } = withFigures(data?.HealthQuotes) ?? {};
  const first = quotes?.[0];
  if (error || !first) {
    const reason = Resp?.join('\n') || 'No quotes available for {{insurer}}';
    return (
      <Page>
        {loading ? (
          <Spinner />
        ) : error ? (
          <LoadError block onRetry={reload} />
        ) : (
          <Notice tone="warning">{t(reason, { insurer: Insurer })}</Notice>
        )}
      </Page>
    );
  }

  const periods = first.TermPremiums?.length
    ? first.TermPremiums
    : formPeriodList(first.Duration, first.NetPremium, Insurer);
  const stored = { Term: first.Duration ?? 1, NetPremium: first.NetPremium };
  const chosen = periods.find(({ Term }) => Term === term) ?? stored;
  const covers = [...(ProductWiseSumInsured ?? [])]
    .sort((a, b) => a - b)
    .map((value) => ({ value, label: formatSumInsured(value, t) }));
  const premium = `₹ ${wholeRupees(chosen.NetPremium)}`;
  const busy = Boolean(wished);

  const change = async (part: typeof wished) => {
    setWished(part);
    if ((await update({ Input: { ...part, Id } })).ok) await reload();
    setWished(undefined);
  };
  const proceed = async () => {
    if ((await update({ Input: { Term: chosen.Term, Id } })).ok)
      nav.navigate('HealthProposal', { Id, Insurer, Product });
  };

  return (
    <Page foot={<FootButton text="Proceed to Proposal" disabled={busy} onClick={proceed} />}>
      {quotes?.map((quote) => (
        <Fragment key={`${quote.ProductName} ${quote.CoverType}`}>
          <Plan quote={quote} insurer={Insurer} />
          <Block
            icon="shield-check-outline"
            title="Cover Amount"
            hint="Medical Treatments are getting costlier every year. Higher the cover better it is."
          >
            <Choice
              label="Cover Amount"
              options={covers}
              value={wished?.CoverAmount ?? quote.SumInsured}
              locked={busy}
              onChange={(CoverAmount) => change({ CoverAmount })}
            />
          </Block>
          <Block
            icon="timer-outline"
            title="Policy Period"
            hint="Choosing a multi year plan saves your money and the trouble of remembering yearly renewals"
          >
            <View role="radiogroup" accessibilityLabel={t('Policy Period')} style={styles.boxes}>
              {periods.map((period) => (
                <Box
                  key={period.Term}
                  title={t('{{term}} Year', { term: period.Term })}
                  detail={period.NetPremium ? `₹ ${period.NetPremium}` : undefined}
                  chosen={period.Term === chosen.Term}
                  disabled={busy}
                  onPress={() =>
                    pricesStoredTerm(Insurer)
                      ? change({ Term: period.Term })
                      : pick({ addOn, term: period.Term })
                  }
                />
              ))}
            </View>
          </Block>
          <Block
            icon="puzzle-outline"
            title="Recommended Add-Ons"
            hint="Add-Ons are a smart way to enhance your cover at a fraction of cost"
          >
            <View role="radiogroup" accessibilityLabel={t('Recommended Add-Ons')} style={styles.boxes}>
              {addOns.map((name) => (
                <Box
                  key={name}
                  title={t(name)}
                  chosen={name === addOn}
                  onPress={() => pick({ term, addOn: name })}
                />
              ))}
            </View>
          </Block>
          <Block
            icon="account-group-outline"
            title="Members Covered"
            hint={quote.Members?.map(({ Relation, Age }) => `${t(Relation ?? '')} (${Age ?? '-'})`).join(
              ', ',
            )}
            onEdit={onEdit}
          />
          <Card title={t('Summary')}>
            <BillLine label={t('Base Plan')} value={premium} />
            <BillLine label={t('Cover Amount')} value={formatSumInsured(quote.SumInsured, t)} />
            <BillLine label={t('Policy Period')} value={t('{{term}} year(s)', { term: chosen.Term })} />
            <BillLine label={t('Total premium')} value={premium} total />
          </Card>
        </Fragment>
      ))}
    </Page>
  );
}

function Plan({ quote, insurer }: { quote: HealthQuote; insurer: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Card>
      <View style={layout.row}>
        <InsurerLogo name={insurer} width={100} height={40} />
        <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, layout.fill]}>
          {quote.CoverType}
        </Text>
      </View>
      <Text style={[Fonts.tiny, Fonts.textnumber]}>
        {t('See all features')} <Ionicons name="arrow-forward" size={12} color={Colors.darkshadow} /> |{' '}
        <MaterialCommunityIcons name="hospital-building" size={14} color={Colors.primary} />{' '}
        {t('{{number}} Cashless Hospitals', { number: quote.CashlessHosp ?? 0 })}
      </Text>
    </Card>
  );
}

type BlockProps = {
  icon: MaterialIconName;
  title: string;
  hint?: string;
  onEdit?: () => void;
  children?: ReactNode;
};

function Block({ icon, title, hint, onEdit, children }: BlockProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Card>
      <View style={layout.row}>
        <MaterialCommunityIcons name={icon} size={22} color={Colors.primary} />
        <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, layout.fill]}>
          {t(title)}
        </Text>
        {onEdit && (
          <Press label={t('Edit members')} onPress={onEdit} style={styles.pencil}>
            <Ionicons name="pencil" size={18} color={Colors.altprimary} />
          </Press>
        )}
      </View>
      {hint ? <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t(hint)}</Text> : null}
      {children}
    </Card>
  );
}

type BoxProps = {
  title: string;
  detail?: string;
  chosen: boolean;
  disabled?: boolean;
  onPress: () => unknown;
};

function Box({ title, detail, chosen, ...press }: BoxProps) {
  const { Colors, Fonts } = useTheme();
  const ink = [Fonts.center, chosen ? { color: Colors.gain } : Fonts.textblue];
  return (
    <Press
      {...press}
      role="radio"
      label={detail ? `${title}, ${detail}` : title}
      checked={chosen}
      style={[
        styles.box,
        chosen
          ? { borderColor: Colors.secondary, backgroundColor: chosenGround }
          : { borderColor: Colors.mediumblue },
      ]}
    >
      <Text style={[Fonts.ltiny, Fonts.fw500, ink]}>{title}</Text>
      {detail ? <Text style={[Fonts.ssmall, Fonts.fw600, ink]}>{detail}</Text> : null}
    </Press>
  );
}

const styles = StyleSheet.create({
  boxes: { flexDirection: 'row', gap: 8 },
  box: { flex: 1, paddingHorizontal: 4, paddingVertical: 8, borderWidth: 1, borderRadius: 12 },
  pencil: { alignItems: 'center', margin: -10 },
});
