import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { Pill } from '@/components/ui/Pill';
import { failureOf } from '@/graphql/failure';
import { useHoldScreen } from '@/hooks/useHoldScreen';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';

import { ActionBar, Card, layout, Notice } from '../../shared/blocks';
import { FundPage } from '../../shared/cards';
import { DASH } from '../../shared/figures';
import {
  LUMORA_CUSTOMER_FOLIOS,
  LUMORA_FOLIO_MAPS,
  LUMORA_MAPPED_FOLIOS,
  MY_LUMORAS,
  SAVE_LUMORA_MAPS,
  type Lumora,
} from '../documents';
import { dotted, rupees, wholePercent } from '../figures';
import { CTA, goalStyles } from '../parts';
import { FolioLine, FolioPicker } from './FolioPicker';
import { automaticPass, fundName, fundsOf, isTaken, mappingOf, type Folio, type Row } from './mapping';

export default function LumoraFolioMapScreen({ route }: ScreenProps<'LumoraFolioMap'>) {
  const { t } = useTranslation();
  const { goalId, lumora } = route.params;
  const { data, loading, error, refetch } = useQuery(MY_LUMORAS, {
    variables: { Filters: {} },
    skip: !!lumora,
    notifyOnNetworkStatusChange: true,
  });
  const goal = lumora ?? data?.MyMfGoalPlans?.MfGoalPlans?.find(({ Id }) => Id === goalId);
  useHoldScreen();
  return (
    <FundPage title="Map to Folios">
      {goal && fundsOf(goal).length ? (
        <Mappings goal={goal} />
      ) : goal ? (
        <EmptyState message={t('This goal has no funds')} />
      ) : loading ? (
        <ActivityInd />
      ) : failureOf(error) ? (
        <LoadError onRetry={() => refetch().catch(() => undefined)} />
      ) : (
        <EmptyState message={t('This goal was not found')} />
      )}
    </FundPage>
  );
}

/** Never from the cache, and all three or nothing: saving overwrites whatever the rows were not made from. */
function useHoldings(GoalId: string) {
  const options = {
    variables: { GoalId },
    fetchPolicy: 'no-cache',
    notifyOnNetworkStatusChange: true,
  } as const;
  const folios = useQuery(LUMORA_CUSTOMER_FOLIOS, options);
  const saved = useQuery(LUMORA_FOLIO_MAPS, options);
  const mapped = useQuery(LUMORA_MAPPED_FOLIOS, options);
  const queries = [folios, saved, mapped];
  const failed = queries.filter(({ error }) => failureOf(error));
  return {
    folios: folios.data?.MfGoalCustomerFolios ?? [],
    saved: saved.data?.MfGoalFolioMaps?.MfGoalFolioMaps ?? [],
    mapped: mapped.data?.MfGoalMappedFolios ?? [],
    loading: queries.some(({ loading }) => loading),
    failed: failed.length > 0,
    retry: () => Promise.allSettled(failed.map(({ refetch }) => refetch())),
  };
}

function Mappings({ goal }: { goal: Lumora }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const { folios, saved, mapped, loading, failed, retry } = useHoldings(goal.Id);
  const [save, saving] = useSave(SAVE_LUMORA_MAPS, { repeat: true });
  const [changed, setChanged] = useState<Row[]>();
  const [picking, setPicking] = useState(0);
  const [pickerOpen, setPickerOpen] = useState(false);
  const funds = fundsOf(goal);
  const ready = !loading && !failed;
  const rows = changed ?? (ready ? automaticPass(funds, folios, saved, mapped) : []);

  const link = (index: number, folio?: Folio) => {
    setChanged(rows.map((row, at) => (at === index ? { fund: row.fund, folio } : row)));
    setPickerOpen(false);
  };
  const pickFor = (index: number) => {
    setPicking(index);
    setPickerOpen(true);
  };
  const submit = async () => {
    const { ok } = await save({ Input: { GoalId: goal.Id, Mappings: rows.map(mappingOf) } });
    showMessage({
      type: ok ? 'success' : 'danger',
      message: t(ok ? 'Mappings saved' : 'Could not save mappings'),
    });
    if (ok) nav.goBack();
  };

  const counts = {
    done: rows.filter(({ folio }) => folio).length,
    funds: funds.length,
    folios: folios.length,
  };
  return (
    <>
      <ScrollView contentContainerStyle={layout.page}>
        <Card>
          <View>
            <Text style={[Fonts.small, Fonts.bold, Fonts.textblue]}>{goal.Title || goal.Reason}</Text>
            <Text style={[Fonts.ltiny, Fonts.textnumber]}>
              {dotted(goal.CustomerName, `${t('Basket')}: ${t(term(goal.ChosenBasketName)) || DASH}`)}
            </Text>
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>
              {t('{{done}}/{{funds}} funds mapped · {{folios}} live folios found', counts)}
            </Text>
          </View>
          {ready && !folios.length && (
            <Notice>
              {t(
                'No realized folios found for this customer (matched by PAN / mobile). They may not be a registered investor yet.',
              )}
            </Notice>
          )}
        </Card>
        {loading ? (
          <View style={goalStyles.waiting}>
            <ActivityInd />
          </View>
        ) : (
          failed && <LoadError block onRetry={retry} />
        )}
        {rows.map((row, at) => (
          // oxlint-disable-next-line react/no-array-index-key -- a basket may hold one scheme twice
          <FundCard key={at} row={row} onPick={() => pickFor(at)} onUnlink={() => link(at)} />
        ))}
      </ScrollView>
      <ActionBar>
        <CTA label={saving ? 'Saving…' : 'Save Mappings'} disabled={!ready || saving} onPress={submit} />
      </ActionBar>
      <FolioPicker
        open={pickerOpen}
        setOpen={setPickerOpen}
        folios={folios}
        isTaken={(folio) =>
          isTaken(
            folio,
            rows.filter((_row, at) => at !== picking),
            mapped,
          )
        }
        onPick={(folio) => link(picking, folio)}
      />
    </>
  );
}

function FundCard({
  row: { fund, folio, auto },
  onPick,
  onUnlink,
}: {
  row: Row;
  onPick: () => void;
  onUnlink: () => void;
}) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View role="group" accessibilityLabel={fundName(fund)}>
      <Card>
        <View style={goalStyles.spread}>
          <View style={goalStyles.fill}>
            <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
              {fundName(fund)}
            </Text>
            <Text style={[Fonts.tiny, Fonts.textnumber]}>{`${t('Plan')} ${rupees(fund.Amount)}`}</Text>
          </View>
          <Pill text={wholePercent(fund.WeightPct)} ink={Colors.altprimary} />
        </View>
        <View
          style={[
            goalStyles.inset,
            goalStyles.spread,
            { backgroundColor: folio ? Colors.secLight : Colors.mediumorange },
          ]}
        >
          {folio ? (
            <FolioLine folio={folio} />
          ) : (
            <>
              <Text style={[Fonts.ltiny, Fonts.fw600, goalStyles.fill, { color: Colors.darkOrange }]}>
                {t('Unfulfilled — not held')}
              </Text>
              <CTA quiet label="Map folio" onPress={onPick} />
            </>
          )}
          {auto ? <Pill text={t('AUTO')} ink={Colors.gain} /> : null}
        </View>
        {folio && (
          <View style={goalStyles.grid}>
            <CTA quiet icon="swap-horizontal" label="Change" onPress={onPick} />
            <CTA quiet icon="unlink-outline" label="Unlink" color={Colors.error} onPress={onUnlink} />
          </View>
        )}
      </Card>
    </View>
  );
}
