import { useTranslation } from 'react-i18next';

import { Page } from '@/components/ui/Page';
import { useRead } from '@/hooks/useRead';
import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';

import { MY_BANK_LEDGERS, ofMyAccounts, type LedgerEntry } from '../shared/documents';
import { dayText, momentText, money } from '../shared/figures';
import { InfoRow, Passage, Section } from '../shared/Section';
import { tones } from '../shared/tones';
import { toneOfEntry } from './entries';

const DAY = 'DD MMM YYYY';

export default function BankLedgerDetail({ route: { params } }: ScreenProps<'BankLedgerDetail'>) {
  const read = useRead(MY_BANK_LEDGERS, {
    Filters: { Conditions: [`Id,=,${params.ledgerId}`], Hierarchy: ofMyAccounts },
  });
  const [entry] = read.rows;
  return (
    <Page title="Ledger Details" read={read} empty="Ledger entry not found">
      {entry && <Details entry={entry} />}
    </Page>
  );
}

function Details({ entry }: { entry: LedgerEntry }) {
  const { t } = useTranslation();
  const { CompanyBankAccount: account, LedgerEntryType, Invoice, Suggested, RecordedBy, ApprovedBy } = entry;
  const color = toneOfEntry(entry);
  return (
    <>
      <Section
        title="Transaction Information"
        facts={{
          'Transaction Date': dayText(entry.TransactionDate),
          'Reference No': entry.ReferenceNo,
          'Sequence No': String(entry.SequenceNo || ''),
        }}
      >
        <InfoRow label="Direction" value={t(entry.Direction ?? '')} style={{ color }} />
        <InfoRow label="Amount" value={money(entry.Amount)} strong style={{ color }} />
        <InfoRow label="Balance" value={money(entry.Balance)} />
        {(entry.MappedAmount ?? 0) > 0 && (
          <InfoRow label="Mapped Amount" value={money(entry.MappedAmount)} style={{ color: tones.green }} />
        )}
      </Section>
      <Passage title="Description" text={entry.Description || t('No description')} />
      <Section
        title="Bank Account"
        facts={{
          Bank: account?.MfIfscMaster?.BankName,
          Branch: account?.MfIfscMaster?.Branch,
          'Account No': account?.AccNo,
          IFSC: account?.Ifsc,
          'Account Type': t(term(account?.AccType)),
          Company: account?.Company?.CompanyName,
        }}
      />
      {LedgerEntryType && (
        <Section
          title="Category"
          facts={{ Type: t(term(LedgerEntryType.Name)), Direction: LedgerEntryType.Direction }}
        />
      )}
      {Invoice && (
        <Section
          title="Linked Invoice"
          facts={{ 'Invoice No': Invoice.InvoiceNo, Customer: Invoice.CompanyCustomer?.CustomerName }}
        />
      )}
      {Suggested && (
        <Section
          title="Suggested Category"
          facts={{
            'Suggested Type': t(term(Suggested.TypeName)),
            'Confidence Score': Suggested.Score == null ? null : `${Suggested.Score}%`,
            'Matched On': Suggested.MatchedOn,
          }}
        />
      )}
      <Passage title="Notes" text={entry.Notes} />
      <Section
        title="System Information"
        facts={{
          Status: t(term(entry.Status)),
          'Approval Status': t(term(entry.ApprovalStatus)),
          'Recorded By': !!RecordedBy && RecordedBy.FullName,
          'Approved By': !!ApprovedBy && ApprovedBy.FullName,
          'Approved At': momentText(entry.ApprovedAt, DAY),
          'Created At': momentText(entry.CreatedAt, DAY) || null,
        }}
      />
    </>
  );
}
