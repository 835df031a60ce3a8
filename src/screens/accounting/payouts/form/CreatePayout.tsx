import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, Switch, Text, View } from 'react-native';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { Page } from '@/components/ui/Page';
import { SmallButton } from '@/components/ui/SmallButton';
import type { Condition } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useNoteEntries } from '@/hooks/useTyped';
import { useTheme } from '@/theme';
import { toDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import type { ScreenProps } from '@/utils/navigation';
import { equals } from '@/utils/string';

import { BookDates } from '../../shared/BookDates';
import { bankAccountSelect, companySelect, ofCompany, recordSelect } from '../../shared/choices';
import { Deciders, useDeciders } from '../../shared/Deciders';
import {
  COMPANY_VENDORS,
  KYC_VERIFIED_USERS,
  LEDGER_ENTRY_TYPES,
  ofMyCompanies,
} from '../../shared/documents';
import { money } from '../../shared/figures';
import { Hint } from '../../shared/Hint';
import { layout } from '../../shared/layout';
import { SaveFoot } from '../../shared/SaveFoot';
import { booksChanged, complain } from '../../shared/saving';
import { InfoRow, Section } from '../../shared/Section';
import { PAYOUTS, type Payout } from '../documents';
import { onePayout } from '../payout';
import { objectionTo, payoutInput, startOf, type Entered, type Values } from './input';
import { PayoutLine } from './PayoutLine';
import { gstSummary, newLine, type Line } from './totals';
import { usePayoutSave } from './usePayoutSave';

/** No form shows for a payout that was not read: saving would blank it. */
export default function CreatePayout({ route: { params } }: ScreenProps<'CreatePayout'>) {
  const id = params?.payoutId;
  const read = useRead(PAYOUTS, { Filters: onePayout(id) }, { skip: !id, fetchPolicy: 'no-cache' });
  return (
    <Page
      fixed
      title={id ? 'Edit Payout' : 'Create Payout'}
      read={id ? read : undefined}
      waiting="Loading payout..."
      empty="Payout not found"
    >
      <Form stored={read.rows[0]} />
    </Page>
  );
}

function Form({ stored }: { stored?: Payout }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const [start] = useState(() => startOf(stored));
  const { control, watch } = useForm<Values>({ mode: 'onChange', defaultValues: start.values });
  const [entered, setEntered] = useState(start.entered);
  useNoteEntries('payout', entered, setEntered);
  // A change keeps the payout's reviewer and approver.
  const deciders = useDeciders({ skip: !!stored, without: 'admin' });
  const { save, saving } = usePayoutSave(stored?.Id ?? undefined);
  const values = watch();
  const { isDirect, FiscalYear, lines } = entered;
  const input = payoutInput(values, entered);
  const changed = !equals([input, entered], [payoutInput(start.values, start.entered), start.entered]);
  const active: Condition[] = values.Company
    ? [...ofCompany(values.Company), 'and', 'Status,=,Active']
    : ['Status,=,Active'];

  const enter = (changes: Partial<Entered>) => setEntered((now) => ({ ...now, ...changes }));
  const editLine = ({ id }: Line, changes: Partial<Line>) =>
    setEntered((now) => ({
      ...now,
      lines: now.lines.map((line) => (line.id === id ? { ...line, ...changes } : line)),
    }));
  const addLineItem = () => enter({ lines: [...lines, newLine()] });
  const keepOnlyOf = (companyId?: string) => {
    for (const name of ['BankAccount', 'Vendor'] as const)
      if (values[name]?.CompanyId !== companyId) control.setValue(name, undefined);
  };

  const handleSave = async () => {
    const objection = objectionTo(values, entered);
    if (objection) return complain(objection);
    Keyboard.dismiss();
    if (!(await save(input, deciders.chosen))) return;
    showMessage({ message: t(`Payout ${stored ? 'updated' : 'created'} successfully`), type: 'success' });
    booksChanged();
    nav.goBack();
  };

  const footer = (
    <SaveFoot
      text={stored ? 'Update Payout' : 'Create Payout'}
      saving={saving}
      disabled={!!stored && !changed}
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
            onChange={(company) => keepOnlyOf(company?.Id)}
          />
          <ASelect
            {...bankAccountSelect}
            control={control}
            name="BankAccount"
            label="Bank Account *"
            conditions={active}
          />
          <View style={[layout.row, styles.switch]}>
            <Text style={[Fonts.ssmall, Fonts.textblue, layout.fill]}>{t('Direct User Payout')}</Text>
            <Switch
              value={isDirect}
              onValueChange={(on) => enter({ isDirect: on })}
              trackColor={{ true: Colors.altprimary, false: Colors.dot }}
              thumbColor={Colors.white}
              accessibilityLabel={t('Direct User Payout')}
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
          day={toDate(values.PayoutDate)}
          year={FiscalYear}
          onYear={(year) => enter({ FiscalYear: year })}
        />
      </Section>

      <Section>
        <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.primary]}>
          {t('Line Items')} <Text style={Fonts.error}>*</Text>
        </Text>
        <Hint>{t('Add one row per HSN/SAC; rows can carry different GST rates.')}</Hint>
        {lines.map((line, at) => (
          <PayoutLine
            key={line.id}
            line={line}
            position={at + 1}
            onChange={(changes) => editLine(line, changes)}
            onRemove={
              lines.length > 1 ? () => enter({ lines: lines.filter((other) => other !== line) }) : undefined
            }
          />
        ))}
        <SmallButton text="Add Item" icon="add-circle" quiet onPress={addLineItem} />
      </Section>

      <Section title="Summary">
        <InfoRow label="Amount (from items)" value={money(input.Amount)} />
        <FloatingLabelInput
          label={t('TDS % (optional)')}
          placeholder={t('Enter TDS percentage')}
          inputMode="decimal"
          selectTextOnFocus
          value={entered.tds}
          onChangeText={(text) => enter({ tds: text })}
          error={null}
        />
        <InfoRow label="TDS Amount" value={money(input.TdsAmount)} />
        <InfoRow label="GST (from items)" value={gstSummary(input)} />
        <Hint>
          {`CGST: ${input.CgstAmount.toFixed(2)}, SGST: ${input.SgstAmount.toFixed(2)}, IGST: ${input.IgstAmount.toFixed(2)}`}
        </Hint>
        <InfoRow strong label="Net Amount (Amount + GST - TDS)" value={money(input.NetAmount)} />
      </Section>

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

const styles = StyleSheet.create({
  switch: { minHeight: 44, marginBottom: 12 },
});
