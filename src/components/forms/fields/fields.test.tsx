import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Text } from 'react-native';

import { Button } from '@/components/ui/Button';
import { TapArea } from '@/components/ui/TapArea';
import { i18n } from '@/translations';

import type { FormControl } from '../formState/types';
import { useForm } from '../formState/useForm';
import { PAUSE } from '../formState/usePause';
import { usePlatformForm } from '../formState/usePlatformForm';
import { CustomMinAmount, Mobile } from '../rules';
import { ASelect } from '../selects/ASelect';
import { FormSelect } from '../selects/FormSelect';
import { OptionSelect } from '../selects/OptionSelect';
import { DatePicker } from './DatePicker';
import { Input } from './Input';
import { TimePickerComponent } from './TimePickerComponent';

jest.mock('@/hooks/useNav', () => ({ useNav: () => ({}) }));

type Values = { Text: string; Owner: { Mobile: string }; Kind: unknown; Day: Date; Time: unknown };
type Fields = (control: FormControl<Values>) => ReactNode;
type Props = { fields: Fields; defaultValues?: Partial<Values> };

let control: FormControl<Values>;
const remember = (given: FormControl<Values>) => void (control = given);

function Drawn({ form, fields }: { form: { control: FormControl<Values>; state: string }; fields: Fields }) {
  remember(form.control);
  return (
    <>
      {fields(form.control)}
      <Text testID="state">{form.state}</Text>
    </>
  );
}
const stateOf = ({ isValid, isDirty }: { isValid: boolean; isDirty: boolean }) =>
  `${isValid ? 'valid' : 'invalid'} ${isDirty ? 'dirty' : 'clean'}`;
function Own({ fields, defaultValues }: Props) {
  const form = useForm<Values>({ mode: 'all', defaultValues });
  return <Drawn form={{ control: form.control, state: stateOf(form.formState) }} fields={fields} />;
}
function Platform({ fields, defaultValues }: Props) {
  const form = usePlatformForm<Values>({ mode: 'all', defaultValues });
  return <Drawn form={{ control: form.control, state: stateOf(form.formState) }} fields={fields} />;
}

const t = (key: string) => i18n.t(key);
const wait = (time = 0) => act(() => jest.advanceTimersByTimeAsync(time));
const state = () => screen.getByTestId('state').props.children as string;
const type = async (text: string) => {
  fireEvent.changeText(screen.getByLabelText('Field'), text);
  await wait();
};
const kinds = ['Loan', 'Card'].map((label) => ({ label, value: label.toLowerCase() }));

beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  // An iPhone takes its time to close a dialog.
  await wait(1000);
  jest.useRealTimers();
});

