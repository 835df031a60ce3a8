import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { Backdrop } from '@/components/ui/Backdrop';
import { LoadError } from '@/components/ui/LoadError';
import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { WideButton } from '@/components/ui/WideButton';
import type { RowOf } from '@/graphql/builder';
import { failureOf } from '@/graphql/failure';
import type { Condition } from '@/graphql/filters';
import type { ResultOf } from '@/graphql/tada';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { showMessage } from '@/utils/flash';

import { cards, FundPage } from '../shared/cards';
import { DASH } from '../shared/figures';
import { CANCELSCHEME, MYSCHEME } from '../shared/orders/documents';
import { AMCS, GETMFUSCHEME_BASIC } from '../shared/schemes/documents';
import { AmcOptionItem } from './parts/AmcOptionItem';
import { Card, layout, Notice, SchemeLine, SectionTitle, Spinner } from '../shared/blocks';
import { where, type PlanRow } from './parts/queries';
import { PlanSelect, Select } from './parts/Select';
import { useClient } from './parts/useClient';
import { useStay, type Stay } from './parts/useStay';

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
  const stay = useStay();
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
    <FundPage title="Systematic Cancellation">
      {loading ? (
        <ActivityInd />
      ) : (
        <ScrollView contentContainerStyle={layout.page}>
          {section}
          <Card icon="filter-variant" title="Narrow by fund (optional)">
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
            <WideButton text="Apply Filter" disabled={stay.busy} onClick={applyFilter} />
          </Card>
          {can && (
            <Systematics
              key={applied.times}
              conditions={[`MfCanId,=,${can.Id}`, 'and', 'Status,!=,Cancelled', ...applied.narrowing]}
              stay={stay}
            />
          )}
        </ScrollView>
      )}
    </FundPage>
  );
}

/** Only a registration with an order reference can be cancelled at the utility. */
function useRegistrations(kind: Kind, conditions: Condition[]) {
  const { data, error, refetch } = useQuery(MYSCHEME, {
    variables: { ...where(...conditions), Input: { fetchFromScheme: true, FilterTxnType: kind } },
    fetchPolicy: 'no-cache',
  });
  const all: readonly Registration[] = data?.MySchemes?.[kinds[kind][0]] ?? [];
  const list = all.filter(({ Gorn, MfTransact }) => Gorn || MfTransact?.Gorn);
  return { kind, list, loading: !data && !error, failed: Boolean(failureOf(error)), refetch };
}

function Systematics({ conditions, stay }: { conditions: Condition[]; stay: Stay }) {
  const { t } = useTranslation();
  const sections = [
    useRegistrations('C', conditions),
    useRegistrations('T', conditions),
    useRegistrations('W', conditions),
  ];
  const codes = [...new Set(sections.flatMap(({ list }) => list.flatMap(({ Scheme }) => Scheme || [])))];
  const loading = sections.some((section) => section.loading);
  const named = useQuery(GETMFUSCHEME_BASIC, {
    variables: where(...codes.flatMap((code): Condition[] => ['or', `SchemeCode,=,${code}`]).slice(1)),
    fetchPolicy: 'cache-first',
    skip: loading || !codes.length,
  });
  const plans = (named.data ?? named.previousData)?.MyMfuSchemes?.MfuSchemes ?? [];
  const schemeNameMap = new Map(plans.map(({ SchemeCode, PlanName }) => [SchemeCode, PlanName]));
  const [pending, setPending] = useState<{ Id: string; Type: Kind }>();
  const [cancel] = useSave(CANCELSCHEME);
  const reload = () => Promise.all(sections.map(({ refetch }) => refetch().catch(() => {})));

  const send = async (Reason: string) => {
    if (!pending) return;
    setPending(undefined);
    await stay.during(async () => {
      const outcome = await cancel({ ...pending, Reason });
      if (outcome.ok) {
        const gorn = outcome.data.CancelScheme?.Gorn || DASH;
        showMessage({ type: 'success', message: `${t('Cancel request raised.')} GORN: ${gorn}` });
      }
      // Until the lists are back, one that is or may be cancelled must not be pressed again.
      if (outcome.ok || outcome.unanswered) await reload();
    });
  };

  const failed = sections.some((section) => section.failed);
  return (
    <>
      {loading && <Spinner />}
      {failed && <LoadError block onRetry={reload} />}
      {!loading && !failed && sections.every(({ list }) => !list.length) && (
        <Notice>{t('No active systematic registrations matched your filter.')}</Notice>
      )}
      {sections.map(({ kind, list }) => (
        <SystematicSection
          key={kind}
          title={kinds[kind][1]}
          list={list}
          schemeNameMap={schemeNameMap}
          cancelling={stay.busy}
          onCancel={({ Id }) => setPending({ Id, Type: kind })}
        />
      ))}
      <ReasonDialog open={Boolean(pending)} close={() => setPending(undefined)} onChoose={send} />
    </>
  );
}

