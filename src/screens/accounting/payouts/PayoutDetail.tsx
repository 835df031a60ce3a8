import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';
import { isAdmin } from '@/utils/roles';

import { DocumentUpload } from '../shared/DocumentUpload';
import { approvalWord, dayText, momentText, money } from '../shared/figures';
import { look, tones } from '../shared/look';
import { Absent, HeaderIcon, Page } from '../shared/Page';
import { Hint, IconButton, InfoRow, Passage, Section, StateRow } from '../shared/pieces';
import { booksChanged, tellVerdict } from '../shared/saving';
import { useRows } from '../shared/useRows';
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

export default function PayoutDetail({ route: { params } }: ScreenProps<'PayoutDetail'>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const decides = isAdmin(useMe());
  const { payoutId } = params;
  const skip = !payoutId;
  const answer = useRows(PAYOUTS, onePayout(payoutId), { skip });
  const mappings = useRows(PAYOUT_BANK_MAPPINGS, { Conditions: [`PayoutId,=,${payoutId}`] }, { skip });
  const [recalculate] = useSave(RECALCULATE_PAYOUT_BALANCE, { repeat: true });
  const [unmap] = useSave(DELETE_PAYOUT_BANK_MAPPING);
  const [isMapping, setMapping] = useState(false);
  const [payout] = answer.rows;

  const recalculateNow = async () => {
    const outcome = await recalculate({ Input: { PayoutId: payoutId } });
    if (outcome.ok) tell(outcome.data.RecalculatePayoutBalance, 'Balance recalculated successfully');
  };
  const unmapNow = async (Id: string) => {
    const outcome = await unmap({ Input: { Id } });
    if (outcome.ok) tell(outcome.data.DeletePayoutBankMapping, 'Payment mapping deleted');
  };
  const handleRecalculate = () =>
    Alert.alert(
      t('Recalculate Balance'),
      t('This will recalculate paid and balance amounts based on bank mappings. Continue?'),
      [
        { text: t('Cancel'), style: 'cancel' },
        { text: t('Recalculate'), onPress: () => void recalculateNow() },
      ],
    );
  const handleDelete = (id: string) =>
    Alert.alert(t('Delete Mapping'), t('Are you sure you want to delete this payment mapping?'), [
      { text: t('Cancel'), style: 'cancel' },
      { text: t('Delete'), style: 'destructive', onPress: () => void unmapNow(id) },
    ]);
  const handleMapPayment = () => setMapping(true);
  const handleEdit = () => nav.navigate('CreatePayout', { payoutId });

  if (!payout) {
    return (
      <Page title="Payout Details">
        <Absent {...answer} notFound="Payout not found" />
      </Page>
    );
  }
  const { CompanyBankAccount: account, ApprovedBy, UpdatedAt } = payout;
  const mayDecide = decides && payout.ApprovalStatus === false;
  const mayMap = decides && (payout.BalanceAmount ?? 0) > 0;
  return (
    <Page
      title="Payout Details"
      end={
        mayDecide ? <HeaderIcon label="Edit Payout" icon="create-outline" onPress={handleEdit} /> : undefined
      }
    >
      <ScrollView contentContainerStyle={look.column}>
        <Section title="Payout Information">
          <InfoRow label="Payout No" value={payout.PayoutNo} />
          <InfoRow label="Payout Date" value={dayText(payout.PayoutDate)} />
          <InfoRow label="Due Date" value={dayText(payout.DueDate)} />
          <StateRow label="Status" state={approvalWord(payout.ApprovalStatus)} />
          <StateRow label="Payment Status" state={payout.PaymentStatus || 'Unpaid'} />
          <InfoRow label="Category" value={payout.Category} />
          {payout.PayoutType && <InfoRow label="Payout Type" value={payout.PayoutType.Name} />}
        </Section>
        <Payee payout={payout} />
        <Section title="Company Information">
          <InfoRow label="Company" value={payout.Company?.CompanyName} />
          {account && (
            <>
              <InfoRow label="Bank Account" value={account.AccNo} />
              <InfoRow
                label="Bank"
                value={[account.MfIfscMaster?.BankName, account.MfIfscMaster?.Branch]
                  .filter(Boolean)
                  .join(' - ')}
              />
            </>
          )}
        </Section>
        <Passage title="Description" text={payout.Description} />
        <Section
          title="Amounts"
          end={
            decides && <IconButton label="Recalculate Balance" icon="refresh" onPress={handleRecalculate} />
          }
        >
          <Amounts payout={payout} />
        </Section>
        {mappings.rows.length > 0 ? (
          <Section
            title="Payment History"
            end={
              mayMap && <IconButton label="Map Bank Payment" icon="add-circle" onPress={handleMapPayment} />
            }
          >
            {mappings.rows.map(({ Id, Amount, BankLedger: debit }) => (
              <View key={Id} style={[look.row, look.ruled]}>
                <View style={look.fill}>
                  <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{money(Amount)}</Text>
                  {debit && (
                    <Hint>
                      {[dayText(debit.TransactionDate), debit.ReferenceNo].filter(Boolean).join(' - ')}
                    </Hint>
                  )}
                  {debit?.Description ? <Hint>{debit.Description}</Hint> : null}
                </View>
                {decides && (
                  <IconButton
                    label="Delete Mapping"
                    icon="trash-outline"
                    color={tones.red}
                    onPress={() => handleDelete(Id)}
                  />
                )}
              </View>
            ))}
          </Section>
        ) : mappings.error ? (
          <Section title="Payment History">
            <LoadError block onRetry={mappings.retry} />
          </Section>
        ) : (
          mayMap &&
          !mappings.loading && (
            <Press
              label={t('Map Bank Payment')}
              onPress={handleMapPayment}
              style={[look.row, styles.dashed, { borderColor: Colors.primary }]}
            >
              <Ionicons name="add-circle-outline" size={22} color={Colors.primary} />
              <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.primary, look.shrink]}>
                {t('Map Bank Payment')}
              </Text>
            </Press>
          )
        )}
        <Passage title="Notes" text={payout.Notes} />
        {ApprovedBy && (
          <Section title="Approval Information">
            <InfoRow label="Approved By" value={ApprovedBy.FullName} />
            {UpdatedAt ? <InfoRow label="Approved At" value={momentText(UpdatedAt)} /> : null}
          </Section>
        )}
        <DocumentUpload
          entityType="payout"
          entityId={payoutId}
          docType="Invoice"
          existingDocs={payout.Docs?.map(({ DocType, FileName, CreatedAt }) => ({
            DocType,
            DocUrl: FileName,
            UploadedAt: CreatedAt,
          }))}
          onUploadSuccess={answer.retry}
        />
      </ScrollView>
      {mayDecide && <DecisionBar payoutId={payoutId} />}
      <BankMappingModal
        visible={isMapping}
        payout={payout}
        onSuccess={booksChanged}
        onClose={() => setMapping(false)}
      />
    </Page>
  );
}

