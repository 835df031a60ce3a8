import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { Input } from '@/components/forms/fields/Input';
import { Toggle } from '@/components/forms/fields/Toggle';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm, useVerdict } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { Page } from '@/components/ui/Page';
import { SmallButton } from '@/components/ui/SmallButton';
import { useEntryStore, usePart, type EntryStore } from '@/entries/useEntries';
import { useNoteDecision } from '@/entries/useTyped';
import type { Condition } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { toDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';
import { equals } from '@/utils/string';

import { BookDates } from '../../shared/BookDates';
import { bankAccountSelect, companySelect, keepOnlyOf, ofCompany, recordSelect } from '../../shared/choices';
import { Deciders, useDeciders } from '../../shared/Deciders';
import {
  COMPANY_VENDORS,
  KYC_VERIFIED_USERS,
  LEDGER_ENTRY_TYPES,
  ofMyCompanies,
} from '../../shared/documents';
import { money } from '../../shared/figures';
import { GstTypeChips } from '../../shared/GstChips';
import { gstTypeBetween } from '../../shared/gstStates';
import { Hint } from '../../shared/Hint';
import { layout } from '../../shared/layout';
import { SaveFoot } from '../../shared/SaveFoot';
import { complain } from '../../shared/saving';
import { InfoRow, Section } from '../../shared/Section';
import { useGstType } from '../../shared/useGstType';
import { PAYOUTS, type Payout } from '../documents';
import { onePayout } from '../payout';
import {
  gstTypeOf,
  objectionTo,
  payoutInput,
  startOf,
  storedGstType,
  wordings,
  type Entered,
  type Values,
} from './input';
import { PayoutLine } from './PayoutLine';
import { gstSummary, newLine } from './totals';
import { usePayoutSave } from './usePayoutSave';

/** No form shows for a payout that was not read: saving would blank it. */
export default function CreatePayout({ route: { params } }: ScreenProps<'CreatePayout'>) {
  const id = params?.payoutId;
  const read = useRead(
    PAYOUTS,
    { Filters: onePayout(id) },
    { skip: !id, fetchPolicy: 'network-only', forSave: true },
  );
  return (
    <Page
      fixed
      title={id ? 'Edit Payout' : 'Create Payout'}
      read={id ? read : undefined}
      waiting="Loading payout..."
      empty="Payout not found"
    >
      <Form stored={read.rows[0]} readAgain={read.readAgain} />
    </Page>
  );
}

function Form({ stored, readAgain }: { stored?: Payout; readAgain: () => Promise<unknown> }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const start = useMemo(() => startOf(stored), [stored]);
  const { control, watch } = useForm<Values>({ mode: 'onChange', defaultValues: start.values });
  const beside = useEntryStore(start.entered, wordings);
  const isDirect = usePart(beside, (now) => now.isDirect);
  const year = usePart(beside, ({ FiscalYear }) => FiscalYear);
  // A change keeps the payout's reviewer and approver.
  const deciders = useDeciders({ skip: !!stored, without: 'admin' });
  const company = watch('Company');
  const payee = watch(isDirect ? 'User' : 'Vendor');
  const gst = useGstType(company, [payee], (companyState) => gstTypeOf(company, payee, companyState, stored));
  const { save, saving } = usePayoutSave({
    forms: [control, beside],
    inputOf: () => payoutInput(watch(), beside.now, gst.type),
    payout: stored,
    readAgain,
  });
  // A stored kind may be the wrong one, unless the states tell it, or may still do so.
  const isTold = gst.asking || gstTypeBetween(gst.companyState, payee?.State);
  const isOpen = !gst.type || gst.isTapped || (Boolean(stored) && !isTold);
  const kind = storedGstType(stored);
  const differs = () => {
    const values = control.store.record.fieldVals as Values;
    const { now } = beside;
    return !equals(
      [payoutInput(values, now, gst.isTapped ? gst.type : kind), now],
      [payoutInput(start.values, start.entered, kind), start.entered],
    );
  };
  // Where the states tell another kind than the stored one, that can be saved as it is shown.
  const isMisTaxed = Boolean(kind && gst.type && kind !== gst.type);
  // The form is drawn again when this turns over, not at every key.
  useVerdict(control, differs);
  const changed = usePart(beside, differs);
  useNoteDecision(!!stored && changed && !saving, false);
  const active: Condition[] = company
    ? [...ofCompany(company), 'and', 'Status,=,Active']
    : ['Status,=,Active'];

  const handleSave = async () => {
    const values = watch();
    const objection = objectionTo(values, beside.now, gst.type);
    if (objection) return complain(objection);
    const name = (isDirect ? values.User?.FullName : values.Vendor?.VendorName) ?? '';
    if (!(await save(deciders.chosen, name))) return;
    showMessage({ message: t(`Payout ${stored ? 'updated' : 'created'} successfully`), type: 'success' });
    nav.goBack();
  };

  const footer = (
    <SaveFoot
      text={stored ? 'Update Payout' : 'Create Payout'}
      saving={saving}
      disabled={stored ? !changed && !isMisTaxed : deciders.awaited}
      onSave={handleSave}
    />
  );
  return (
    <FormScroll contentContainerStyle={layout.column} footer={footer}>
      <Section>
        <View>
          <ASelect
            {...companySelect}
            control={control}
            name="Company"
            onChange={(row) => keepOnlyOf(row, control, ['BankAccount', 'Vendor'])}
          />
          <ASelect
            {...bankAccountSelect}
            control={control}
            name="BankAccount"
            label="Bank Account *"
            required
            conditions={active}
          />
          <View style={[layout.row, styles.switch]}>
            <Text style={[Fonts.ssmall, Fonts.textblue, layout.fill]}>{t('Direct User Payout')}</Text>
            <Toggle
              label="Direct User Payout"
              value={isDirect}
              onChange={(on) => beside.change({ isDirect: on })}
            />
          </View>
          {isDirect ? (
            <ASelect
              key="User"
              {...recordSelect}
              control={control}
              name="User"
              label="User *"
              title="User"
              placeholder="Select KYC Verified User"
              required
              query={KYC_VERIFIED_USERS}
              disp={['FullName', 'UserName']}
            />
          ) : (
            <ASelect
              key="Vendor"
              {...recordSelect}
              control={control}
              name="Vendor"
              label="Vendor *"
              title="Vendor"
              placeholder="Select Vendor"
              required
              query={COMPANY_VENDORS}
              disp="VendorName"
              conditions={active}
              hierarchy={ofMyCompanies}
            />
          )}
          <ASelect
            {...recordSelect}
            control={control}
            name="PayoutType"
            label="Payout Type *"
            title="Payout Type"
            placeholder="Select Payout Type"
            required
            query={LEDGER_ENTRY_TYPES}
            disp="Name"
            terms
            conditions={['Direction,=,D']}
          />
        </View>
        <Deciders {...deciders} changed={changed && !stored} />
        <BookDates
          control={control}
          names={['PayoutDate', 'DueDate']}
          label="Payout Date *"
          first={[start.values.PayoutDate, start.values.DueDate]}
          day={toDate(watch('PayoutDate'))}
          year={year}
          onYear={(FiscalYear) => beside.change({ FiscalYear })}
        />
      </Section>

      <Lines beside={beside} />
      <Summary beside={beside} gst={gst} isOpen={isOpen} />

      <Section style={layout.fields}>
        <Input
          control={control}
          name="Description"
          label="Description"
          placeholder="Enter description"
          multiline
          numberOfLines={3}
        />
        <Input
          control={control}
          name="Notes"
          label="Notes"
          placeholder="Enter notes"
          multiline
          numberOfLines={3}
        />
        <Input control={control} name="Category" label="Category" placeholder="Enter category" />
      </Section>
    </FormScroll>
  );
}

function Lines({ beside }: { beside: EntryStore<Entered> }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const lines = usePart(beside, (now) => now.lines);
  return (
    <Section>
      <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.primary]}>
        {t('Line Items')} <Text style={Fonts.error}>*</Text>
      </Text>
      <Hint>{t('Add one row per HSN/SAC; rows can carry different GST rates.')}</Hint>
      {lines.map((line, at) => (
        <PayoutLine key={line.id} beside={beside} line={line} position={at + 1} isOnly={lines.length === 1} />
      ))}
      <SmallButton
        text="Add Item"
        icon="add-circle"
        entry
        quiet
        onPress={() => beside.change({ lines: [...beside.now.lines, newLine()] })}
      />
    </Section>
  );
}

