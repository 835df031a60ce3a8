import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Dialog } from '@/components/ui/Dialog';
import { Loaded } from '@/components/ui/Loaded';
import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { SectionHeader } from '@/components/ui/SectionHeader';
import { SmallButton } from '@/components/ui/SmallButton';
import { Spinner } from '@/components/ui/Spinner';
import { WideButton } from '@/components/ui/WideButton';
import { useStayOffline } from '@/entries/useStayOffline';
import type { RowOf } from '@/graphql/builder';
import type { Condition } from '@/graphql/filters';
import type { ResultOf } from '@/graphql/tada';
import { together, useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { joined } from '@/utils/string';

import { DASH } from '../shared/figures';
import { layout } from '../shared/layout';
import { CANCELSCHEME, MYSCHEME } from '../shared/orders/documents';
import { SchemeLine } from '../shared/SchemeLine';
import { AMCS, GETMFUSCHEME_BASIC } from '../shared/schemes/documents';
import { useClient } from './client/useClient';
import { AmcOptionItem } from './fields/AmcOptionItem';
import { PlanSelect, Select } from './fields/Select';
import { planKey, where, type PlanRow } from './queries';

type House = RowOf<ResultOf<typeof AMCS>>;
type Lists = NonNullable<ResultOf<typeof MYSCHEME>['MySchemes']>;
type Registration = NonNullable<Lists['MfSip'] | Lists['MfStp']>[number];

/** By the code that both the list and the cancellation take. */
const kinds = {
  C: ['MfSip', 'SIP Registrations'],
  T: ['MfStp', 'STP Registrations'],
  W: ['MfSwp', 'SWP Registrations'],
} as const;
type Kind = keyof typeof kinds;

const reasons = { M001: 'Non availability of Funds', M002: 'Scheme not performing', M003: 'Service issue' };

/** Ends a client's running SIPs, STPs and SWPs. */
export default function Cancellation() {
  const { t } = useTranslation();
  useStayOffline();
  const [cancelling, setCancelling] = useState(false);
  const [house, setHouse] = useState<House>();
  const [scheme, setScheme] = useState<PlanRow>();
  const [applied, setApplied] = useState({ times: 0, narrowing: [] as Condition[] });
  const apply = (narrowing: Condition[]) => setApplied(({ times }) => ({ times: times + 1, narrowing }));
  const { can, loading, section } = useClient(() => apply([]));

  const applyFilter = () =>
    apply([
      ...(house?.MfuAmc ? (['and', `FundName,=,${house.MfuAmc}`] as const) : []),
      ...(scheme?.SchemeCode ? (['and', `Scheme,=,${scheme.SchemeCode}`] as const) : []),
    ]);

  return (
    <Page fixed title="Systematic Cancellation">
      {loading ? (
        <Spinner />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
          {section}
          <Card>
            <SectionHeader
              iconSet={MaterialCommunityIcons}
              icon="filter-variant"
              title={t('Narrow by fund (optional)')}
            />
            <View style={layout.fields}>
              <Select<House>
                newScreen
                label="Fund (AMC)"
                title="Select AMC"
                query={AMCS}
                itemKey="MfuAmc"
                disp="Slug"
                conditions={['Active,=,true']}
                RenderItem={AmcOptionItem}
                value={house}
                onPick={(row) => {
                  if (row.MfuAmc !== house?.MfuAmc) setScheme(undefined);
                  setHouse(row);
                }}
              />
              {house && (
                <PlanSelect
                  FundCode={house.MfuAmc}
                  label="Scheme"
                  title="Select Scheme"
                  value={scheme}
                  onPick={setScheme}
                />
              )}
            </View>
            <WideButton text="Apply Filter" disabled={cancelling} onClick={applyFilter} />
          </Card>
          {can && (
            <Systematics
              key={applied.times}
              conditions={[`MfCanId,=,${can.Id}`, 'and', 'Status,!=,Cancelled', ...applied.narrowing]}
              cancelling={cancelling}
              setCancelling={setCancelling}
            />
          )}
        </ScrollView>
      )}
    </Page>
  );
}

/** Only a registration with an order reference can be cancelled at the utility. */
function useRegistrations(kind: Kind, conditions: Condition[]) {
  const read = useRead(
    MYSCHEME,
    { ...where(...conditions), Input: { fetchFromScheme: true, FilterTxnType: kind } },
    { fetchPolicy: 'no-cache' },
  );
  const all: readonly Registration[] = read.answer?.[kinds[kind][0]] ?? [];
  const list = all.filter(({ Gorn, MfTransact }) => Gorn || MfTransact?.Gorn);
  const codes = [...new Set(list.flatMap(({ Scheme }) => Scheme || []))];
  // Each list has its names by itself: without them nobody can tell which registration to cancel.
  const named = useRead(
    GETMFUSCHEME_BASIC,
    where(...codes.flatMap((code): Condition[] => ['or', `SchemeCode,=,${code}`]).slice(1)),
    { fetchPolicy: 'cache-first', skip: !codes.length },
  );
  const schemeNameMap = new Map(
    named.rows.map(({ FundCode, SchemeCode, PlanName }) => [planKey(FundCode, SchemeCode), PlanName]),
  );
  return { kind, read, list, schemeNameMap };
}

type Props = { conditions: Condition[]; cancelling: boolean; setCancelling: (now: boolean) => void };

function Systematics({ conditions, cancelling, setCancelling }: Props) {
  const { t } = useTranslation();
  const sections = [
    useRegistrations('C', conditions),
    useRegistrations('T', conditions),
    useRegistrations('W', conditions),
  ];
  const read = together(...sections.map((section) => section.read));
  const [pending, setPending] = useState<{ Id: string; Type: Kind; name: string }>();
  const [cancel] = useSave(CANCELSCHEME);

  const send = async (Reason: string) => {
    if (!pending) return;
    const { name, ...order } = pending;
    setPending(undefined);
    setCancelling(true);
    const label = joined(', ', t('Cancellation of an order'), name);
    const outcome = await cancel({ ...order, Reason }, { label });
    if (outcome.ok) {
      const gorn = outcome.data.CancelScheme?.Gorn || DASH;
      showMessage({ type: 'success', message: `${t('Cancel request raised.')} GORN: ${gorn}` });
    }
    // Until the lists are back, one that is or may be cancelled must not be pressed again.
    if (outcome.ok || outcome.unanswered) await read.reload();
    setCancelling(false);
  };

  return (
    <>
      <Loaded block read={read}>
        {sections.every(({ list }) => !list.length) && (
          <Notice tone="warning">{t('No active systematic registrations matched your filter.')}</Notice>
        )}
      </Loaded>
      {sections.map(({ kind, list, schemeNameMap }) => (
        <SystematicSection
          key={kind}
          title={kinds[kind][1]}
          list={list}
          schemeNameMap={schemeNameMap}
          cancelling={cancelling}
          onCancel={({ Id }, name) => setPending({ Id, Type: kind, name })}
        />
      ))}
      {pending && <ReasonDialog close={() => setPending(undefined)} onChoose={send} />}
    </>
  );
}

type SectionProps = {
  title: string;
  list: Registration[];
  schemeNameMap: ReadonlyMap<string, string | null>;
  cancelling: boolean;
  onCancel: (registration: Registration, name: string) => void;
};

function SystematicSection({ title, list, schemeNameMap, cancelling, onCancel }: SectionProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  if (!list.length) return null;
  const action = t(cancelling ? 'Cancelling…' : 'Cancel This');
  return (
    <>
      <SectionHeader iconSet={MaterialCommunityIcons} icon="format-list-bulleted-square" title={t(title)} />
      {list.map((registration) => {
        const { Id, FundName, Scheme, FolioNo, Frequency } = registration;
        const size =
          'Amount' in registration
            ? registration.Amount && `₹${registration.Amount}`
            : registration.TxnVolume;
        const name = schemeNameMap.get(planKey(FundName, Scheme)) ?? Scheme ?? t('Scheme');
        return (
          <Card key={Id}>
            <SchemeLine
              FundCode={FundName}
              name={name}
              below={joined(' · ', FolioNo && `${t('Folio')}: ${FolioNo}`, Frequency, size)}
            />
            <SmallButton
              quiet
              text={action}
              label={`${action}, ${name}`}
              color={Colors.error}
              disabled={cancelling}
              onPress={() => onCancel(registration, joined(', ', name, size))}
            />
          </Card>
        );
      })}
    </>
  );
}

function ReasonDialog({ close, onChoose }: { close: () => void; onChoose: (code: string) => unknown }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Dialog cancelable title={t('Cancellation Reason')} onClose={close}>
      <Text style={[Fonts.ltiny, Fonts.textnumber]}>
        {t('MFU requires a reason to process the cancellation.')}
      </Text>
      {Object.entries(reasons).map(([code, label]) => (
        <SmallButton key={code} quiet text={label} onPress={() => onChoose(code)} />
      ))}
      <SmallButton
        quiet
        text={t(['Cancel (cancellation)', 'Cancel'])}
        color={Colors.darkshadow}
        onPress={close}
      />
    </Dialog>
  );
}