/** A yes is told in our words, a no in the server's. */
const tell = (verdict: Parameters<typeof tellVerdict>[0], done: string) =>
  tellVerdict(verdict?.Success ? { Success: true } : verdict, done, NOT_PROCESSED);

function Payee({ payout: { CompanyVendor: vendor, Employee: employee, User: user } }: { payout: Payout }) {
  const { t } = useTranslation();
  const section = (title: string, facts: Record<string, string | null>) => (
    <Section title={title}>
      {Object.entries(facts).map(([label, value]) => (
        <InfoRow key={label} label={label} value={value} />
      ))}
    </Section>
  );
  if (vendor) {
    return section('Vendor Information', {
      'Vendor Name': vendor.VendorName,
      'Vendor Type': t(vendor.VendorType ?? ''),
      PAN: vendor.Pan,
      GSTIN: vendor.Gstin,
      Email: vendor.Email,
      Phone: vendor.Phone,
      Address: vendor.Address,
      'Bank Account': vendor.BankAccountNo,
      'Bank Name': vendor.BankName,
      IFSC: vendor.BankIfsc,
      ...(vendor.UpiId ? { 'UPI ID': vendor.UpiId } : null),
    });
  }
  if (employee) {
    const kyc = employee.EmployeeKyc;
    return section('Employee Information', {
      Name: employee.FullName,
      'Employee Code': employee.EmployeeCode,
      Email: employee.WorkEmail,
      Phone: employee.WorkPhone,
      ...(kyc && { PAN: kyc.Pan, 'Bank Account': kyc.BankAccNo, 'Bank Name': kyc.BankName, IFSC: kyc.Ifsc }),
    });
  }
  return (
    user &&
    section('User Information', {
      Name: user.FullName,
      Username: user.UserName,
      'POS ID': user.PosId,
      Email: user.Email,
      Mobile: user.Mobile,
    })
  );
}

function Amounts({ payout }: { payout: Payout }) {
  return (
    <>
      <InfoRow label="Amount" value={money(payout.Amount)} />
      <InfoRow label="TDS" value={money(payout.TdsAmount)} />
      <InfoRow label="GST" value={money(payout.TotalGstAmount)} />
      <InfoRow strong label="Net Amount" value={money(payout.NetAmount)} />
      <View style={[look.stack, look.ruled]}>
        <InfoRow label="Paid Amount" value={money(payout.PaidAmount)} style={{ color: tones.green }} />
        <InfoRow label="Balance Amount" value={money(payout.BalanceAmount)} style={{ color: tones.red }} />
      </View>
      {(payout.TdsAmount ?? 0) > 0 && (
        <View style={[look.stack, look.ruled]}>
          <StateRow label="TDS Status" state={payout.TdsPaymentStatus ?? ''} />
          <InfoRow label="TDS Paid" value={money(payout.TdsPaidAmount)} />
          <InfoRow label="TDS Balance" value={money(payout.TdsBalanceAmount)} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  dashed: {
    justifyContent: 'center',
    padding: 16,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: 16,
  },
});
