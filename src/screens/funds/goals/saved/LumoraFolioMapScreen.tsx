import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Loaded } from '@/components/ui/Loaded';
import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { Pill } from '@/components/ui/Pill';
import { SmallButton } from '@/components/ui/SmallButton';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useNoteDecision } from '@/entries/useTyped';
import { useCorrection } from '@/hooks/useCorrection';
import { useNav } from '@/hooks/useNav';
import { isKnown, together, useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';
import { joined } from '@/utils/string';

import { DASH } from '../../shared/figures';
import { layout } from '../../shared/layout';
import {
  LUMORA_CUSTOMER_FOLIOS,
  LUMORA_FOLIO_MAPS,
  LUMORA_MAPPED_FOLIOS,
  MY_LUMORAS,
  newestFirst,
  SAVE_LUMORA_MAPS,
  type Lumora,
} from '../documents';
import { rupees, wholePercent } from '../figures';
import { goalStyles } from '../goalStyles';
import { FolioLine, FolioPicker } from './FolioPicker';
import {
  automaticPass,
  fundName,
  fundsOf,
  isTaken,
  mappingOf,
  withChoices,
  type Choices,
  type Folio,
  type Row,
} from './mapping';

export default function LumoraFolioMapScreen({ route }: ScreenProps<'LumoraFolioMap'>) {
  const { t } = useTranslation();
  const { goalId, lumora } = route.params;
  // A goal that was saved a moment ago is missing from a list that was read before.
  const goals = useRead(MY_LUMORAS, newestFirst, { skip: !!lumora, fetchPolicy: 'no-cache' });
  const goal = lumora ?? goals.rows.find(({ Id }) => Id === goalId);
  return (
    <Page fixed title="Map to Folios">
      {goal && fundsOf(goal).length ? (
        <Mappings goal={goal} />
      ) : (
        <Loaded read={goals}>
          <EmptyState message={t(goal ? 'This goal has no funds' : 'This goal was not found')} />
        </Loaded>
      )}
    </Page>
  );
}

const linksOf = (rows: Row[]) => joined(' ', ...rows.map(({ folio }) => folio?.FolioNo || 'none'));

function Mappings({ goal }: { goal: Lumora }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  // Never from the cache, and all three or nothing: saving overwrites whatever the rows were not made from.
  const [GoalId, options] = [goal.Id, { fetchPolicy: 'no-cache', forSave: true } as const];
  const live = useRead(LUMORA_CUSTOMER_FOLIOS, { GoalId }, options);
  const saved = useRead(LUMORA_FOLIO_MAPS, { GoalId }, options);
  const taken = useRead(LUMORA_MAPPED_FOLIOS, { GoalId }, options);
  const holdings = together(live, saved, taken);
  const folios = live.answer ?? [];
  const mapped = taken.answer ?? [];
  const funds = fundsOf(goal);
  // All else follows what is stored. The choices come back with the app as long as the goal has the same funds.
  const [{ chosen }, setEntries] = useKept<{ chosen: Choices; schemes: unknown }>(() => ({
    chosen: {},
    schemes: funds.map(({ MfuScheme }) => MfuScheme?.Id),
  }));
  const [picking, setPicking] = useState(0);
  const [pickerOpen, setPickerOpen] = useState(false);
  const ready = isKnown(holdings);
  const proposed = ready ? automaticPass(funds, folios, saved.rows, mapped) : [];
  const rows = withChoices(proposed, chosen, folios, mapped);
  const [save, saving] = useCorrection(SAVE_LUMORA_MAPS, {
    forms: [],
    readAgain: () => Promise.all([saved.readAgain(), taken.readAgain()]),
    variables: () => ({ Input: { GoalId, Mappings: rows.map(mappingOf) } }),
    repeat: true,
  });
  useNoteDecision(linksOf(saving ? proposed : rows), linksOf(proposed));

  const link = (index: number, folio?: Folio) => {
    setEntries((held) => ({ ...held, chosen: { ...held.chosen, [index]: { folio } } }));
    setPickerOpen(false);
  };
  const pickFor = (index: number) => {
    setPicking(index);
    setPickerOpen(true);
  };
  const submit = async () => {
    const outcome = await save();
    if (outcome.ok) {
      showMessage({ type: 'success', message: t('Mappings saved') });
      nav.goBack();
      // Without an answer the user has been told that they may be saved.
    } else if (!outcome.unanswered) showMessage({ type: 'danger', message: t('Could not save mappings') });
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
            <Text style={[Fonts.small, Fonts.bold, Fonts.textblue]}>
              {t(goal.Title || goal.Reason || '')}
            </Text>
            <Text style={[Fonts.ltiny, Fonts.textnumber]}>
              {joined(' · ', goal.CustomerName, `${t('Basket')}: ${t(term(goal.ChosenBasketName)) || DASH}`)}
            </Text>
            {ready && (
              <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.link]}>
                {t('{{done}}/{{funds}} funds mapped · {{folios}} live folios found', counts)}
              </Text>
            )}
          </View>
          {ready && !folios.length && (
            <Notice tone="warning">
              {t(
                'No realized folios found for this customer (matched by PAN / mobile). They may not be a registered investor yet.',
              )}
            </Notice>
          )}
        </Card>
        <Loaded block read={holdings} />
        {rows.map((row, at) => (
          // oxlint-disable-next-line react/no-array-index-key -- a basket may hold one scheme twice
          <FundCard key={at} row={row} onPick={() => pickFor(at)} onUnlink={() => link(at)} />
        ))}
      </ScrollView>
      <ScreenFoot bar>
        <WideButton
          text={saving ? 'Saving…' : 'Save Mappings'}
          disabled={!ready || saving}
          onClick={submit}
        />
      </ScreenFoot>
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
    <Card role="group" accessibilityLabel={fundName(fund)}>
      <View style={goalStyles.spread}>
        <View style={layout.fill}>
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
            <Text style={[Fonts.ltiny, Fonts.fw600, layout.fill, { color: Colors.darkOrange }]}>
              {t('Unfulfilled — not held')}
            </Text>
            <SmallButton entry text="Map folio" ground={Colors.white} onPress={onPick} />
          </>
        )}
        {auto ? <Pill text={t('AUTO')} ink={Colors.gain} /> : null}
      </View>
      {folio && (
        <View style={goalStyles.grid}>
          <SmallButton entry quiet icon="swap-horizontal" text="Change" onPress={onPick} />
          <SmallButton
            entry
            quiet
            icon="unlink-outline"
            text="Unlink"
            color={Colors.error}
            onPress={onUnlink}
          />
        </View>
      )}
    </Card>
  );
}
