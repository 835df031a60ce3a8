import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { confirm } from '@/components/ui/confirm';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { SmallButton } from '@/components/ui/SmallButton';
import type { RowOf } from '@/graphql/builder';
import { findGone } from '@/graphql/readRows';
import { noteSave } from '@/graphql/saves';
import type { ResultOf } from '@/graphql/tada';
import { useNav } from '@/hooks/useNav';
import { useRead, type Reading } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';
import { isAdmin } from '@/utils/roles';
import { joined } from '@/utils/string';

import { DocumentUpload } from '../shared/DocumentUpload';
import { approvalWord, dayText, momentText, money } from '../shared/figures';
import { Hint } from '../shared/Hint';
import { HeaderIcon } from '../shared/icons';
import { layout } from '../shared/layout';
import { tellVerdict } from '../shared/saving';
import { InfoRow, Passage, Section, StateRow } from '../shared/Section';
import { tones } from '../shared/tones';
import { BankMappingModal } from './BankMappingModal';
import { DecisionBar } from './DecisionBar';
import {
  DELETE_PAYOUT_BANK_MAPPING,
  PAYOUT_BANK_MAPPINGS,
  PAYOUTS,
  RECALCULATE_PAYOUT_BALANCE,
  type Payout,
} from './documents';
import { NOT_PROCESSED, onePayout } from './payout';
import { Amounts, Payee } from './PayoutFacts';

export default function PayoutDetail({ route: { params } }: ScreenProps<'PayoutDetail'>) {
  const nav = useNav();
  const decides = isAdmin(useMe());
  const { payoutId } = params;
  const skip = !payoutId;
  const read = useRead(PAYOUTS, { Filters: onePayout(payoutId) }, { skip });
  const mappings = useRead(
    PAYOUT_BANK_MAPPINGS,
    { Filters: { Conditions: [`PayoutId,=,${payoutId}`] } },
    { skip },
  );
  const [isMapping, setMapping] = useState(false);
  const [payout] = read.rows;
  const mayDecide = decides && payout?.ApprovalStatus === false;
  const edit = () => nav.navigate('CreatePayout', { payoutId });
  return (
    <>
      <Page
        title="Payout Details"
        header={{
          component: mayDecide ? (
            <HeaderIcon label="Edit Payout" icon="create-outline" onPress={edit} />
          ) : undefined,
        }}
        read={read}
        empty="Payout not found"
        foot={mayDecide && <DecisionBar payout={payout} read={read} />}
      >
        {payout && (
          <Details payout={payout} mappings={mappings} decides={decides} onMap={() => setMapping(true)} />
        )}
      </Page>
      {payout && (
        <BankMappingModal
          visible={isMapping}
          payout={payout}
          onSuccess={noteSave}
          onClose={() => setMapping(false)}
        />
      )}
    </>
  );
}

type DetailsProps = {
  payout: Payout;
  mappings: Reading & { rows: Mapping[] };
  decides: boolean;
  onMap: () => void;
};

