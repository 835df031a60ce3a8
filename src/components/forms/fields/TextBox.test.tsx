import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState, type ComponentProps } from 'react';

import '@/translations';
import { Press } from '@/components/ui/Press';
import { WideButton } from '@/components/ui/WideButton';
import { amountOf } from '@/utils/amounts';
import { mobileIn } from '@/utils/mobile';

import { FormScroll } from '../FormScroll';
import { useForm } from '../formState/useForm';
import { usePlatformForm } from '../formState/usePlatformForm';
import { Input } from './Input';
import { TextBox } from './TextBox';

type Props = Partial<ComponentProps<typeof TextBox>> & { start?: string; reads?: (text: string) => string };

let held: string;
const remember = (value: string) => void (held = value);

/** An owner that makes something of each text. */
function Owner({ start = '', reads = (text) => text, ...box }: Props) {
  const [value, setValue] = useState(start);
  remember(value);
  return (
    <TextBox {...box} accessibilityLabel="box" value={value} onChangeText={(text) => setValue(reads(text))} />
  );
}

const box = () => screen.getByLabelText('box');
const shown = () => box().props.value as string;
const enter = (text: string) => fireEvent.changeText(box(), text);
const leave = () => fireEvent(box(), 'blur', {});

test.each([
  ['decimal', '₹ 1,00,000.50', {}, '100000.50'],
  ['decimal', 'Rs. 10,000/-', {}, '10000'],
  ['decimal', '12 34 567', {}, '1234567'],
  ['decimal', '௧,௫௦,௦௦௦', {}, '150000'],
  ['numeric', '2345 6789 0123', { digits: true, maxLength: 12 }, '234567890123'],
  ['numeric', '2345-6789-0123', { digits: true, maxLength: 12 }, '234567890123'],
  ['numeric', '10,000.00', {}, '10000'],
  ['numeric', '1,234,567', { grouped: true }, '1234567', '12,34,567'],
  ['tel', '௯௮௭௬௫ ௪௩௨௧௦', {}, '9876543210'],
  ['tel', '\u2068+91 98765-43210\u2069', {}, '9876543210'],
  ['tel', '098765 43210', {}, '9876543210'],
  ['text', 'ABCDE 1234 F', { autoCapitalize: 'characters', maxLength: 10 }, 'ABCDE1234F'],
  ['text', 'TN-09-BY-2561', { autoCapitalize: 'characters' }, 'TN09BY2561'],
  ['text', 'abcde1234f', { autoCapitalize: 'characters', maxLength: 10 }, 'ABCDE1234F', 'ABCDE1234F'],
  ['text', ' 12, Main Road ', {}, ' 12, Main Road '],
] as const)('a %s box reads the pasted "%s" whole', (...[inputMode, pasted, limits, read, grouped]) => {
  render(<Owner inputMode={inputMode} {...limits} />);
  enter(pasted);
  expect([held, shown()]).toEqual([read, grouped ?? pasted]);
});

test('an amount keeps the commas that its user typed, also once its box is left', () => {
  render(<Owner inputMode="decimal" />);
  enter('1,50,000');
  leave();
  expect([held, shown()]).toEqual(['150000', '1,50,000']);
});

describe.each([
  ['an owner that keeps the text', (text: string) => text],
  ['one that takes no number for 0', (text: string) => String(amountOf(text))],
])('what is no number stays under %s, says so and holds the main button back', (_owner, reads) => {
  test.each([
    ['decimal', '12..5', {}],
    ['decimal', '1500,50', {}],
    ['decimal', '1500,50', { grouped: true }],
    ['decimal', '10000 15000', {}],
    ['decimal', '5 lakh', { grouped: true }],
    ['numeric', '10000-15000', { maxLength: 5 }],
    ['numeric', '1500.50', {}],
    ['numeric', '2345 6789 012x', { digits: true, maxLength: 12 }],
  ] as const)('in a %s box: %s', (inputMode, pasted, limits) => {
    const [onProblem, send, leaveForm] = [jest.fn(), jest.fn(), jest.fn()];
    render(
      <>
        <Owner {...{ inputMode, reads, onProblem }} {...limits} />
        <WideButton text="Send" onClick={send} />
        <WideButton outlined text="Back" onClick={leaveForm} />
      </>,
    );
    const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
    enter(pasted);
    expect(onProblem).toHaveBeenLastCalledWith('Enter Valid Number');
    leave();
    press('Send');
    press('Back');
    expect([shown(), send.mock.calls.length, leaveForm.mock.calls.length]).toEqual([pasted, 0, 1]);
    enter('1500');
    expect(onProblem).toHaveBeenLastCalledWith('');
    press('Send');
    expect(send).toHaveBeenCalled();
  });
});

test.each([
  ['useForm', () => useForm<{ Amount: string }>()],
  ['usePlatformForm', () => usePlatformForm<{ Amount: string }>()],
])('a form of %s hands over nothing that cannot be read, whatever submits it', async (_name, useAnyForm) => {
  const submit = jest.fn();
  function Form() {
    const form = useAnyForm();
    const handleSubmit = form.handleSubmit as (action: typeof submit) => () => unknown;
    return (
      <>
        <Input control={form.control} name="Amount" label="Amount" type="number" />
        <Press label="Done" onPress={handleSubmit(submit)} />
      </>
    );
  }
  render(<Form />);
  const send = async (amount: string) => {
    fireEvent.changeText(screen.getByLabelText('Amount'), amount);
    await act(async () => fireEvent.press(screen.getByRole('button')));
  };
  await send('5 lakh');
  screen.getByText('Enter Valid Number');
  expect(submit).not.toHaveBeenCalled();
  await send('5,00,000');
  expect(submit.mock.calls[0][0]).toEqual({ Amount: '500000' });
});

