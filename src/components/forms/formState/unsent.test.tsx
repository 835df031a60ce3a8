import { NavigationRouteContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState, type ReactNode } from 'react';
import { Text } from 'react-native';

import '@/translations';
import { useNoteEntries } from '@/hooks/useKept';
import { forgetTyped, holdsTyped } from '@/utils/typed';
import { keepUnsent, noteMade, readUnsent } from '@/utils/unsent';

import { FloatingLabelInput } from '../fields/FloatingLabelInput';
import { Input } from '../fields/Input';
import type { FormControl } from './types';
import { useForm } from './useForm';
import { usePlatformForm } from './usePlatformForm';

type Props = { stored?: string; hasTown?: boolean };
type Values = { Name: string; Town: string };

const Fields = ({ control, stored = '', hasTown = true }: Props & { control: FormControl<Values> }) => (
  <>
    <Input control={control} name="Name" label="Name" defaultValue={stored} />
    {hasTown && <Input control={control} name="Town" label="Town" defaultValue="" />}
  </>
);
const Own = (props: Props) => <Fields {...props} control={useForm<Values>({ mode: 'all' }).control} />;
const Platform = (props: Props) => (
  <Fields {...props} control={usePlatformForm<Values>({ mode: 'all' }).control} />
);
const Draft = ({ hasTown = true }: Props) => {
  const [draft, setDraft] = useState({ Name: '', Town: '' });
  useNoteEntries('draft', draft, setDraft);
  return (['Name', 'Town'] as const).map(
    (name) =>
      (hasTown || name === 'Name') && (
        <FloatingLabelInput
          key={name}
          label={name}
          value={draft[name]}
          onChangeText={(text) => setDraft((held) => ({ ...held, [name]: text }))}
        />
      ),
  );
};

let opened = 0;

/** Opens a screen with this form. */
function open(form: ReactNode) {
  const key = `screen ${++opened}`;
  const route = { key, name: 'Customer', params: {} };
  render(<NavigationRouteContext value={route}>{form}</NavigationRouteContext>);
  const close = () => {
    screen.unmount();
    forgetTyped(key);
  };
  return {
    key,
    close,
    /** The phone ends the app behind another one, and the user starts it again. */
    async restart({ isExpected = false } = {}) {
      await keepUnsent([{ ...route, place: { screen: 'Customer' } }], { isExpected });
      close();
      return readUnsent();
    },
  };
}

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const textIn = (label: string) => screen.getByLabelText(label).props.value as string;

const entries = { Name: 'Meenakshi Sundaralingam', Town: 'Thiruvananthapuram' };
const fill = () => Object.entries(entries).forEach(([label, text]) => type(label, text));

test.each([
  ['own form', Own],
  ['platform form', Platform],
  ['draft', Draft],
])(
  '%s: what was typed outlasts a second end of the app, and goes to no later screen',
  async (_title, Form) => {
    const first = open(<Form />);
    fill();
    expect(await first.restart()).toEqual({ screen: 'Customer' });

    // The town stands in a step that the user has not reached again.
    const second = open(<Form hasTown={false} />);
    expect(textIn('Name')).toBe(entries.Name);
    expect(holdsTyped(second.key)).toBe(true);
    await second.restart();
    const third = open(<Form />);
    expect([textIn('Name'), textIn('Town')]).toEqual(Object.values(entries));
    third.close();

    open(<Form />);
    expect([textIn('Name'), textIn('Town')]).toEqual(['', '']);
  },
);

test.each([
  ['own form', Own],
  ['platform form', Platform],
])('%s: a text that the user deletes is not replaced by an older one', async (_title, Form) => {
  const first = open(<Form />);
  fill();
  await first.restart();
  open(<Form stored="Lakshmi" />);
  expect(textIn('Name')).toBe('Lakshmi');
  type('Name', '');
  expect(textIn('Name')).toBe('');
});

test.each([
  ['day', new Date(2026, 11, 31, 23, 50, 7, 120), new Date(2027, 0, 1, 0, 10, 3, 450), new Date(2027, 0, 5)],
  ['time', { hour: '23', minute: '50' }, { hour: '00', minute: '10' }, { hour: '10', minute: '30' }],
])(
  'a chosen %s comes back to a form that begins with the present one',
  async (_title, before, now, chosen) => {
    const When = ({ start }: { start: unknown }) => {
      const { control } = useForm({ mode: 'all' });
      return (
        <control.Binding
          control={control}
          name="When"
          defaultValue={start}
          render={({ field }) => (
            <Text onPress={() => field.onChange(chosen)}>{JSON.stringify(field.value)}</Text>
          )}
        />
      );
    };
    const first = open(<When start={before} />);
    fireEvent.press(screen.getByText(JSON.stringify(before)));
    await first.restart({ isExpected: true });
    open(<When start={now} />);
    expect(screen.getByText(JSON.stringify(chosen))).toBeOnTheScreen();
  },
);

test('a wizard that has made its record does not come back to make another, also from the camera', async () => {
  const wizard = open(<Own />);
  fill();
  noteMade(wizard.key);
  expect(await wizard.restart({ isExpected: true })).toBe(undefined);
});
