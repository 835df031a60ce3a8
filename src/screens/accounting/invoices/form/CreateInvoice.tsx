import dayjs from 'dayjs';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import type { FormControl } from '@/components/forms/formState/types';
import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { Page } from '@/components/ui/Page';
import { SmallButton } from '@/components/ui/SmallButton';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useEntryStore, usePart, type EntryStore } from '@/entries/useEntries';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { amountOf } from '@/utils/amounts';
import { toDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';

import { BookDates } from '../../shared/BookDates';
import { bankAccountSelect, companySelect, keepOnlyOf, ofCompany, recordSelect } from '../../shared/choices';
import { Deciders, useDeciders } from '../../shared/Deciders';
import { BRANCHS, COMPANY_CUSTOMERS, ofMyCompanies } from '../../shared/documents';
import { getFiscalYearStart, money } from '../../shared/figures';
import { GstTypeChips, type GstType } from '../../shared/GstChips';
import { Hint } from '../../shared/Hint';
import { layout } from '../../shared/layout';
import { complain } from '../../shared/saving';
import { InfoRow, Section } from '../../shared/Section';
import { useGstType } from '../../shared/useGstType';
import { advanceOf, gstTypeOf, invoiceInput, withAdvance, type Entered, type Values } from './input';
import { LineCard } from './LineCard';
import { Proformas } from './Proformas';
import { calculateTotals, newLine } from './tax';
import { useInvoiceSave } from './useInvoiceSave';

export default function CreateInvoice() {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const nav = useNav();
  const [today] = useState(() => new Date());
  const { control, watch, formState } = useForm<Values>({
    mode: 'onChange',
    defaultValues: { Notes: '', Terms: '' },
  });
  const deciders = useDeciders();
  const beside = useEntryStore<Entered>({
    FiscalYear: getFiscalYearStart(today),
    lines: [],
    advance: '0',
    ticked: {},
  });
  const year = usePart(beside, ({ FiscalYear }) => FiscalYear);
  const { save, saving } = useInvoiceSave();
  const [Company, Branch, Customer] = [watch('Company'), watch('Branch'), watch('Customer')];
  const { type, tap } = useGstType(Company, [Branch, Customer], (companyState, last) =>
    gstTypeOf({ Branch, Customer }, companyState, last),
  );

  const handleSave = async () => {
    if (!Company) return complain('Please select a company');
    if (!Customer) return complain('Please select a customer');
    const { lines } = beside.now;
    if (!lines.length) return complain('Please add at least one item');
    if (!type) return complain('Please select the GST type');
    const input = { ...invoiceInput(watch(), beside.now, type), ...deciders.chosen };
    if (!(await save(input, lines, Customer.CustomerName ?? ''))) return;
    showMessage({ message: t('Invoice created successfully'), type: 'success' });
    nav.goBack();
  };

  const footer = (
    <ScreenFoot style={layout.foot}>
      <WideButton
        text="Save Invoice"
        color={Colors.primary}
        busy={saving}
        disabled={deciders.awaited}
        onClick={handleSave}
      />
    </ScreenFoot>
  );
  return (
    <Page fixed title="Create Invoice">
      <FormScroll contentContainerStyle={layout.column} footer={footer}>
        <Section title="Company & Customer">
          <View>
            <ASelect
              {...companySelect}
              control={control}
              name="Company"
              onChange={(row) => keepOnlyOf(row, control, ['Branch', 'Customer', 'BankAccount'])}
            />
            <ASelect
              {...recordSelect}
              control={control}
              name="Branch"
              label="Branch"
              title="Branch"
              placeholder="Select Branch"
              query={BRANCHS}
              disp="BranchName"
              conditions={ofCompany(Company)}
            />
            <ASelect
              {...recordSelect}
              control={control}
              name="Customer"
              label="Customer *"
              title="Customer"
              placeholder="Select Customer"
              required
              query={COMPANY_CUSTOMERS}
              disp={['CustomerName', 'State']}
              conditions={ofCompany(Company)}
              hierarchy={ofMyCompanies}
            />
            <ASelect
              {...bankAccountSelect}
              control={control}
              name="BankAccount"
              conditions={ofCompany(Company)}
            />
          </View>
          <Deciders {...deciders} changed={formState.isDirty} />
          <BookDates
            control={control}
            names={['InvoiceDate', 'DueDate']}
            label="Invoice Date"
            first={[today, dayjs(today).add(30, 'day').toDate()]}
            day={toDate(watch('InvoiceDate'))}
            year={year}
            onYear={(FiscalYear) => beside.change({ FiscalYear })}
          />
          <GstTypeChips value={type} onChange={tap} />
        </Section>

        <Items beside={beside} control={control} type={type} />
        <Summary beside={beside} type={type} companyId={Company?.Id} customerId={Customer?.Id} />

        <Section style={layout.fields}>
          <Input control={control} name="Notes" label="Notes" multiline minHeight={90} />
          <Input control={control} name="Terms" label="Terms & Conditions" multiline minHeight={90} />
        </Section>
      </FormScroll>
    </Page>
  );
}

type PartProps = { beside: EntryStore<Entered>; type: GstType | undefined };

function Items({ beside, control, type }: PartProps & { control: FormControl<Values> }) {
  const { t } = useTranslation();
  const lines = usePart(beside, (now) => now.lines);
  return (
    <Section title="Items">
      {lines.map((line, at) => (
        <LineCard
          key={line.tempId}
          control={control}
          beside={beside}
          line={line}
          position={at + 1}
          type={type}
        />
      ))}
      {lines.length ? null : <Hint>{t('No items added yet')}</Hint>}
      <SmallButton
        text="Add Item"
        icon="add-circle"
        entry
        quiet
        onPress={() => beside.change({ lines: [...beside.now.lines, newLine(Date.now())] })}
      />
    </Section>
  );
}

type SummaryProps = PartProps & { companyId?: string; customerId?: string };

function Summary({ beside, type, companyId, customerId }: SummaryProps) {
  const { t } = useTranslation();
  const entered = usePart(beside, (now) => now);
  const totals = calculateTotals(entered.lines, type);
  const paid = advanceOf(entered, customerId);
  if (!entered.lines.length) return null;
  return (
    <Section title="Summary">
      <InfoRow label="Sub Total" value={money(totals.SubTotal)} />
      {type === 'igst' && <InfoRow label="IGST" value={money(totals.IgstTotal)} />}
      {type === 'cgst_sgst' && (
        <>
          <InfoRow label="CGST" value={money(totals.CgstTotal)} />
          <InfoRow label="SGST" value={money(totals.SgstTotal)} />
        </>
      )}
      <InfoRow strong label="Grand Total" value={money(totals.GrandTotal)} />
      <FloatingLabelInput
        label={t('Advance Received')}
        placeholder="0"
        inputMode="decimal"
        selectTextOnFocus
        value={paid.advance}
        onChangeText={(advance) => beside.change(withAdvance(entered, advance, customerId))}
        error={null}
      />
      <Proformas
        key={`${companyId} ${customerId}`}
        companyId={companyId}
        customerId={customerId}
        ticked={paid.ids}
        beside={beside}
      />
      <InfoRow
        strong
        label="Net Receivable"
        value={money(Math.max(0, totals.GrandTotal - amountOf(paid.advance)))}
      />
    </Section>
  );
}
