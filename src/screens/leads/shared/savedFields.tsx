// Fields whose choice is saved at once, as `SavedText` saves by its tick. Another choice can take its place.
import type { ReactNode } from 'react';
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

import { useChosen, type Change } from './useChange';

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
  const [value, isSaving] = useChosen(name, stored, change);
  const onFormChange = (row: Row) => void change.save(fields(row), { [name]: row });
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
  const [value, isSaving] = useChosen(name, stored, change);
  const onChange = (chosen: Value) => void change.save(fields(chosen), { [name]: chosen });
  const list = { type: 'bottom', itemKey: 'value', dispKey: 'label' } as const;
  const onFormChange = (option: { value: Value }) => onChange(option.value);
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
  const [value, isSaving] = useChosen(name, toDate(stored), change);
  const onChange = (day: Date) => void change.save(fields(day), { [name]: day });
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
