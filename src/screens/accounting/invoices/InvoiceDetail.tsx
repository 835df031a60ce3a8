import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { confirm } from '@/components/ui/confirm';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { SmallButton } from '@/components/ui/SmallButton';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import type { RowOf } from '@/graphql/builder';
import type { Filters } from '@/graphql/filters';
import type { ResultOf } from '@/graphql/tada';
import { stepOf } from '@/graphql/trace';
import { useDecision, type Shown, type Subject } from '@/hooks/useDecision';
import { useNav } from '@/hooks/useNav';
import { together, useRead, type Reading } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { i18n } from '@/translations';
import { openPage } from '@/utils/contactLinks';
import { useMe } from '@/utils/me';
import { notePlace, type ScreenProps } from '@/utils/navigation';
import { isAdmin } from '@/utils/roles';
import { joined } from '@/utils/string';

import { ofMyCompanies } from '../shared/documents';
import { accountText, approvalWord, dayText, lineFacts, money } from '../shared/figures';
import { Hint } from '../shared/Hint';
import { layout } from '../shared/layout';
import { complain, tellVerdict } from '../shared/saving';
import { InfoRow, Passage, Section, StateRow } from '../shared/Section';
import { tones, wash } from '../shared/tones';
import {
  APPROVE_INVOICE,
  GENERATE_INVOICE_PDF,
  INVOICE_BANK_MAPPINGS,
  INVOICEITEMS,
  INVOICES,
  type Invoice,
} from './documents';
import { kindOf, paymentStateOf } from './kinds';

const oneInvoice = (id: string | undefined): Filters => ({
  Conditions: [`Id,=,${id}`],
  Hierarchy: ofMyCompanies,
});

export default function InvoiceDetail({ route: { params } }: ScreenProps<'InvoiceDetail'>) {
  const { invoiceId } = params;
  const skip = !invoiceId;
  const Filters: Filters = { Conditions: [`InvoiceId,=,${invoiceId}`] };
  const read = useRead(INVOICES, { Filters: oneInvoice(invoiceId) }, { skip });
  const items = useRead(INVOICEITEMS, { Filters }, { skip });
  const payments = useRead(INVOICE_BANK_MAPPINGS, { Filters }, { skip });
  const [invoice] = read.rows;
  return (
    <Page
      title="Invoice Details"
      read={together(read, items)}
      empty="Invoice not found"
      foot={invoice && <ActionBar invoice={invoice} items={items.rows} read={[read, items]} />}
    >
      {invoice && <Details invoice={invoice} items={items.rows} payments={payments} />}
    </Page>
  );
}

type Item = RowOf<ResultOf<typeof INVOICEITEMS>>;
type Payment = RowOf<ResultOf<typeof INVOICE_BANK_MAPPINGS>>;
type DetailsProps = { invoice: Invoice; items: Item[]; payments: Reading & { rows: Payment[] } };

function Details({ invoice, items, payments }: DetailsProps) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { CompanyCustomer: customer, Branch: branch } = invoice;
  const payment = paymentStateOf(invoice);
  return (
    <>
      <Section
        title="Invoice Information"
        facts={{
          'Invoice No': invoice.InvoiceNo,
          'Document Type': t(kindOf(invoice).name),
          'Invoice Date': dayText(invoice.InvoiceDate),
          'Due Date': dayText(invoice.DueDate),
        }}
      >
        <StateRow label="Status" state={approvalWord(invoice.ApprovalStatus)} />
        {payment && <StateRow label="Payment Status" state={payment} />}
      </Section>
      <Reference note={invoice} />
      <Section
        title="Customer Information"
        facts={{
          Customer: customer?.CustomerName,
          GSTIN: customer?.Gstin,
          PAN: customer?.Pan,
          Email: customer?.Email,
          Phone: customer?.Phone,
          Address: customer?.Address,
        }}
      />
      <Section
        title="Company Information"
        facts={{ Company: invoice.Company?.CompanyName, Branch: branch?.BranchName, GSTIN: branch?.Gstin }}
      />
      {items.length > 0 && (
        <Section title="Items">
          {items.map((item) => (
            <ItemRow key={item.Id} item={item} />
          ))}
        </Section>
      )}
      <Amounts invoice={invoice} />
      <Loaded block read={payments} waiting={<></>} empty={<></>}>
        <Section title="Payment History">
          {payments.rows.map(({ Id, Amount, BankLedger: credit }) => (
            <View key={Id} style={layout.ruled}>
              <InfoRow
                label={dayText(credit?.TransactionDate)}
                value={money(Amount)}
                style={[Fonts.fw600, Fonts.primary]}
              />
              <Hint>{accountText(credit?.CompanyBankAccount)}</Hint>
              {credit?.ReferenceNo ? <Hint>{`${t('Ref')}: ${credit.ReferenceNo}`}</Hint> : null}
            </View>
          ))}
        </Section>
      </Loaded>
      <Passage title="Notes" text={invoice.Notes} />
      <Passage title="Terms & Conditions" text={invoice.Terms} />
    </>
  );
}

