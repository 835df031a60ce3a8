import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';

import { FormScroll } from '@/components/forms/FormScroll';
import { Card } from '@/components/ui/Card';
import { Chips } from '@/components/ui/Chips';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { amountOf } from '@/utils/amounts';
import { showMessage } from '@/utils/flash';

import { getFreq, getSysDatesOptions, thresholdTypeMap } from '../../shared/codes';
import { layout } from '../../shared/layout';
import { THRESHOLD } from '../../shared/orders/documents';
import { useWorded } from '../../shared/useWorded';
import { useClient } from '../client/useClient';
import { PlanSelect } from '../fields/Select';
import { limitsOf } from '../queries';
import { complaintAbout, firstDraft, isReady, kinds, reviewOf, type Draft, type Kind } from './draft';
import { PayoutFields, PlanDates, SizeFields, SourceFields } from './HoldingFields';
import { PositionCard, usePosition } from './PositionCard';

/** The form of a redemption, an SWP, a switch or an STP. It only builds the order: the confirmation places it. */
export function HoldingOrder({ kind }: { kind: Kind }) {
  const { t } = useTranslation();
  const worded = useWorded();
  const nav = useNav();
  const { moves, repeats, title, icon } = kinds[kind];
  const [typed, setTyped] = useKept(() => firstDraft(kind));
  const set = (change: Partial<Draft>) => setTyped((now) => ({ ...now, ...change }));
  const { can, pan, loading, section } = useClient(() => setTyped(firstDraft(kind)));
  const { house, source, target } = typed;
  const position = usePosition(source);

  const FundCode = house?.MfAmc?.MfuAmc;
  const SchemeCode = source?.MfuScheme?.SchemeCode;
  const limits = useRead(
    THRESHOLD,
    limitsOf({ FundCode, SchemeCode }, `TxnType,=,${thresholdTypeMap[kind]}`),
    { skip: !repeats || !FundCode || !SchemeCode },
  );
  const daysAt = (frequency: string) => getSysDatesOptions(limits.data, frequency)[0];
  const dayAt = (frequency: string) => daysAt(frequency).find(({ value }) => value === typed.day)?.value;
  // Another scheme may not offer the day either.
  const draft = { ...typed, day: dayAt(typed.frequency) };
  const part = { kind, draft, set };

  const review = () => {
    const complaint = complaintAbout(kind, draft);
    if (complaint) showMessage({ type: 'warning', message: t(complaint) });
    else if (can) nav.navigate('MfTxnConfirm', reviewOf(kind, draft, can, amountOf(position.line?.CumUnits)));
  };

  const bar = (
    <ScreenFoot bar>
      <WideButton text={`Review ${kind}`} disabled={!can || !isReady(kind, draft)} onClick={review} />
    </ScreenFoot>
  );
  return (
    <Page fixed title={`${kind} · Transact`}>
      {loading ? (
        <Spinner />
      ) : (
        <FormScroll contentContainerStyle={layout.page} footer={bar}>
          {section}
          {can && (
            <Card>
              <SectionHeader
                iconSet={MaterialCommunityIcons}
                icon={moves ? 'bank-transfer-out' : 'format-list-bulleted-square'}
                title={t(moves ? 'Switch From' : 'Scheme to Transact From')}
              />
              <SourceFields {...part} pan={pan} />
              {source && <PositionCard position={position} />}
            </Card>
          )}
          {can && moves && source && (
            <Card>
              <SectionHeader
                iconSet={MaterialCommunityIcons}
                icon="bank-transfer-in"
                title={t('Switch Into')}
              />
              <PlanSelect
                FundCode={FundCode}
                label="Target Scheme"
                title="Select Target Scheme"
                value={target}
                onPick={(row) => set({ target: row })}
              />
            </Card>
          )}
          {can && source && (target || !moves) && (
            <Card>
              <SectionHeader iconSet={MaterialCommunityIcons} icon={icon} title={t(title)} />
              <SizeFields {...part} />
              {!moves && <PayoutFields {...part} MfCanId={can.Id} />}
              {repeats && (
                <Loaded block read={limits}>
                  <Chips
                    caption="Frequency"
                    options={worded(getFreq(limits.data))}
                    value={draft.frequency}
                    onChange={(frequency) => set({ frequency, day: dayAt(frequency) })}
                  />
                  <Chips
                    caption="Instalment Day"
                    options={worded(daysAt(draft.frequency))}
                    value={draft.day}
                    onChange={(day) => set({ day })}
                  />
                  <PlanDates {...part} />
                </Loaded>
              )}
            </Card>
          )}
        </FormScroll>
      )}
    </Page>
  );
}