describe.each([
  ['useForm', Own],
  ['usePlatformForm', Platform],
])('%s', (_name, Form) => {
  async function open(fields: Fields, defaultValues?: Partial<Values>) {
    render(<Form fields={fields} defaultValues={defaultValues} />);
    await wait();
  }
  async function redraw(fields: Fields) {
    screen.rerender(<Form fields={fields} />);
    await wait();
  }

  test('a newer record empties no field that has brought its own default', async () => {
    const fields: Fields = (form) => <Input control={form} name="Text" label="Field" defaultValue="own" />;
    await open(fields, { Kind: 'loan' });
    screen.rerender(<Form fields={fields} defaultValues={{ Kind: 'card' }} />);
    await wait();
    expect([control.getValues('Text'), control.getValues('Kind')]).toEqual(['own', 'card']);
  });

  test('the save tick waits for a right value, the message for a pause', async () => {
    await open((c) => (
      <Input control={c} name="Text" label="Field" register={Mobile(t)} isEditing onSave={() => {}} />
    ));
    const message = t('Enter_10-digit_mobile_number');
    await type('12');
    await wait(PAUSE - 100);
    await type('123');
    await wait(PAUSE - 100);
    expect(screen.queryByRole('button', { name: 'Save Field' })).toBeNull();
    expect(screen.queryByText(message)).toBeNull();
    await wait(100);
    screen.getByText(message);
    await type('9876543210');
    screen.getByRole('button', { name: 'Save Field' });
  });

  test('an untouched required field says that it is missing at a tap on the grey button, not before', async () => {
    await open((c) => (
      <>
        <Input control={c} name="Text" label="Field" />
        <Input control={c} name="Owner.Mobile" label="Mobile" register={{ required: 'Missing' }} />
        <Button text="Send" disabled />
      </>
    ));
    await type('Uma');
    await wait(60_000);
    expect(screen.queryByText('Missing')).toBeNull();
    fireEvent.press(screen.UNSAFE_getByType(Button).findByType(TapArea));
    await wait();
    screen.getByText('Missing');
  });

  test('a field under nested defaults keeps its rules', async () => {
    await open((c) => <Input control={c} name="Owner.Mobile" label="Field" register={Mobile(t)} />, {
      Owner: { Mobile: '9876543210' },
    });
    expect(state()).toBe('valid clean');
    await type('123');
    expect(state()).toBe('invalid dirty');
  });

  test('the newest rules hold, also over a value that is the default', async () => {
    const amount =
      (least?: number): Fields =>
      (c) => (
        <Input
          control={c}
          name="Text"
          label="Field"
          defaultValue="500"
          register={least ? CustomMinAmount(t, least) : undefined}
        />
      );
    await open(amount(100));
    expect(state()).toMatch(/^valid/);
    await redraw(amount(1000));
    expect(state()).toMatch(/^invalid/);
    await wait(PAUSE);
    screen.getByText('Minimum amount is 1000');
    await redraw(amount());
    expect(state()).toMatch(/^valid/);
    expect(screen.queryByText('Minimum amount is 1000')).toBeNull();
  });

  test.each([
    ['Kind', { value: 'card', label: 'Card' }],
    ['Day', new Date(2026, 4, 5)],
  ] as const)('a chosen %s makes the form dirty', async (name, value) => {
    await open((c) => (
      <>
        <ASelect control={c} name="Kind" label="Kind" options={kinds} itemKey="value" disp="label" />
        <DatePicker control={c} name="Day" label="Day" />
      </>
    ));
    expect(state()).toBe('valid clean');
    act(() => control.setValue(name, value));
    await wait();
    expect(state()).toBe('valid dirty');
  });

  test('defaults that come with the data show, but never over what was typed', async () => {
    const fields =
      (text?: string, kind?: string, day?: Date): Fields =>
      (c) => (
        <>
          <Input control={c} name="Text" label="Field" defaultValue={text} />
          <FormSelect control={c} name="Kind" label="Kind" options={kinds} defaultValue={kind} />
          <DatePicker control={c} name="Day" label="Day" format="MM/yyyy" defaultValue={day} />
        </>
      );
    await open(fields());
    await redraw(fields('Asha', 'loan', new Date(2026, 4, 5)));
    screen.getByDisplayValue('Asha');
    screen.getByText('Loan');
    screen.getByText('05/2026');
    expect(state()).toBe('valid clean');

    await type('Ravi');
    await redraw(fields('Meena', 'Withdrawn', new Date(2027, 5, 5)));
    screen.getByDisplayValue('Ravi');
    screen.getByText('Withdrawn');
    screen.getByText('06/2027');
    expect([control.getValues('Kind'), control.getValues('Day')]).toEqual([
      'Withdrawn',
      new Date(2027, 5, 5),
    ]);
  });

  test('an option that comes as a newer default takes the place of the chosen one', async () => {
    const fields =
      (kind: string): Fields =>
      (c) => <OptionSelect control={c} name="Kind" label="Kind" options={kinds} defaultValue={kind} />;
    await open(fields('bond'));
    fireEvent.press(screen.getByRole('radio', { name: 'Card' }));
    await redraw(fields('loan'));
    screen.getByRole('radio', { name: 'Loan', checked: true });
    expect(control.getValues('Kind')).toBe('loan');
  });

  test.each([false, true])('a choice among fixed records shows (saveItem: %s)', async (saveItem) => {
    const options = [{ Id: 7, Name: 'Gold' }];
    await open((c) => (
      <ASelect
        control={c}
        name="Kind"
        label="Kind"
        options={options}
        itemKey="Id"
        disp="Name"
        saveItem={saveItem}
      />
    ));
    act(() => control.setValue('Kind', saveItem ? options[0] : { value: 7, label: 'Gold' }));
    await wait();
    screen.getByRole('button', { name: 'Kind, Gold' });
  });

  test('a time is held in two digits, and shown on the clock that is asked for', async () => {
    await open((c) => (
      <TimePickerComponent control={c} name="Time" label="At" defaultValue="7:05" timeMode="12" />
    ));
    expect(control.getValues('Time')).toEqual({ hour: '07', minute: '05' });
    fireEvent.press(screen.getByRole('button', { name: 'At, 07:05 AM' }));
    fireEvent(await screen.findByTestId('dateTimePicker'), 'valueChange', {}, new Date(2026, 0, 1, 21, 3));
    fireEvent.press(screen.getByRole('button', { name: 'Done' }));
    await wait();
    expect(control.getValues('Time')).toEqual({ hour: '21', minute: '03' });
    screen.getByText('09:03 PM');
  });
});
