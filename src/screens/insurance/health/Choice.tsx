import { Picker } from '@/components/forms/picker/Picker';

type Option<Value> = { label: string; value: Value };

type Props<Value> = {
  label: string;
  options: readonly Option<Value>[];
  value: Value | null | undefined;
  onChange: (value: Value) => unknown;
  locked?: boolean;
  error?: string;
};

/** A select whose value is not a form's own: the screen says what it shows. */
export function Choice<Value>({ onChange, locked, error, ...shown }: Props<Value>) {
  return (
    <Picker<Record<string, unknown>>
      error={error}
      props={{
        ...shown,
        type: 'bottom',
        itemKey: 'value',
        dispKey: 'label',
        allowEdit: !locked,
        onFormChange: (option?: Option<Value>) => option && onChange(option.value),
      }}
    />
  );
}
