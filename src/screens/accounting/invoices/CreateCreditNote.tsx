import { useTranslation } from 'react-i18next';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { Notice } from '@/components/ui/Notice';
import { Page } from '@/components/ui/Page';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import type { Filters } from '@/graphql/filters';
import { storedIn, verdictOn } from '@/graphql/trace';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { names } from '@/settings';
import { useTheme } from '@/theme';
import { amountOf, roundTo } from '@/utils/amounts';

import { recordSelect } from '../shared/choices';
import { ofMyCompanies } from '../shared/documents';
import { dayText, money } from '../shared/figures';
import { Hint } from '../shared/Hint';
import { layout } from '../shared/layout';
import { complain, tellVerdict } from '../shared/saving';
import { InfoRow, Section } from '../shared/Section';
import { CREATE_CREDIT_NOTE, INVOICES, type Invoice } from './documents';

type Values = {
  Invoice?: Pick<Invoice, 'Id' | 'InvoiceNo' | 'InvoiceDate' | 'GrandTotal' | 'CompanyCustomer'>;
  TaxableAmount?: string;
};

const creditNotesOf = (invoiceId: string): Filters => ({
  Conditions: [`OriginalInvoiceId,=,${invoiceId}`, 'and', 'DocumentType,=,CRN'],
  Hierarchy: ofMyCompanies,
});

export default function CreateCreditNote() {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const { control, watch } = useForm<Values>({ mode: 'onChange', defaultValues: { TaxableAmount: '' } });
  const invoice = watch('Invoice');
  const [create, saving] = useSave(CREATE_CREDIT_NOTE);

  const handleSave = async () => {
    const TaxableAmount = amountOf(control.getValues('TaxableAmount'));
    if (!invoice) return complain('Please select an invoice');
    if (TaxableAmount <= 0) return complain('Please enter a valid taxable amount');
    const outcome = await create(
      { Input: { InvoiceId: invoice.Id, TaxableAmount } },
      {
        label: t('Credit note of {{amount}} for {{name}}', {
          amount: money(TaxableAmount),
          name: invoice.CompanyCustomer?.CustomerName,
        }),
        find: verdictOn(
          'CreditNote',
          storedIn(INVOICES, { Filters: creditNotesOf(invoice.Id) }, { SubTotal: TaxableAmount }),
        ),
      },
    );
    if (!outcome.ok) return;
    if (
      tellVerdict(
        outcome.data.CreateCreditNote,
        'Credit Note created successfully',
        'Failed to create credit note',
      )
    )
      nav.goBack();
  };

  const effects = [
    t('Copy customer, company, and branch details from the original invoice'),
    t('Use the same HSN code and GST rates from the original invoice'),
    `${t('Generate a line item')}: "Credit Note for Invoice No.${invoice?.InvoiceNo ?? '...'}"`,
    t('Get a separate serial number (e.g., {{series}}/CN/25-26/001)', { series: names.broker.split(' ')[0] }),
    t('Require approval before being finalized'),
  ];
  const footer = (
    <ScreenFoot style={layout.foot}>
      <WideButton text="Create Credit Note" color={Colors.primary} busy={saving} onClick={handleSave} />
    </ScreenFoot>
  );
  return (
    <Page fixed title="Create Credit Note">
      <FormScroll contentContainerStyle={layout.column} footer={footer}>
        <Section style={layout.fields}>
          <ASelect
            {...recordSelect}
            control={control}
            name="Invoice"
            label="Invoice *"
            title="Invoice"
            placeholder="Select Invoice"
            required
            query={INVOICES}
            disp={['InvoiceNo', 'CompanyCustomer.CustomerName']}
            conditions={['(', 'ApprovalStatus,=,true', 'and', 'DocumentType,=,INV', ')']}
            hierarchy={ofMyCompanies}
          />
          <Hint>{t('Only approved invoices (INV) are shown')}</Hint>
        </Section>
        {invoice ? (
          <Section title="Selected Invoice Details">
            <InfoRow label={`${t('Invoice No')}:`} value={invoice.InvoiceNo} />
            {invoice.InvoiceDate ? (
              <InfoRow label={`${t('Date')}:`} value={dayText(invoice.InvoiceDate, 'D/M/YYYY')} />
            ) : null}
            {invoice.CompanyCustomer?.CustomerName ? (
              <InfoRow label={`${t('Customer')}:`} value={invoice.CompanyCustomer.CustomerName} />
            ) : null}
            {invoice.GrandTotal ? (
              <InfoRow label={`${t('Grand Total')}:`} value={`₹${roundTo(invoice.GrandTotal).toFixed(2)}`} />
            ) : null}
          </Section>
        ) : null}
        <Section style={layout.fields}>
          <Input
            control={control}
            name="TaxableAmount"
            label="Taxable Amount *"
            placeholder="Enter taxable amount (before GST)"
            type="decimal"
            register={{
              required: t('Taxable amount is required'),
              validate: (text) => amountOf(text) >= 0.01 || t('Amount must be greater than 0'),
            }}
          />
          <Hint>
            {t('Enter the taxable amount for the credit note (GST will be calculated automatically)')}
          </Hint>
        </Section>
        <Notice title={t('Note')}>{[t('The credit note will:'), ...effects].join('\n• ')}</Notice>
      </FormScroll>
    </Page>
  );
}
