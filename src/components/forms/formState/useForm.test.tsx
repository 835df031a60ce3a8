import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { StrictMode, useState, type ReactNode } from 'react';
import { Text } from 'react-native';

import '@/translations';
import { cache } from '@/graphql/cache';
import { getAllKeys } from '@/platform/deviceStore';
import { claimSavedForms, getPrefName } from '@/utils/savedForms';
import { getItem } from '@/utils/storage';

import { Input } from '../fields/Input';
import { Controller } from './Controller';
import { FORMSTATE } from './documents';
import type { FormControl } from './types';
import { useForm, type UseFormOptions } from './useForm';
import { useFilled, usePlatformForm } from './usePlatformForm';

const names = Array.from({ length: 20 }, (_, at) => `F${at}`);
type Twenty = Record<`F${number}`, string>;

const typeInto = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

describe('typing redraws the field that changed', () => {
  let drawn: string[];
  const Counted = ({ control, name }: { control: FormControl<Twenty>; name: `F${number}` }) => (
    <Controller
      control={control}
      name={name}
      defaultValue=""
      rules={{ required: 'Missing' }}
      render={({ field }) => {
        drawn.push(name);
        return <Input control={control} name={name} label={name} testID={String(field.value)} />;
      }}
    />
  );
  const Fields = ({ control }: { control: FormControl<Twenty> }) => {
    drawn.push('form');
    return names.map((name) => <Counted key={name} control={control} name={name as `F${number}`} />);
  };
  const Own = () => <Fields control={useForm<Twenty>({ mode: 'all' }).control} />;
  const Platform = () => <Fields control={usePlatformForm<Twenty>({ mode: 'all' }).control} />;
  const Asking = () => {
    const { control } = usePlatformForm<Twenty>({ mode: 'all' });
    return (
      <>
        {useFilled(control).F7 && <Text>Ready</Text>}
        <Fields control={control} />
      </>
    );
  };

  test.each<[string, () => ReactNode]>([
    ['own form', Own],
    ['platform form', Platform],
    ['platform form whose screen asks what is filled', Asking],
  ])('%s', async (_name, Form) => {
    drawn = [];
    render(<Form />);
    typeInto('F7', 'R');
    await act(async () => {});
    drawn = [];
    typeInto('F7', 'Ra');
    typeInto('F7', 'Rav');
    await act(async () => {});
    expect(new Set(drawn)).toEqual(new Set(['F7']));
    expect(screen.getByTestId('Rav')).toBeTruthy();
  });
});

test('a message goes with its value, also in a form that follows what it saves itself', async () => {
  const Saving = () => {
    const [name, save] = useState('');
    const { control, handleSubmit } = usePlatformForm({ mode: 'all', defaultValues: { name } });
    return (
      <>
        <Input
          control={control}
          name="name"
          label="Name"
          register={{ required: 'Missing' }}
          onChange={save}
        />
        <Text onPress={handleSubmit(() => {})}>Submit</Text>
      </>
    );
  };
  render(<Saving />);
  fireEvent.press(screen.getByText('Submit'));
  await screen.findByText('Missing');
  typeInto('Name', 'Asha');
  await waitFor(() => expect(screen.queryAllByText('Missing').length).toBe(0));
});

type Lead = {
  Name: string;
  Type?: string;
  Contact?: { Id?: string; Pan?: string; Age?: number };
  At?: Date;
};
const stored = (id: string) => cache.readQuery({ query: FORMSTATE, variables: { id } })?.formState;
const formOf = (options?: UseFormOptions<Lead>, Wrapper?: typeof StrictMode) =>
  renderHook(() => useForm<Lead>(options), { wrapper: Wrapper });

test('a form lives in the cache as long as its screen, also one that is mounted twice', () => {
  const { result, unmount } = formOf({ mode: 'all' }, StrictMode);
  const { id } = result.current.formState;
  act(() => result.current.setValue('Contact.Id', '7'));
  expect(stored(id)?.fieldVals).toEqual({ Contact: { Id: '7' } });
  unmount();
  expect(stored(id)).toBeUndefined();
});

test('a screen follows what it reads while drawing, and nothing else', () => {
  let draws = 0;
  const { result } = renderHook(() => {
    draws += 1;
    const form = useForm<Lead>({ mode: 'all' });
    return { ...form, type: form.watch('Type') };
  });
  act(() => result.current.setValue('Name', 'Ravi'));
  expect(draws).toBe(1);
  act(() => result.current.setValue('Type', 'Loan'));
  expect([draws, result.current.type, result.current.getValues('Name')]).toEqual([2, 'Loan', 'Ravi']);
});

test('a chosen record replaces the one before, members and all', () => {
  const { result } = formOf({ mode: 'all' });
  act(() => result.current.setValue('Contact', { Id: '1', Pan: 'ABCDE1234F' }));
  act(() => result.current.setValue('Contact', { Id: '2' }));
  expect(result.current.getValues('Contact')).toEqual({ Id: '2' });
  expect(result.current.getValues('Type')).toBeNull();
  expect(result.current.watch('Type')).toBeUndefined();
});

