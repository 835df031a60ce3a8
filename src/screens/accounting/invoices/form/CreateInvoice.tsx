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
import { Chips } from '@/components/ui/Chips';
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
import { Hint } from '../../shared/Hint';
import { layout } from '../../shared/layout';
import { complain } from '../../shared/saving';
import { InfoRow, Section } from '../../shared/Section';
import { invoiceInput, type Entered, type Values } from './input';
import { LineCard } from './LineCard';
import { Proformas } from './Proformas';
import { calculateTotals, computeLine, gstTypeBetween, newLine, type GstType } from './tax';
import { useInvoiceSave } from './useInvoiceSave';

const gstTypes = [
  { value: 'cgst_sgst', label: 'CGST + SGST' },
  { value: 'igst', label: 'IGST' },
] as const;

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
    GstType: 'cgst_sgst',
    ownType: 'cgst_sgst',
    FiscalYear: getFiscalYearStart(today),
    lines: [],
    advance: '0',
    ticked: { customerId: undefined, ids: [] },
  });
  const type = usePart(beside, ({ GstType }) => GstType);
  const year = usePart(beside, ({ FiscalYear }) => FiscalYear);
  const { save, saving } = useInvoiceSave();
  const Company = watch('Company');
  const Customer = watch('Customer');

  const setGstType = (next: GstType) => {
    const { GstType, lines } = beside.now;
    if (next === GstType) return;
    beside.change({ GstType: next, lines: lines.map((line) => computeLine(line, next)) });
  };
  const followStates = () => {
    const customer = control.getValues('Customer');
    if (!customer) return;
    const supplier = control.getValues('Branch')?.StateName;
    setGstType(gstTypeBetween(supplier, customer.State) ?? beside.now.ownType);
  };
  const chooseGstType = (ownType: GstType) => {
    beside.change({ ownType });
    setGstType(ownType);
  };
  /** What one customer has paid in advance is not taken off another one's invoice. */
  const followCustomer = () => {
    const { ticked } = beside.now;
    const customer = control.getValues('Customer');
    if (customer && ticked.ids.length && ticked.customerId !== customer.Id)
      beside.change({ advance: '0', ticked: { ids: [] } });
    followStates();
  };
  const followCompany = (company?: Values['Company']) => {
    keepOnlyOf(company, control, ['Branch', 'Customer', 'BankAccount']);
    followCustomer();
  };

  const handleSave = async () => {
    if (!Company) return complain('Please select a company');
    if (!Customer) return complain('Please select a customer');
    const { lines } = beside.now;
    if (!lines.length) return complain('Please add at least one item');
    const input = { ...invoiceInput(watch(), beside.now), ...deciders.chosen };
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
            <ASelect {...companySelect} control={control} name="Company" onChange={followCompany} />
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
              onChange={followStates}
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
              onChange={followCustomer}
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
          <Chips wrap caption="GST Type" options={gstTypes} value={type} onChange={chooseGstType} />
        </Section>

        <Items beside={beside} control={control} />
        <Summary beside={beside} companyId={Company?.Id} customerId={Customer?.Id} />

        <Section style={layout.fields}>
          <Input control={control} name="Notes" label="Notes" multiline minHeight={90} />
          <Input control={control} name="Terms" label="Terms & Conditions" multiline minHeight={90} />
        </Section>
      </FormScroll>
    </Page>
  );
}

function Items({ beside, control }: { beside: EntryStore<Entered>; control: FormControl<Values> }) {
  const { t } = useTranslation();
  const type = usePart(beside, ({ GstType }) => GstType);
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

type SummaryProps = { beside: EntryStore<Entered>; companyId?: string; customerId?: string };

function Summary({ beside, companyId, customerId }: SummaryProps) {
  const { t } = useTranslation();
  const { GstType, lines, advance } = usePart(beside, (now) => now);
  const totals = calculateTotals(lines);
  if (!lines.length) return null;
  return (
    <Section title="Summary">
      <InfoRow label="Sub Total" value={money(totals.SubTotal)} />
      {GstType === 'igst' ? (
        <InfoRow label="IGST" value={money(totals.IgstTotal)} />
      ) : (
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
        value={advance}
        onChangeText={(text) => beside.change({ advance: text })}
        error={null}
      />
      <Proformas
        key={`${companyId} ${customerId}`}
        companyId={companyId}
        customerId={customerId}
        beside={beside}
      />
      <InfoRow
        strong
        label="Net Receivable"
        value={money(Math.max(0, totals.GrandTotal - amountOf(advance)))}
      />
    </Section>
  );
}
