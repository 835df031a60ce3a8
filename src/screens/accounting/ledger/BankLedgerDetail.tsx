import dayjs from 'dayjs';
import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';

import { MY_BANK_LEDGERS, ofMyAccounts, type LedgerEntry } from '../shared/documents';
import { dayText, money } from '../shared/figures';
import { look, tones } from '../shared/look';
import { Absent, Page } from '../shared/Page';
import { InfoRow, Passage, Section } from '../shared/pieces';
import { useRows } from '../shared/useRows';
import { toneOfEntry } from './entries';

const dayOfMoment = (moment: string | null) => moment && dayjs(moment).format('DD MMM YYYY');

export default function BankLedgerDetail({ route: { params } }: ScreenProps<'BankLedgerDetail'>) {
  const answer = useRows(MY_BANK_LEDGERS, {
    Conditions: [`Id,=,${params.ledgerId}`],
    Hierarchy: ofMyAccounts,
  });
  const [entry] = answer.rows;
  return (
    <Page title="Ledger Details">
      {entry ? <Details entry={entry} /> : <Absent {...answer} notFound="Ledger entry not found" />}
    </Page>
  );
}

function Details({ entry }: { entry: LedgerEntry }) {
  const { t } = useTranslation();
  const {
    CompanyBankAccount: account,
    LedgerEntryType,
    Invoice,
    Suggested,
    Notes,
    RecordedBy,
    ApprovedBy,
  } = entry;
  const color = toneOfEntry(entry);
  return (
    <ScrollView contentContainerStyle={look.column}>
      <Section title="Transaction Information">
        <InfoRow label="Transaction Date" value={dayText(entry.TransactionDate)} />
        <InfoRow label="Reference No" value={entry.ReferenceNo} />
        <InfoRow label="Sequence No" value={String(entry.SequenceNo || '')} />
        <InfoRow label="Direction" value={t(entry.Direction ?? '')} style={{ color }} />
        <InfoRow label="Amount" value={money(entry.Amount)} strong style={{ color }} />
        <InfoRow label="Balance" value={money(entry.Balance)} />
        {(entry.MappedAmount ?? 0) > 0 && (
          <InfoRow label="Mapped Amount" value={money(entry.MappedAmount)} style={{ color: tones.green }} />
        )}
      </Section>
      <Passage title="Description" text={entry.Description || t('No description')} />
      <Section title="Bank Account">
        <InfoRow label="Bank" value={account?.MfIfscMaster?.BankName} />
        <InfoRow label="Branch" value={account?.MfIfscMaster?.Branch} />
        <InfoRow label="Account No" value={account?.AccNo} />
        <InfoRow label="IFSC" value={account?.Ifsc} />
        <InfoRow label="Account Type" value={account?.AccType} />
        <InfoRow label="Company" value={account?.Company?.CompanyName} />
      </Section>
      {LedgerEntryType && (
        <Section title="Category">
          <InfoRow label="Type" value={LedgerEntryType.Name} />
          <InfoRow label="Direction" value={LedgerEntryType.Direction} />
        </Section>
      )}
      {Invoice && (
        <Section title="Linked Invoice">
          <InfoRow label="Invoice No" value={Invoice.InvoiceNo} />
          <InfoRow label="Customer" value={Invoice.CompanyCustomer?.CustomerName} />
        </Section>
      )}
      {Suggested && (
        <Section title="Suggested Category">
          <InfoRow label="Suggested Type" value={Suggested.TypeName} />
          <InfoRow label="Confidence Score" value={Suggested.Score == null ? null : `${Suggested.Score}%`} />
          <InfoRow label="Matched On" value={Suggested.MatchedOn} />
        </Section>
      )}
      <Passage title="Notes" text={Notes} />
      <Section title="System Information">
        <InfoRow label="Status" value={t(term(entry.Status))} />
        <InfoRow label="Approval Status" value={t(term(entry.ApprovalStatus))} />
        {RecordedBy && <InfoRow label="Recorded By" value={RecordedBy.FullName} />}
        {ApprovedBy && <InfoRow label="Approved By" value={ApprovedBy.FullName} />}
        {entry.ApprovedAt ? <InfoRow label="Approved At" value={dayOfMoment(entry.ApprovedAt)} /> : null}
        <InfoRow label="Created At" value={dayOfMoment(entry.CreatedAt)} />
      </Section>
    </ScrollView>
  );
}
