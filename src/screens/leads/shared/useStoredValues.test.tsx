import { act, renderHook } from '@testing-library/react-native';

import { useForm } from '@/components/forms/formState/useForm';

import { useStoredValues } from './useStoredValues';

function open(stored: string) {
  const { result, rerender } = renderHook(
    (Status: string) => {
      const { control } = useForm<{ Status: string }>({ mode: 'all' });
      return { control, keep: useStoredValues(control, { Status }) };
    },
    { initialProps: stored },
  );
  const shown = () => result.current.control.getValues('Status');
  /** What is given back ends the save. */
  const choose = (Status: string) => {
    let end = (_isSaved: boolean) => {};
    act(() => {
      result.current.control.setValue('Status', Status);
      void result.current.keep('Status', new Promise((resolve) => (end = resolve)));
    });
    return (isSaved: boolean) => act(async () => end(isSaved));
  };
  return { read: (Status: string) => rerender(Status), shown, choose };
}

test('a choice that is taken back at once stands while both are being saved', async () => {
  const { read, shown, choose } = open('Open');
  const endFirst = choose('Closed');
  const endSecond = choose('Open');
  read('Closed');
  await endFirst(true);
  expect(shown()).toBe('Open');
  read('Open');
  await endSecond(true);
  expect(shown()).toBe('Open');
  // A colleague's stands there from now on.
  read('Busy');
  expect(shown()).toBe('Busy');
});

test('a refused choice gives way to what is stored', async () => {
  const { shown, choose } = open('Open');
  const end = choose('Closed');
  expect(shown()).toBe('Closed');
  await end(false);
  expect(shown()).toBe('Open');
});
