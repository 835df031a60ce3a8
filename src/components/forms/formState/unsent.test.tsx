import { NavigationRouteContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState, type ReactNode } from 'react';
import { Text } from 'react-native';

import '@/translations';
import { forgetTyped, holdsTyped, holdsUnsent, noteSending, type Fate } from '@/entries/typed';
import {
  noteMade,
  readUnsent,
  restoreUnsent,
  Shelf,
  shelfOf,
  keepUnsent,
  whenEntriesChange,
} from '@/entries/unsent';
import { ShelfContext, useKept } from '@/entries/useKept';

import { FloatingLabelInput } from '../fields/FloatingLabelInput';
import { Input } from '../fields/Input';
import { AnimatedMultiStep } from '../wizard/AnimatedMultiStep';
import { Controller } from './Controller';
import type { FormControl } from './types';
import { useForm } from './useForm';
import { usePlatformForm } from './usePlatformForm';

type Values = { Name: string; Town: string };
type Props = { stored?: Partial<Values>; hasTown?: boolean };
/** The town in each drawing of the form. */
let towns: unknown[] = [];

const Fields = ({ control, hasTown = true }: Props & { control: FormControl<Values> }) => (
  <>
    <Input control={control} name="Name" label="Name" />
    {hasTown && <Input control={control} name="Town" label="Town" />}
  </>
);
const blank = { Name: '', Town: '' };
const Own = ({ stored, ...props }: Props) => {
  const { control, watch } = useForm<Values>({ mode: 'all', defaultValues: { ...blank, ...stored } });
  towns.push(watch('Town'));
  return <Fields {...props} control={control} />;
};
const Platform = ({ stored, ...props }: Props) => {
  const { control, watch, formState } = usePlatformForm<Values>({
    mode: 'all',
    defaultValues: { ...blank, ...stored },
  });
  towns.push(watch('Town'));
  return (
    <>
      <Fields {...props} control={control} />
      <Text>{formState.isDirty ? 'changed' : 'as it was'}</Text>
    </>
  );
};
const Draft = ({ stored, hasTown = true }: Props) => {
  const [draft, setDraft] = useKept<Values>(() => ({ ...blank, ...stored }));
  towns.push(draft.Town);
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

async function startAgain() {
  const unsent = await readUnsent();
  if (unsent) restoreUnsent(unsent);
  return unsent?.routes ?? [];
}

const within = (form: ReactNode, key: string) => (
  <NavigationRouteContext value={{ key, name: 'Customer', params: {} }}>
    <ShelfContext value={shelfOf(key)}>{form}</ShelfContext>
  </NavigationRouteContext>
);

/** Opens a screen with this form, or one that comes back. */
function open(form: ReactNode, key = `screen ${++opened}`) {
  towns = [];
  render(within(form, key));
  const close = () => {
    screen.unmount();
    forgetTyped(key);
  };
  const keep = (isExpected = false) =>
    keepUnsent({ routes: [{ key, name: 'Customer' }] }, isExpected ? key : undefined);
  return {
    key,
    close,
    keep,
    /** The phone ends the app behind another one, and the user starts it again. */
    async restart(isExpected = false) {
      await keep(isExpected);
      close();
      return startAgain();
    },
  };
}

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const textIn = (label: string) => screen.getByLabelText(label).props.value as string;

const entries = { Name: 'Meenakshi Sundaralingam', Town: 'Thiruvananthapuram' };
const fill = () => Object.entries(entries).forEach(([label, text]) => type(label, text));

const forms = [
  ['own form', Own],
  ['platform form', Platform],
  ['draft', Draft],
] as const;

test.each(forms)(
  '%s: what was typed stands there first, outlasts a second end of the app, and goes to no later screen',
  async (_title, Form) => {
    const first = open(<Form />);
    fill();
    expect(await first.restart()).toMatchObject([{ name: 'Customer' }]);

    // The town stands in a part of the form that is not drawn again.
    const second = open(<Form hasTown={false} />, first.key);
    expect([textIn('Name'), towns[0]]).toEqual(Object.values(entries));
    expect(holdsTyped(second.key)).toBe(true);
    await second.restart();
    const third = open(<Form />, first.key);
    expect([textIn('Name'), textIn('Town')]).toEqual(Object.values(entries));
    third.close();

    open(<Form />);
    expect([textIn('Name'), textIn('Town')]).toEqual(['', '']);
  },
);

test('one short entry comes back each time, and is a loss together with another', async () => {
  const first = open(<Own />);
  type('Name', 'Asha');
  await first.restart();
  const second = open(<Own />, first.key);
  await second.restart();
  const third = open(<Own />, first.key);
  expect([textIn('Name'), holdsTyped(third.key)]).toEqual(['Asha', false]);
  type('Town', 'Salem');
  expect(holdsTyped(third.key)).toBe(true);
});

test.each<[Fate, number]>([
  ['unknown', 1],
  ['refused', 1],
  ['saved', 0],
])('of a form whose save was %s, %d comes back', async (outcome, count) => {
  const form = open(<Own />);
  fill();
  noteSending({ Input: entries })(outcome);
  expect(holdsTyped(form.key)).toBe(outcome === 'refused');
  expect(await form.restart()).toHaveLength(count);
});

test('what was saved is no entry any more, whatever the server calls it', () => {
  const Owner = ({ stored = '' }) => {
    const [typed, setTyped] = useState('');
    return <FloatingLabelInput label="Owner" value={stored || typed} onChangeText={setTyped} />;
  };
  const form = open(<Owner />);
  type('Owner', entries.Name);
  const saved = noteSending({ Input: { Owner: entries.Name } });
  expect(holdsUnsent(form.key)).toBe(true);
  saved('saved');
  screen.rerender(within(<Owner stored="Meenakshi S., Thiruvananthapuram" />, form.key));
  expect(holdsUnsent(form.key)).toBe(false);
});

test('a step out of sight keeps its texts, and what a step no longer asks for is none', () => {
  const Smoker = ({ next }: { next: () => void }) => {
    const [smokes, setSmokes] = useState(true);
    return (
      <>
        {smokes && <FloatingLabelInput label="Since" />}
        <Text onPress={() => setSmokes(false)}>No</Text>
        <Text onPress={next}>Next</Text>
      </>
    );
  };
  const Last = ({ back }: { back: () => void }) => <Text onPress={back}>Back</Text>;
  const wizard = open(
    <AnimatedMultiStep
      steps={[
        { name: 'smoker', component: Smoker },
        { name: 'last', component: Last },
      ]}
    />,
  );
  type('Since', 'The year in which he went to college');
  fireEvent.press(screen.getByText('Next'));
  expect(holdsTyped(wizard.key)).toBe(true);
  fireEvent.press(screen.getByText('Back'));
  fireEvent.press(screen.getByText('No'));
  expect(holdsTyped(wizard.key)).toBe(false);
});

test.each([
  ['own form', useForm],
  ['platform form', usePlatformForm],
])("%s: a field's own default is no change of the record", async (_title, useEither) => {
  const Holder = () => {
    const { control } = useEither<{ Holder: { Name: string; Town?: string } }>({
      defaultValues: { Holder: { Name: '' } },
    });
    return (
      <>
        <Input control={control} name="Holder.Name" label="Name" />
        <Input control={control} name="Holder.Town" label="Town" defaultValue="Madurai" />
      </>
    );
  };
  const first = open(<Holder />);
  type('Name', entries.Name);
  await first.restart();
  open(<Holder />, first.key);
  expect([textIn('Name'), textIn('Town')]).toEqual([entries.Name, 'Madurai']);
});

test.each(forms)('%s: what it takes in while the app is not in front is kept, too', async (_title, Form) => {
  const form = open(<Form />);
  await form.keep();
  const stop = whenEntriesChange(() => void form.keep());
  fill();
  stop();
  form.close();
  await startAgain();
  open(<Form />, form.key);
  expect([textIn('Name'), textIn('Town')]).toEqual(Object.values(entries));
});

test('a password is kept nowhere, also while it can be read', async () => {
  const SignIn = () => {
    const { control } = usePlatformForm({ defaultValues: { Name: '', Password: '' } });
    return (
      <>
        <Input control={control} name="Name" label="Name" />
        <Input control={control} name="Password" label="கடவுச்சொல்" isPassword />
      </>
    );
  };
  const form = open(<SignIn />);
  type('Name', entries.Name);
  fireEvent.press(screen.getByLabelText('Show password'));
  type('கடவுச்சொல்', 'Welcome@1 and a lot more');
  await form.keep();
  expect(JSON.stringify(await readUnsent())).not.toContain('Welcome@1');
});

test('a form that came back knows that it was changed', async () => {
  const first = open(<Platform stored={{ Town: 'Madurai' }} />);
  fill();
  await first.restart();
  open(<Platform stored={{ Town: 'Madurai' }} />, first.key);
  expect(await screen.findByText('changed')).toBeOnTheScreen();
});

test.each(forms)(
  '%s: what was typed or emptied comes back, whatever the record says by now, and nothing else',
  async (_title, Form) => {
    for (const typed of [entries.Name, ''])
      for (const now of ['Asha', 'Usha', '']) {
        const first = open(<Form stored={{ Name: 'Asha', Town: 'Madurai' }} />);
        type('Name', typed);
        await first.restart();
        const second = open(<Form stored={{ Name: now, Town: 'Salem' }} />, first.key);
        expect([now, textIn('Name'), textIn('Town')]).toEqual([now, typed, 'Salem']);
        second.close();
      }
  },
);

test.each(forms.slice(0, 2))(
  '%s: it may begin before its record is read, and is filled in then',
  async (_title, Form) => {
    for (const typed of [entries.Name, '']) {
      const first = open(<Form stored={{ Name: 'Asha', Town: 'Madurai' }} />);
      type('Name', typed);
      await first.restart();
      const second = open(<Form />, first.key);
      expect(textIn('Name')).toBe(typed);
      // The phone rings again, before the record is there.
      await second.restart();
      const third = open(<Form />, first.key);
      screen.rerender(within(<Form stored={{ Name: 'Usha', Town: 'Salem' }} />, first.key));
      expect([textIn('Name'), textIn('Town')]).toEqual([typed, 'Salem']);
      third.close();
    }
  },
);

test.each(forms.slice(0, 2))(
  '%s: who types again what stands there has it so, also when his record turns out to be a newer one',
  (_title, Form) => {
    const { key } = open(<Form stored={{ Name: 'Asha' }} />);
    type('Name', 'Usha');
    type('Name', 'Asha');
    screen.rerender(within(<Form stored={{ Name: 'Usha', Town: 'Salem' }} />, key));
    expect([textIn('Name'), textIn('Town')]).toEqual(['Asha', 'Salem']);
  },
);

test('a form with a day that begins as now is not drawn for ever', () => {
  let draws = 0;
  const When = () => {
    const { control, watch } = usePlatformForm({ defaultValues: { When: new Date(++draws) } });
    watch('When');
    return <Controller control={control} name="When" render={() => <Text>When</Text>} />;
  };
  open(<When />);
  expect(draws).toBeLessThan(5);
});

test.each(forms)('%s: what was saved before the app ended is no change', async (_title, Form) => {
  const first = open(<Form />);
  fill();
  await first.restart();
  open(<Form stored={{ Town: entries.Town }} />, first.key);
  expect([textIn('Name'), textIn('Town')]).toEqual(Object.values(entries));
});

test.each([
  ['day', new Date(2026, 11, 31, 23, 50, 7, 120), new Date(2027, 0, 1, 0, 10, 3, 450), new Date(2027, 0, 5)],
  ['time', { hour: '23', minute: '50' }, { hour: '00', minute: '10' }, { hour: '10', minute: '30' }],
])(
  'a chosen %s comes back to a form that begins with the present one, and one that was left alone does not',
  async (_title, before, now, chosen) => {
    const When = ({ start }: { start: unknown }) => {
      const { control } = useForm<{ When: unknown; Until: unknown }>({
        mode: 'all',
        defaultValues: { When: start, Until: start },
      });
      return (['When', 'Until'] as const).map((name) => (
        <Controller
          key={name}
          control={control}
          name={name}
          render={({ field }) => (
            <Text testID={name} onPress={() => field.onChange(chosen)}>
              {JSON.stringify(field.value)}
            </Text>
          )}
        />
      ));
    };
    const first = open(<When start={before} />);
    fireEvent.press(screen.getByTestId('When'));
    expect(await first.restart()).toHaveLength(1);
    open(<When start={now} />, first.key);
    expect(screen.getByTestId('When')).toHaveTextContent(JSON.stringify(chosen));
    expect(screen.getByTestId('Until')).toHaveTextContent(JSON.stringify(now));
  },
);

test('a wizard that has made its record does not come back to make another, also from the camera', async () => {
  const wizard = open(<Own />);
  fill();
  noteMade(wizard.key);
  expect(await wizard.restart(true)).toEqual([]);
});

test('a step that was left takes over what an earlier one has corrected since, and keeps the rest', () => {
  const left = { form: { before: { Name: 'Asha', Town: '' }, now: { Name: 'Asha', Town: 'Salem' } } };
  const start = { Name: 'Usha', Town: '' };
  expect(new Shelf(left).find('form', start)?.now).toEqual({ Name: 'Usha', Town: 'Salem' });
});
