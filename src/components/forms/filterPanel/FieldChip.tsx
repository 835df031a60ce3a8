import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { DateRange } from '@/components/ui/DateRange';
import { rangeText } from '@/components/ui/dateRangeRules';
import { Press } from '@/components/ui/Press';
import { useDay } from '@/hooks/useDay';
import { term } from '@/translations';
import { toDate } from '@/utils/dates';
import { getValForKey } from '@/utils/string';

import type { FormControl } from '../formState/types';
import { ASelect } from '../selects/ASelect';
import { FormSelect } from '../selects/FormSelect';
import { ChipFace, ChipShell } from './Chip';
import {
  isChosen,
  type AsyncField,
  type Choice,
  type DateField,
  type FilterVal,
  type PanelField,
  type RangeValue,
  type SelectField,
} from './fields';
import { MultiSelectHorizontalScroll } from './MultiSelectHorizontalScroll';

export type PanelValues = Record<string, unknown>;

type ChipProps<Field> = {
  field: Field & { name: string };
  /** What the chip is called. */
  label: string;
  /** What the form holds. */
  value: unknown;
  control: FormControl<PanelValues>;
};

type Props = {
  field: PanelField;
  value: unknown;
  control: FormControl<PanelValues>;
  sortArr?: readonly Choice[];
  order: Pick<FilterVal, 'SortField' | 'SortOrder'>;
};

/** The chip of one field, which opens that field's own picker. */
export function FieldChip({ field, value, control, sortArr = [], order }: Props) {
  const { t } = useTranslation();
  const label = t(field.label ?? field.name);
  const chip = { label, value, control };
  switch (field.type) {
    case 'DateRange':
      return <DateChip {...chip} field={field} />;
    case 'AsyncSelect':
      return <AsyncChip {...chip} field={field} />;
    case 'Select':
      return <SelectChip {...chip} field={field} />;
    case 'MultiSelect':
      return (
        <MultiSelectHorizontalScroll
          data={field.data}
          name={field.name}
          defaultValue={field.defaultValue}
          control={control}
        />
      );
    case 'Sort':
      return <SortChips {...chip} field={field} sortArr={sortArr} order={order} />;
    default:
      return null;
  }
}

function DateChip({ field, label, value, control }: ChipProps<DateField>) {
  // A default that goes by today is read anew on each day.
  useDay();
  const chosen = isChosen(value);
  const { startDate, endDate } = (value ?? field.defaultValue ?? {}) as RangeValue;
  // Without a range the list has no limit, and today's date would claim one.
  const days = startDate || endDate ? rangeText(startDate, endDate) : '';
  const [open, setOpen] = useState(false);
  // The calendar reads its range when it is made, so each opening makes one that begins with what is chosen now.
  const [opening, setOpening] = useState('');
  const show = () => {
    setOpening(JSON.stringify([startDate, endDate]));
    setOpen(true);
  };
  return (
    <ChipShell label={label} chosen={chosen} clear={() => control.setValue(field.name, undefined)}>
      <Press label={days ? `${label}, ${days}` : label} onPress={show} expanded={open}>
        <ChipFace text={days || label} chosen={chosen} icon="calendar-outline" end="chevron-down" />
      </Press>
      {opening !== '' && (
        <DateRange
          key={opening}
          open={open}
          setOpen={setOpen}
          defStartDate={toDate(startDate)}
          defEndDate={toDate(endDate)}
          minDate={field.minDate}
          maxDate={field.maxDate}
          buttons={field.buttons}
          onDateChange={(range) => {
            control.setValue(field.name, range);
            setOpen(false);
          }}
        />
      )}
    </ChipShell>
  );
}

/** The button under a list of choices that takes the choice back and leaves the list. */
const makeReset = (clear: () => void) =>
  function Reset({ close }: { close: () => void }) {
    const press = () => {
      clear();
      close();
    };
    return <Button text="Reset" onClick={press} containerStyle={styles.reset} />;
  };

function AsyncChip({ field, label, value, control }: ChipProps<AsyncField>) {
  const { t } = useTranslation();
  const {
    name,
    query,
    itemKey,
    display,
    terms,
    defaultValue,
    hierarchy,
    sort,
    distinct,
    conditions,
    snakeCols,
    skipPkSort,
  } = field;
  const clear = () => control.setValue(name, undefined);
  const [Reset] = useState(() => makeReset(clear));
  const chosen = isChosen(value);
  const held = chosen ? getValForKey(value, '__label') : null;
  const text = typeof held !== 'string' ? label : terms ? t(term(held)) : held;
  return (
    <ChipShell label={label} chosen={chosen} clear={clear}>
      <ASelect
        control={control}
        name={name}
        label={label}
        title={label}
        defaultValue={defaultValue}
        saveItem
        query={query}
        itemKey={itemKey}
        disp={display}
        terms={terms}
        minThreshold={0}
        newScreen
        hierarchy={hierarchy}
        sort={sort}
        distinct={distinct}
        conditions={conditions}
        snakeCols={snakeCols}
        skipPkSort={skipPkSort}
        renderButton={Reset}
        CustomView={<ChipFace text={text} chosen={chosen} end="chevron-forward" />}
      />
    </ChipShell>
  );
}

function SelectChip({ field, label, value, control }: ChipProps<SelectField>) {
  const { t } = useTranslation();
  const { name, options, icon, defaultValue } = field;
  const clear = () => control.setValue(name, undefined);
  const [Reset] = useState(() => makeReset(clear));
  const chosen = isChosen(value);
  const option = options.find((entry) => entry.value === value);
  return (
    <ChipShell label={label} chosen={chosen} clear={clear}>
      <FormSelect
        control={control}
        name={name}
        label={label}
        defaultValue={defaultValue}
        options={options.map((entry) => ({ label: t(entry.label), value: entry.value }))}
        renderButton={Reset}
        CustomView={
          <ChipFace
            text={chosen ? t(option?.label ?? String(value)) : label}
            chosen={chosen}
            icon={icon}
            end="chevron-down"
          />
        }
      />
    </ChipShell>
  );
}

const orders = [
  { label: 'Asc', value: 'asc' },
  { label: 'Desc', value: 'desc' },
] as const;

type SortProps = ChipProps<unknown> & Pick<Props, 'order'> & { sortArr: readonly Choice[] };

/** The column to sort by and the direction, both among the panel's values. */
function SortChips({ label, control, sortArr, order }: SortProps) {
  const { t } = useTranslation();
  const field = control.getValues('SortField');
  const direction = control.getValues('SortOrder') ?? order.SortOrder ?? 'asc';
  const options = sortArr.map((entry) => ({ ...entry, label: t(entry.label) }));
  const sorted = { type: 'Select' as const, name: 'SortField', options, defaultValue: order.SortField };
  return (
    <View style={styles.sort}>
      <SelectChip field={sorted} label={label} value={field} control={control} />
      <View role="radiogroup" accessibilityLabel={label} style={styles.sort}>
        {orders.map(({ label: text, value }) => (
          <ChipShell key={value} label={text} chosen={false} clear={() => undefined}>
            <Press
              label={t(text)}
              role="radio"
              checked={direction === value}
              onPress={() => control.setValue('SortOrder', value)}
            >
              <ChipFace
                text={t(text)}
                chosen={false}
                icon={direction === value ? 'radio-button-on' : 'radio-button-off'}
              />
            </Press>
          </ChipShell>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  reset: { margin: 16, borderRadius: 12 },
  sort: { flexDirection: 'row', gap: 8 },
});