type SummaryProps = {
  beside: EntryStore<Entered>;
  gst: ReturnType<typeof useGstType>;
  /** The user decides on the kind of tax. */
  isOpen: boolean;
};

function Summary({ beside, gst, isOpen }: SummaryProps) {
  const { t } = useTranslation();
  const entered = usePart(beside, (now) => now);
  const input = payoutInput({}, entered, gst.type);
  const isTaxed = input.TotalGstAmount > 0;
  return (
    <Section title="Summary">
      <InfoRow label="Amount (from items)" value={money(input.Amount)} />
      <FloatingLabelInput
        label={t('TDS % (optional)')}
        placeholder={t('Enter TDS percentage')}
        inputMode="decimal"
        selectTextOnFocus
        value={entered.tds}
        onChangeText={(text) => beside.change({ tds: text })}
        error={null}
      />
      <InfoRow label="TDS Amount" value={money(input.TdsAmount)} />
      <InfoRow label="GST (from items)" value={gstSummary(input)} />
      {isTaxed && isOpen && <GstTypeChips value={gst.type} onChange={gst.tap} />}
      {(gst.type || !isTaxed) && (
        <Hint>
          {`CGST: ${input.CgstAmount.toFixed(2)}, SGST: ${input.SgstAmount.toFixed(2)}, IGST: ${input.IgstAmount.toFixed(2)}`}
        </Hint>
      )}
      <InfoRow strong label="Net Amount (Amount + GST - TDS)" value={money(input.NetAmount)} />
    </Section>
  );
}

const styles = StyleSheet.create({
  switch: { minHeight: 44, marginBottom: 12 },
});