describe('rules', () => {
  const register = { required: 'Name needed', minLength: { value: 3, message: 'Too short' } };
  const form = (defaultValue?: string) => {
    const { result } = formOf({ mode: 'all' });
    act(() => void result.current.register('Name', { defaultValue, rules: register }));
    return result;
  };

  test('a value is tested whether or not it is still the default', () => {
    expect(form('Ravi').current.formState).toMatchObject({ isValid: true, isDirty: false });
    expect(form('Ra').current.formState).toMatchObject({ isValid: false, isDirty: false });
    const result = form('');
    act(() => result.current.setValue('Name', 'Ra'));
    expect(result.current.formState).toMatchObject({ isValid: false, isDirty: true });
    expect(result.current.formState.errors.Name?.message).toBe('Too short');
    act(() => result.current.setValue('Name', ''));
    expect(result.current.formState).toMatchObject({ isValid: false, isDirty: false });
  });

  test('without a default an empty field fails, and submitting runs no rule', () => {
    const result = form();
    const submit = jest.fn<void, []>();
    act(() => result.current.handleSubmit(submit)());
    expect(submit).toHaveBeenCalledTimes(1);
    expect(result.current.formState.errors).toEqual({});
    act(() => result.current.setValue('Type', 'x'));
    expect(result.current.formState.errors.Name?.message).toBe('Name needed');
  });

  test('a message shows under its field once the user has left it', () => {
    const Screen = () => {
      const { control } = useForm<Lead>({ mode: 'all' });
      return (
        <>
          <Input control={control} name="Name" label="Name" register={register} />
          <Input control={control} name="Type" label="Type" register={register} />
        </>
      );
    };
    render(<Screen />);
    typeInto('Name', 'Ra');
    expect(screen.queryByText('Too short')).toBeNull();
    fireEvent(screen.getByLabelText('Name'), 'blur');
    expect(screen.getByText('Too short')).toBeTruthy();
    expect(screen.queryByText('Name needed')).toBeNull();
    typeInto('Name', 'Ravi ');
    expect(screen.queryByText('Too short')).toBeNull();
    expect(screen.getByLabelText('Name').props.value).toBe('Ravi ');
  });
});

test('the submit function gets its own copy, dates as texts and no absent values', () => {
  const { result } = formOf({ mode: 'all', defaultValues: { Name: 'Ravi' } });
  act(() => result.current.setValue('At', new Date(0)));
  act(() => result.current.setValue('Type', undefined));
  expect(result.current.handleSubmit((values) => values)()).toEqual({
    Name: 'Ravi',
    At: '1970-01-01T00:00:00.000Z',
  });
});

test('resetting brings every field back to its default, on screen too', () => {
  const Screen = () => {
    const { control, reset } = useForm<Lead>({ mode: 'all', defaultValues: { Type: 'Loan' } });
    return (
      <>
        <Input control={control} name="Name" label="Name" defaultValue="Asha" />
        <Input control={control} name="Type" label="Type" onPress={reset} />
      </>
    );
  };
  render(<Screen />);
  typeInto('Name', 'Ravi');
  typeInto('Type', 'Card');
  fireEvent.press(screen.getByText('Type'));
  expect(screen.getByLabelText('Name').props.value).toBe('Asha');
  expect(screen.getByLabelText('Type').props.value).toBe('Loan');
});

test.each([
  ['own', useForm],
  ['platform', usePlatformForm],
] as const)(
  '%s form: a field follows the data it comes from, but never over what was typed',
  (_title, use) => {
    let control: FormControl<Lead>;
    const Screen = ({ name }: { name?: string }) => {
      ({ control } = use<Lead>({ mode: 'all' }));
      return <Input control={control} name="Name" label="Name" defaultValue={name ?? ''} />;
    };
    const { rerender } = render(<Screen />);
    rerender(<Screen name="Asha" />);
    expect(screen.getByLabelText('Name').props.value).toBe('Asha');
    rerender(<Screen name="Meena" />);
    expect(screen.getByLabelText('Name').props.value).toBe('Meena');
    typeInto('Name', 'Ravi');
    rerender(<Screen name="Kiran" />);
    expect(screen.getByLabelText('Name').props.value).toBe('Ravi');
    // He is to read what his save will undo.
    expect(control!.clashes.take('lead')).toMatchObject([{ name: 'Name', theirs: 'Kiran' }]);
  },
);

describe('a kept form', () => {
  const options = { mode: 'onChange', persistName: 'leadFilter' } as const;
  const key = getPrefName('leadFilter');

  test('comes back after a new start of the app, and goes when another user signs in', async () => {
    const first = formOf(options);
    act(() => first.result.current.setValue('Name', 'too early'));
    await waitFor(() => expect(first.result.current.formState.initted).toBe(true));
    expect(first.result.current.getValues('Name')).toBeNull();
    act(() => first.result.current.setValue('Name', 'Ravi'));
    first.unmount();
    expect(stored('leadFilter')?.fieldVals).toEqual({ Name: 'Ravi' });

    // Signing out clears the cache; the phone still knows the form.
    await cache.reset();
    const second = formOf(options);
    await waitFor(() => expect(second.result.current.getValues('Name')).toBe('Ravi'));
    second.unmount();

    await cache.reset();
    await claimSavedForms('another user');
    expect(await getAllKeys()).not.toContain(key);
    // What a screen of the last user still holds must not come back.
    act(() => second.result.current.setValue('Name', 'Ravi'));
    expect(await getItem(key)).toBeNull();
  });

  test('is one for two screens that are open at once', async () => {
    const [one, other] = [formOf(options), formOf(options)];
    await waitFor(() => expect(one.result.current.formState.initted).toBe(true));
    expect(other.result.current.getValues('Type')).toBeNull();
    act(() => one.result.current.setValue('Type', 'Loan'));
    expect(other.result.current.getValues('Type')).toBe('Loan');
  });
});