function Details({ payout, mappings, decides, onMap }: DetailsProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { CompanyBankAccount: account, ApprovedBy, UpdatedAt, PayoutType } = payout;
  const PayoutId = payout.Id ?? '';
  const [recalculate] = useSave(RECALCULATE_PAYOUT_BALANCE);
  // TDS is paid to the state, in the month after the payee's part.
  const isDue = (payout.BalanceAmount ?? 0) > 0 || (payout.TdsBalanceAmount ?? 0) > 0;
  const mayMap = decides && isDue;

  const recalculateNow = async () => {
    const outcome = await recalculate({ Input: { PayoutId } });
    if (outcome.ok) tell(outcome.data.RecalculatePayoutBalance, 'Balance recalculated successfully');
  };
  const handleRecalculate = () =>
    confirm(
      t('Recalculate Balance'),
      t('This will recalculate paid and balance amounts based on bank mappings. Continue?'),
      { text: 'Recalculate', onPress: recalculateNow },
    );

  return (
    <>
      <Section
        title="Payout Information"
        facts={{
          'Payout No': payout.PayoutNo,
          'Payout Date': dayText(payout.PayoutDate),
          'Due Date': dayText(payout.DueDate),
        }}
      >
        <StateRow label="Status" state={approvalWord(payout.ApprovalStatus)} />
        <StateRow label="Payment Status" state={payout.PaymentStatus || 'Unpaid'} />
        <InfoRow label="Category" value={t(term(payout.Category))} />
        {PayoutType && <InfoRow label="Payout Type" value={t(term(PayoutType.Name))} />}
      </Section>
      <Payee payout={payout} />
      <Section
        title="Company Information"
        facts={{
          Company: payout.Company?.CompanyName,
          'Bank Account': !!account && account.AccNo,
          Bank: !!account && joined(' - ', account.MfIfscMaster?.BankName, account.MfIfscMaster?.Branch),
        }}
      />
      <Passage title="Description" text={payout.Description} />
      <Section
        title="Amounts"
        end={
          decides && (
            <SmallButton quiet label={t('Recalculate Balance')} icon="refresh" onPress={handleRecalculate} />
          )
        }
      >
        <Amounts payout={payout} />
      </Section>
      <Loaded block read={mappings} waiting={<></>}>
        {mappings.rows.length > 0 ? (
          <Section
            title="Payment History"
            end={
              mayMap && <SmallButton quiet label={t('Map Bank Payment')} icon="add-circle" onPress={onMap} />
            }
          >
            {mappings.rows.map((mapping) => (
              <MappingRow key={mapping.Id} mapping={mapping} decides={decides} />
            ))}
          </Section>
        ) : (
          mayMap && (
            <Press
              label={t('Map Bank Payment')}
              onPress={onMap}
              style={[layout.row, styles.dashed, { borderColor: Colors.primary }]}
            >
              <Ionicons name="add-circle-outline" size={22} color={Colors.primary} />
              <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.primary, layout.shrink]}>
                {t('Map Bank Payment')}
              </Text>
            </Press>
          )
        )}
      </Loaded>
      <Passage title="Notes" text={payout.Notes} />
      {ApprovedBy && (
        <Section
          title="Approval Information"
          facts={{ 'Approved By': ApprovedBy.FullName, 'Approved At': momentText(UpdatedAt) }}
        />
      )}
      <DocumentUpload
        entityType="payout"
        entityId={PayoutId}
        docType="Invoice"
        existingDocs={payout.Docs?.map(({ DocType, FileName, CreatedAt }) => ({
          DocType,
          DocUrl: FileName,
          UploadedAt: CreatedAt,
        }))}
      />
    </>
  );
}

type Mapping = RowOf<ResultOf<typeof PAYOUT_BANK_MAPPINGS>>;

function MappingRow({ mapping, decides }: { mapping: Mapping; decides: boolean }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { Id, Amount, BankLedger: debit } = mapping;
  const [unmap] = useSave(DELETE_PAYOUT_BANK_MAPPING);

  const unmapNow = async () => {
    const mappings = { Filters: { Conditions: [`Id,=,${Id}`] } };
    const outcome = await unmap({ Input: { Id } }, { find: findGone(PAYOUT_BANK_MAPPINGS, mappings, Id) });
    if (outcome.ok) tell(outcome.data.DeletePayoutBankMapping, 'Payment mapping deleted');
  };
  const handleDelete = () =>
    confirm(t('Delete Mapping'), t('Are you sure you want to delete this payment mapping?'), {
      text: 'Delete',
      style: 'destructive',
      onPress: unmapNow,
    });

  return (
    <View style={[layout.row, layout.ruled]}>
      <View style={layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{money(Amount)}</Text>
        {debit && <Hint>{joined(' - ', dayText(debit.TransactionDate), debit.ReferenceNo)}</Hint>}
        {debit?.Description ? <Hint>{debit.Description}</Hint> : null}
      </View>
      {decides && (
        <SmallButton
          quiet
          label={t('Delete Mapping')}
          icon="trash-outline"
          color={tones.red}
          onPress={handleDelete}
        />
      )}
    </View>
  );
}

/** A yes is told in our words, a no in the server's. */
const tell = (verdict: Parameters<typeof tellVerdict>[0], done: string) =>
  tellVerdict(verdict?.Success ? { Success: true } : verdict, done, NOT_PROCESSED);

const styles = StyleSheet.create({
  dashed: {
    justifyContent: 'center',
    padding: 16,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: 16,
  },
});
