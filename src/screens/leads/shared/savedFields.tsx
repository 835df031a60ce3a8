// Fields whose choice is saved at once, as `SavedText` saves by its tick. Another choice can take its place.
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { DateField } from '@/components/forms/fields/DatePicker';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { Picker } from '@/components/forms/picker/Picker';
import type { ListQuery, PickerSettings, Values } from '@/components/forms/picker/settings';
import { OptionField } from '@/components/forms/selects/OptionSelect';
import { Spinner } from '@/components/ui/Spinner';
import type { RowOf } from '@/graphql/builder';
import { useDebounced } from '@/hooks/useDebounced';
import { toDate } from '@/utils/dates';

import type { Change } from './useChange';

/** A choice stands in its field until its own save has ended. Then what is stored stands there. */
export function useChosen<Value>(stored: Value, save: (chosen: Value) => Promise<unknown>) {
  const [chosen, setChosen] = useState<{ value: Value }>();
  const choose = async (value: Value) => {
    const newest = { value };
    setChosen(newest);
    await save(value);
    setChosen((latest) => (latest === newest ? undefined : latest));
  };
  return [chosen ? chosen.value : stored, (value: Value) => void choose(value), Boolean(chosen)] as const;
}

/** A field whose save shows beside its label, unless it ends at once. */
function Saving({ on, children }: { on: boolean; children: ReactNode }) {
  const lasts = useDebounced(on, 300);
  return (
    <View>
      {children}
      {on && lasts && <Spinner small style={styles.sign} />}
    </View>
  );
}

type Field<Chosen> = {
  /** What it is saved as. */
  name: string;
  label: string;
  change: Change;
  /** What is stored with a choice, where that is not its value alone. */
  fields?: (chosen: Chosen) => Record<string, unknown>;
};

type SelectProps<Data, Row> = Field<Row> &
  Omit<PickerSettings<NoInfer<Row>>, 'query' | 'itemKey' | 'multi' | 'value' | 'onFormChange' | 'name'> & {
    /** What the record shows of it. */
    stored?: string | null;
    query: ListQuery<Data>;
    itemKey?: PickerSettings<NoInfer<Row>>['itemKey'];
  };

/** One of the server's records, stored by its `Name`. */
export function SavedSelect<Data, Row = RowOf<Data>>({
  name,
  stored,
  change,
  fields = (row) => ({ [name]: (row as { Name?: string } | undefined)?.Name }),
  ...settings
}: SelectProps<Data, Row>) {
  const [value, onFormChange, isSaving] = useChosen<unknown>(stored, (row) => change(fields(row as Row)));
  const usual = {
    itemKey: 'Name',
    disp: 'Name',
    title: settings.label,
    newScreen: true,
    skipCount: 20,
    minThreshold: 1,
  };
  return (
    <Saving on={isSaving}>
      <Picker error="" props={{ ...usual, ...(settings as object), value, onFormChange }} />
    </Saving>
  );
}

type OptionProps<Value> = Field<Value> & {
  stored?: Value | null;
  options: readonly { label: string; value: Value }[];
  /** All options stay in sight; else a sheet lists them. */
  inSight?: boolean;
  placeholder?: string;
};

/** One of a few fixed choices. */
export function SavedOption<Value>({
  name,
  stored,
  change,
  fields = (value) => ({ [name]: value }),
  inSight,
  ...field
}: OptionProps<Value>) {
  const [value, onChange, isSaving] = useChosen<unknown>(stored, (chosen) => change(fields(chosen as Value)));
  const list = { type: 'bottom', itemKey: 'value', dispKey: 'label' } as const;
  const onFormChange = (option: { value: unknown }) => onChange(option.value);
  return (
    <Saving on={isSaving}>
      {inSight ? (
        <OptionField {...field} value={value} onChange={onChange} />
      ) : (
        <Picker<Values> error="" props={{ ...list, ...field, value, onFormChange }} />
      )}
    </Saving>
  );
}

type DateProps = Field<Date> & { stored: unknown; minDate?: Date; maxDate?: Date };

export function SavedDate({
  name,
  stored,
  change,
  fields = (day) => ({ [name]: day.toISOString() }),
  ...field
}: DateProps) {
  const [value, onChange, isSaving] = useChosen<unknown>(toDate(stored), (day) =>
    change(fields(day as Date)),
  );
  return (
    <Saving on={isSaving}>
      <DateField {...field} value={value} onChange={onChange} error="" />
    </Saving>
  );
}

/** What stands among such fields and cannot be changed there. */
export function FixedText({ label, text }: { label: string; text?: string | number | null }) {
  const { t } = useTranslation();
  return <FloatingLabelInput label={t(label)} placeholder="—" value={String(text || '')} disableInput />;
}

/**
 * For a page of such fields: `const of = fieldsOf(trip, change)`, then `<SavedText {...of('Address', 'Address')} />`. What is
 * shown may have other words than what is stored.
 */
export const fieldsOf =
  <Stored extends object>(stored: Stored | null | undefined, change: Change) =>
  <Name extends keyof Stored & string, Shown = Stored[Name] | undefined>(
    name: Name,
    label: string,
    shown = stored?.[name] as Shown,
  ) => ({ name, label, stored: shown, change });

const styles = StyleSheet.create({ sign: { position: 'absolute', top: 0, right: 0 } });