type SectionProps = {
  title: string;
  list: Registration[];
  schemeNameMap: ReadonlyMap<string | null, string | null>;
  cancelling: boolean;
  onCancel: (registration: Registration) => void;
};

function SystematicSection({ title, list, schemeNameMap, cancelling, onCancel }: SectionProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  if (!list.length) return null;
  const action = t(cancelling ? 'Cancelling…' : 'Cancel This');
  return (
    <>
      <SectionTitle icon="format-list-bulleted-square" text={title} />
      {list.map((registration) => {
        const { Id, FundName, Scheme, FolioNo, Frequency } = registration;
        const size =
          'Amount' in registration
            ? registration.Amount && `₹${registration.Amount}`
            : registration.TxnVolume;
        const name = schemeNameMap.get(Scheme) ?? Scheme ?? t('Scheme');
        return (
          <Card key={Id}>
            <SchemeLine
              FundCode={FundName}
              name={name}
              below={[FolioNo && `${t('Folio')}: ${FolioNo}`, Frequency, size].filter(Boolean).join(' · ')}
            />
            <Press
              label={`${action}, ${name}`}
              disabled={cancelling}
              onPress={() => onCancel(registration)}
              style={[styles.choice, { borderColor: Colors.error }]}
            >
              <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.error, Fonts.center]}>{action}</Text>
            </Press>
          </Card>
        );
      })}
    </>
  );
}

function ReasonDialog({
  open,
  close,
  onChoose,
}: {
  open: boolean;
  close: () => void;
  onChoose: (code: string) => unknown;
}) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Modal visible={open} transparent statusBarTranslucent animationType="fade" onRequestClose={close}>
      <View style={styles.dim}>
        <Backdrop onPress={close} />
        <View
          role="dialog"
          aria-modal
          accessibilityLabel={t('Cancellation Reason')}
          style={[cards.card, styles.dialog]}
        >
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>
            {t('Cancellation Reason')}
          </Text>
          <Text style={[Fonts.ltiny, Fonts.textnumber]}>
            {t('MFU requires a reason to process the cancellation.')}
          </Text>
          {Object.entries(reasons).map(([code, label]) => (
            <Press
              key={code}
              label={t(label)}
              onPress={() => onChoose(code)}
              style={[styles.choice, { borderColor: Colors.primLightDarker }]}
            >
              <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>{t(label)}</Text>
            </Press>
          ))}
          <Press label={t('Cancel')} onPress={close}>
            <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textnumber, Fonts.center]}>{t('Cancel')}</Text>
          </Press>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  choice: { paddingHorizontal: 14, paddingVertical: 6, borderWidth: 1, borderRadius: 12 },
  dim: { flex: 1, justifyContent: 'center', padding: 20, backgroundColor: palette.scrim },
  dialog: { gap: 10, padding: 18, paddingBottom: 6 },
});