/** The invoice that a credit or debit note corrects. */
function Reference({ note }: { note: Invoice }) {
  const nav = useNav();
  const { code, name, color } = kindOf(note);
  const original = note.OriginalInvoice;
  if (code === 'INV' || !original) return null;
  return (
    <Section
      title={`${name} Reference`}
      end={<Ionicons name="document-text" size={20} color={color} aria-hidden />}
      edge={color}
      facts={{
        'Original Invoice': original.InvoiceNo,
        'Invoice Date': dayText(original.InvoiceDate),
        'Invoice Amount': money(original.GrandTotal),
      }}
      style={{ backgroundColor: wash(tones.coral) }}
    >
      <SmallButton
        text="View Original Invoice"
        icon="eye-outline"
        color={color}
        onPress={() => nav.push('InvoiceDetail', { invoiceId: original.Id })}
      />
    </Section>
  );
}

function ItemRow({ item }: { item: Item }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const gst = item.CgstRate
    ? `CGST ${item.CgstRate}% + SGST ${item.SgstRate ?? 0}%`
    : `IGST ${item.IgstRate ?? 0}%`;
  return (
    <View style={layout.ruled}>
      <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{item.Description || '-'}</Text>
      <InfoRow
        label={`HSN: ${item.HsnCode || '-'}`}
        value={`${t('Qty')}: ${item.Quantity ?? 0} × ${money(item.Rate)}`}
      />
      <InfoRow label={`GST: ${gst}`} value={money(item.TotalAmount)} style={Fonts.bold} />
    </View>
  );
}

function Amounts({ invoice }: { invoice: Invoice }) {
  const ifAny = (label: string, amount: number | null, color?: string) =>
    (amount ?? 0) > 0 && <InfoRow label={label} value={money(amount)} style={color ? { color } : null} />;
  return (
    <Section title="Amounts">
      <InfoRow label="Sub Total" value={money(invoice.SubTotal)} />
      {ifAny('Discount', invoice.Discount)}
      {ifAny('Other Charges', invoice.OtherCharges)}
      {ifAny('CGST', invoice.CgstTotal)}
      {ifAny('SGST', invoice.SgstTotal)}
      {ifAny('IGST', invoice.IgstTotal)}
      {ifAny('Cess', invoice.CessTotal)}
      {invoice.RoundOffAmount ? <InfoRow label="Round Off" value={money(invoice.RoundOffAmount)} /> : null}
      <InfoRow strong label="Grand Total" value={money(invoice.GrandTotal)} />
      {ifAny('TDS', invoice.TdsTotal)}
      {ifAny('Paid Amount', invoice.PaidAmount)}
      {ifAny('Balance', invoice.BalanceAmount, tones.red)}
    </Section>
  );
}

/** What an administrator decides about. */
function subjectOf([invoice, ...items]: readonly [Invoice, ...Item[]]): Subject {
  const { Company, Branch, CompanyCustomer: customer, GrandTotal } = invoice;
  return {
    title: `${i18n.t(kindOf(invoice).name)}: ${customer?.CustomerName ?? '-'}, ${money(GrandTotal)}`,
    facts: {
      Customer: joined(', ', customer?.CustomerName, customer?.Gstin),
      Company: joined(', ', Company?.CompanyName, Branch?.BranchName),
      'Invoice Date': dayText(invoice.InvoiceDate),
      'Due Date': dayText(invoice.DueDate),
      'Grand Total': money(GrandTotal),
      TDS: money(invoice.TdsTotal),
      ...lineFacts(items),
      Notes: invoice.Notes,
      'Terms & Conditions': invoice.Terms,
    },
  };
}

function ActionBar({ invoice, items, read }: { invoice: Invoice; items: Item[]; read: Shown[] }) {
  const { Id, ApprovalStatus } = invoice;
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const me = useMe();
  const { isStill, decide, checking } = useDecision(subjectOf, ...read);
  const [approve, approving] = useSave(APPROVE_INVOICE);
  const [generate, generating] = useSave(GENERATE_INVOICE_PDF);

  const ask = async () => {
    const seen = [invoice, ...items] as const;
    const approveNow = async () => {
      const outcome = await decide(seen, () =>
        approve(
          { Input: { Id, ApprovalStatus: 'Approved' } },
          stepOf(INVOICES, oneInvoice(Id), { ApprovalStatus: true }),
        ),
      );
      if (outcome?.ok)
        tellVerdict(
          outcome.data.ApproveInvoice,
          'Invoice approved successfully',
          'Failed to approve invoice',
        );
    };

    if (!(await isStill(seen))) return;
    const text = [t('Are you sure you want to approve this invoice?'), '', subjectOf(seen).title].join('\n');
    confirm(t('Approve Invoice'), text, { text: 'Approve', onPress: approveNow });
  };
  const download = async () => {
    const isHere = notePlace();
    const outcome = await generate({ Input: { InvoiceId: Id } });
    if (!outcome.ok || !isHere()) return;
    const address = outcome.data.GenerateInvoicePdf?.PdfUrl?.trim();
    if (!address) complain('PDF URL not available');
    else if (!(await openPage(address))) complain('Could not open the PDF');
  };

  if (!ApprovalStatus && !(ApprovalStatus === false && isAdmin(me))) return null;
  return (
    <ScreenFoot style={layout.foot}>
      {ApprovalStatus ? (
        <WideButton
          text="Download Invoice"
          color={tones.green}
          Icon={<Ionicons name="download-outline" size={20} color={Colors.white} />}
          busy={generating}
          onClick={download}
        />
      ) : (
        <WideButton
          text="Approve Invoice"
          color={Colors.primary}
          busy={checking || approving}
          onClick={ask}
        />
      )}
    </ScreenFoot>
  );
}