test('the return key of the last box takes what counts, and nothing that cannot be read', () => {
  const add = jest.fn();
  function Form() {
    const { control, getValues } = usePlatformForm({ defaultValues: { Amount: '' } });
    return (
      <FormScroll onDone={() => add(getValues('Amount'))}>
        <Input control={control} name="Amount" label="Amount" type="decimal" whole />
      </FormScroll>
    );
  }
  render(<Form />);
  for (const [amount, problem] of [
    ['2500..9', 'Enter Valid Number'],
    ['2500.9', '2,500 is used instead'],
  ] as const) {
    fireEvent.changeText(screen.getByLabelText('Amount'), amount);
    fireEvent(screen.getByLabelText('Amount'), 'submitEditing');
    screen.getByText(problem);
  }
  expect(add.mock.calls).toEqual([['2500']]);
});

test('a mobile number without ten digits says so once its box is left, and holds the main button back', () => {
  const [onProblem, send] = [jest.fn(), jest.fn()];
  render(
    <>
      <Owner inputMode="tel" onProblem={onProblem} />
      <WideButton text="Send" onClick={send} />
    </>,
  );
  enter('+91 98400 7700');
  expect(onProblem).toHaveBeenLastCalledWith('');
  fireEvent.press(screen.getByRole('button'));
  expect(onProblem).toHaveBeenLastCalledWith('Enter 10-digit mobile number');
  expect(send).not.toHaveBeenCalled();
  for (const right of ['', '98400 77001']) {
    enter(right);
    leave();
    expect(onProblem).toHaveBeenLastCalledWith('');
  }
  fireEvent.press(screen.getByRole('button'));
  expect(send).toHaveBeenCalledTimes(1);
});

test('nothing is said of a number that is still being typed, until its box is left', () => {
  const onProblem = jest.fn();
  render(<Owner inputMode="decimal" onProblem={onProblem} />);
  for (const text of ['-', '.', '1,', '1,50', '12.']) enter(text);
  expect(onProblem.mock.calls.flat().join('')).toBe('');
  enter('1,50');
  leave();
  expect(onProblem).toHaveBeenLastCalledWith('Enter Valid Number');
});

test('a limit is said at once, and shows when the box is left, not under the cursor', () => {
  const upTo3000 = (text: string) => String(Math.min(3000, Number(text)));
  const onProblem = jest.fn();
  render(<Owner inputMode="decimal" start="10" reads={upTo3000} onProblem={onProblem} />);
  for (const text of ['', '8', '8.', '8.5']) {
    enter(text);
    expect(shown()).toBe(text);
  }
  expect(held).toBe('8.5');
  enter('8500');
  expect([held, shown()]).toEqual(['3000', '8500']);
  expect(onProblem.mock.calls.flat()).toEqual(['', '3,000 is used instead']);
  leave();
  expect(shown()).toBe('3000');
  enter('3');
  expect([held, onProblem.mock.lastCall]).toEqual(['3', ['']]);
});

test('a key beyond the limit is refused where it was typed', () => {
  render(<Owner inputMode="numeric" maxLength={6} start="600042" />);
  enter('6900042');
  expect(shown()).toBe('600042');
  enter('6000421');
  expect(shown()).toBe('600042');
});

test('commas come while an amount is typed on, never in its middle', () => {
  render(<Owner inputMode="numeric" grouped start="1000" />);
  expect(shown()).toBe('1,000');
  enter('1,0000');
  expect(shown()).toBe('10,000');
  enter('120,000');
  expect([held, shown()]).toEqual(['120000', '120,000']);
  enter('12,000');
  enter('1,000');
  enter('1,00,000');
  enter('1,0,000');
  expect([held, shown()]).toEqual(['10000', '1,0,000']);
  leave();
  expect(shown()).toBe('10,000');
});

test('keys behind the point of a whole amount do not make it larger', () => {
  const onProblem = jest.fn();
  render(<Owner inputMode="numeric" grouped onProblem={onProblem} />);
  for (const key of '1500.0') enter(shown() + key);
  expect([held, shown()]).toEqual(['1500', '1,500.0']);
  enter('1,500.05');
  expect(shown()).toBe('1,500.05');
  expect(onProblem).toHaveBeenLastCalledWith('Enter Valid Number');
});

test('what else changes the value shows at once', () => {
  const { rerender } = render(<TextBox accessibilityLabel="box" inputMode="decimal" value="5" />);
  enter('7');
  rerender(<TextBox accessibilityLabel="box" inputMode="decimal" value="12" />);
  expect(shown()).toBe('12');
});

test.each([
  ['+91-98765-43210', '9876543210'],
  ['0091 98765 43210', '9876543210'],
  ['9198765432', '9198765432'],
  ['98765432101234', '98765432101234'],
  ['+91 98400 7700', '91984007700'],
  ['Asha', ''],
])('the mobile number in "%s" is "%s"', (typed, mobile) => {
  expect(mobileIn(typed)).toBe(mobile);
});
