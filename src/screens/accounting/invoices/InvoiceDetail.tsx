import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, Text, View } from 'react-native';

import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import type { RowOf } from '@/graphql/builder';
import type { Filters } from '@/graphql/filters';
import type { ResultOf } from '@/graphql/tada';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { openPage } from '@/utils/contactLinks';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';
import { isAdmin } from '@/utils/roles';

import { ofMyCompanies } from '../shared/documents';
import { approvalWord, dayText, money } from '../shared/figures';
import { edgeOf, look, tones, wash } from '../shared/look';
import { Absent, Page } from '../shared/Page';
import { Action, Hint, InfoRow, Passage, Section, StateRow } from '../shared/pieces';
import { complain, tellVerdict } from '../shared/saving';
import { useRows } from '../shared/useRows';
import {
  APPROVE_INVOICE,
  GENERATE_INVOICE_PDF,
  INVOICE_BANK_MAPPINGS,
  INVOICEITEMS,
  INVOICES,
  type Invoice,
} from './documents';
import { kindOf } from './kinds';

export default function InvoiceDetail({ route: { params } }: ScreenProps<'InvoiceDetail'>) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { invoiceId } = params;
  const skip = !invoiceId;
  const ofInvoice: Filters = { Conditions: [`InvoiceId,=,${invoiceId}`] };
  const answer = useRows(INVOICES, { Conditions: [`Id,=,${invoiceId}`], Hierarchy: ofMyCompanies }, { skip });
  const items = useRows(INVOICEITEMS, ofInvoice, { skip });
  const payments = useRows(INVOICE_BANK_MAPPINGS, ofInvoice, { skip }).rows;
  const [invoice] = answer.rows;

  if (!invoice || items.loading) {
    return (
      <Page title="Invoice Details">
        <Absent {...answer} loading={answer.loading || items.loading} notFound="Invoice not found" />
      </Page>
    );
  }
  const { CompanyCustomer: customer, Branch: branch } = invoice;

  return (
    <Page title="Invoice Details">
      <ScrollView contentContainerStyle={look.column}>
        <Section title="Invoice Information">
          <InfoRow label="Invoice No" value={invoice.InvoiceNo} />
          <InfoRow label="Document Type" value={t(kindOf(invoice).name)} />
          <InfoRow label="Invoice Date" value={dayText(invoice.InvoiceDate)} />
          <InfoRow label="Due Date" value={dayText(invoice.DueDate)} />
          <StateRow label="Status" state={approvalWord(invoice.ApprovalStatus)} />
          <StateRow label="Payment Status" state={invoice.PaymentStatus || 'Unpaid'} />
        </Section>
        <Reference note={invoice} />
        <Section title="Customer Information">
          <InfoRow label="Customer" value={customer?.CustomerName} />
          <InfoRow label="GSTIN" value={customer?.Gstin} />
          <InfoRow label="PAN" value={customer?.Pan} />
          <InfoRow label="Email" value={customer?.Email} />
          <InfoRow label="Phone" value={customer?.Phone} />
          <InfoRow label="Address" value={customer?.Address} />
        </Section>
        <Section title="Company Information">
          <InfoRow label="Company" value={invoice.Company?.CompanyName} />
          <InfoRow label="Branch" value={branch?.BranchName} />
          <InfoRow label="GSTIN" value={branch?.Gstin} />
        </Section>
        {items.rows.length > 0 && (
          <Section title="Items">
            {items.rows.map((item) => (
              <Item key={item.Id} item={item} />
            ))}
          </Section>
        )}
        <Amounts invoice={invoice} />
        {payments.length > 0 && (
          <Section title="Payment History">
            {payments.map(({ Id, Amount, BankLedger: credit }) => (
              <View key={Id} style={look.ruled}>
                <InfoRow
                  label={dayText(credit?.TransactionDate)}
                  value={money(Amount)}
                  style={[Fonts.fw600, Fonts.primary]}
                />
                <Hint>
                  {[
                    credit?.CompanyBankAccount?.MfIfscMaster?.BankName,
                    credit?.CompanyBankAccount?.AccNo,
                  ].join(' - ')}
                </Hint>
                {credit?.ReferenceNo ? <Hint>{`${t('Ref')}: ${credit.ReferenceNo}`}</Hint> : null}
              </View>
            ))}
          </Section>
        )}
        <Passage title="Notes" text={invoice.Notes} />
        <Passage title="Terms & Conditions" text={invoice.Terms} />
      </ScrollView>
      <ActionBar invoice={invoice} />
    </Page>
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
      style={[edgeOf(color), { backgroundColor: wash(tones.coral) }]}
    >
      <InfoRow label="Original Invoice" value={original.InvoiceNo} />
      <InfoRow label="Invoice Date" value={dayText(original.InvoiceDate)} />
      <InfoRow label="Invoice Amount" value={money(original.GrandTotal)} />
      <Action
        text="View Original Invoice"
        icon="eye-outline"
        color={color}
        onPress={() => nav.push('InvoiceDetail', { invoiceId: original.Id })}
      />
    </Section>
  );
}

function Item({ item }: { item: RowOf<ResultOf<typeof INVOICEITEMS>> }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const gst = item.CgstRate
    ? `CGST ${item.CgstRate}% + SGST ${item.SgstRate ?? 0}%`
    : `IGST ${item.IgstRate ?? 0}%`;
  return (
    <View style={look.ruled}>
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

function ActionBar({ invoice: { Id, ApprovalStatus } }: { invoice: Invoice }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const me = useMe();
  const [approve, approving] = useSave(APPROVE_INVOICE);
  const [generate, generating] = useSave(GENERATE_INVOICE_PDF, { repeat: true });

  const approveNow = async () => {
    const outcome = await approve({ Input: { Id, ApprovalStatus: 'Approved' } });
    if (outcome.ok)
      tellVerdict(outcome.data.ApproveInvoice, 'Invoice approved successfully', 'Failed to approve invoice');
  };
  const ask = () =>
    Alert.alert(t('Approve Invoice'), t('Are you sure you want to approve this invoice?'), [
      { text: t('Cancel'), style: 'cancel' },
      { text: t('Approve'), onPress: () => void approveNow() },
    ]);
  const download = async () => {
    const outcome = await generate({ Input: { InvoiceId: Id } });
    if (!outcome.ok) return;
    const address = outcome.data.GenerateInvoicePdf?.PdfUrl?.trim();
    if (!address) complain('PDF URL not available');
    else if (!(await openPage(address))) complain('Could not open the PDF');
  };

  if (!ApprovalStatus && !(ApprovalStatus === false && isAdmin(me))) return null;
  return (
    <ScreenFoot style={look.foot}>
      {ApprovalStatus ? (
        <WideButton
          text="Download Invoice"
          color={tones.green}
          Icon={<Ionicons name="download-outline" size={20} color={Colors.white} />}
          busy={generating}
          onClick={download}
        />
      ) : (
        <WideButton text="Approve Invoice" color={Colors.primary} busy={approving} onClick={ask} />
      )}
    </ScreenFoot>
  );
}
