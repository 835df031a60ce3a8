import { ApolloClient, ApolloLink, gql, InMemoryCache } from '@apollo/client';
import { ApolloProvider, useQuery } from '@apollo/client/react';
import { NavigationContainer, createNavigationContainerRef } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { OperationTypeNode } from 'graphql';
import { useState, type ComponentType } from 'react';
import { Text } from 'react-native';
import { delay, NEVER, of, throwError } from 'rxjs';

import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { noteSending, type Fate } from '@/entries/typed';
import { delayClosing, useBeforeLeaving } from '@/entries/useTyped';
import { lineLink } from '@/graphql/lineLink';
import { asOne, noteSave } from '@/graphql/saves';
import { TransportError } from '@/graphql/transport';
import { useOnReturn } from '@/hooks/useOnReturn';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { onConnection } from '@/platform/connection';
import { markWish } from '@/utils/presses';

import { ScreenFrame } from './ScreenFrame';

const COUNT = gql`
  query Count {
    Evidence {
      Count
    }
  }
`;

const PAGE = gql`
  query Page($Page: Int) {
    Evidence(Page: $Page) {
      Count
    }
  }
`;

jest.useFakeTimers();

const Stack = createStackNavigator<{ Hub: undefined; Form: undefined }>();
const ref = createNavigationContainerRef<{ Hub: undefined; Form: undefined }>();

const APPROVE = gql`
  mutation Approve {
    Approve {
      Success
    }
  }
`;

function Hub() {
  const [approve] = useSave(APPROVE);
  return (
    <>
      <Text>{useQuery<{ Evidence: { Count: number } }>(COUNT).data?.Evidence.Count} of 10</Text>
      <Text onPress={() => approve({})}>Approve</Text>
    </>
  );
}
const Lock = () => {
  useBeforeLeaving((event) => event.preventDefault());
  return null;
};
function Form() {
  const [isLocked, setLocked] = useState(false);
  return (
    <>
      {['Name', 'Mobile'].map((label) => (
        <FloatingLabelInput key={label} label={label} error={null} />
      ))}
      <FloatingLabelInput label="Income" defaultValue="950000" error={null} />
      <Text onPress={() => setLocked(true)}>Lock</Text>
      {isLocked && <Lock />}
    </>
  );
}

/** The hub, over which the form can be opened. */
function show(link: ApolloLink, hub: ComponentType) {
  const client = new ApolloClient({
    cache: new InMemoryCache(),
    link,
    devtools: { enabled: false },
    defaultOptions: { watchQuery: { fetchPolicy: 'cache-and-network' }, query: { errorPolicy: 'all' } },
  });
  render(
    <ApolloProvider client={client}>
      <NavigationContainer ref={ref}>
        <Stack.Navigator screenLayout={({ children }) => <ScreenFrame>{children}</ScreenFrame>}>
          <Stack.Screen name="Hub" component={hub} />
          <Stack.Screen name="Form" component={Form} />
        </Stack.Navigator>
      </NavigationContainer>
    </ApolloProvider>,
  );
}

describe('a screen with counts', () => {
  let count = 3;
  let asked = 0;
  let verdict: ApolloLink.Result = {};
  let isBroken = false;
  let isDown = false;
  let askers = new Set<string | undefined>();

  beforeEach(async () => {
    [count, asked, isBroken, isDown] = [3, 0, false, false];
    askers = new Set();
    const link = new ApolloLink(({ operationType, getContext }) => {
      if (operationType === OperationTypeNode.MUTATION) return of(verdict);
      asked += 1;
      askers.add(getContext().askedOn);
      if (isDown) return throwError(() => new TransportError('Network request failed'));
      if (isBroken) return of({ data: { Evidence: null }, errors: [{ message: 'ERR_INTERNAL' }] });
      return of({ data: { Evidence: { __typename: 'Evidence', Count: count } } });
    });
    show(link, Hub);
    await screen.findByText('3 of 10');
  });

  it('says that the questions are its own, wherever the user is by then', () => {
    expect([...askers]).toEqual([expect.stringMatching(/^Hub/)]);
  });

  it('reads them again when something was saved elsewhere, and when the user comes back after a while', async () => {
    const visitForm = async (meanwhile?: () => void) => {
      await act(async () => ref.navigate('Form'));
      meanwhile?.();
      await act(async () => ref.goBack());
    };
    await visitForm();
    expect(asked).toBe(1);

    await visitForm(() => {
      count = 4;
      noteSave();
    });
    await screen.findByText('4 of 10');

    // The form was left while it was saved, in several parts.
    count = 5;
    asked = 0;
    await act(async () => [1, 2, 3, 4].forEach(() => noteSave('Form')));
    await screen.findByText('5 of 10');
    await act(async () => {});
    expect(asked).toBe(2);

    // An import that goes on behind the hub leaves its rows in their places until it has ended.
    [count, asked] = [9, 0];
    let end = () => {};
    const importing = asOne('Import', () => new Promise<void>((resolve) => (end = resolve)));
    await act(async () => [1, 2, 3].forEach(() => noteSave('Import')));
    expect(asked).toBe(0);
    end();
    await act(() => importing);
    await screen.findByText('9 of 10');
    expect(asked).toBe(1);

    const now = Date.now();
    const clock = jest.spyOn(Date, 'now');
    await visitForm(() => {
      count = 6;
      clock.mockReturnValue(now + 60_000);
    });
    await screen.findByText('6 of 10');

    // Nobody asked for this reading: what it fails to bring stays as it was.
    const before = asked;
    await visitForm(() => {
      isBroken = true;
      clock.mockReturnValue(now + 120_000);
    });
    clock.mockRestore();
    await waitFor(() => expect(asked).toBeGreaterThan(before));
    await act(async () => {});
    screen.getByText('6 of 10');
  });

  it.each([
    ['without a connection', () => (isDown = true)],
    ['while the server has trouble', () => (isBroken = true)],
  ])('keeps them %s, and asks again by itself', async (_when, goWrong) => {
    count = 4;
    goWrong();
    asked = 0;
    await act(async () => {
      noteSave();
      // Another save while they are being read.
      await Promise.resolve();
      noteSave();
    });
    await act(() => jest.advanceTimersByTimeAsync(9000));
    screen.getByText('3 of 10');
    expect(asked).toBe(1);

    isDown = isBroken = false;
    await act(() => jest.advanceTimersByTimeAsync(2000));
    screen.getByText('4 of 10');
  });

  it.each<[string, ApolloLink.Result]>([
    ['an error', { errors: [{ message: 'ERR_ALREADY_DECIDED' }] }],
    ['a verdict', { data: { Approve: { __typename: 'Verdict', Success: false } } }],
  ])('reads them again when a save is refused by %s', async (_by, refusal) => {
    verdict = refusal;
    count = 4;
    fireEvent.press(screen.getByText('Approve'));
    await screen.findByText('4 of 10');
  });
});

it('leaves what a screen asks again by itself on its return, unless that fails', async () => {
  const asked: unknown[] = [];
  let isBroken = false;
  const link = new ApolloLink(({ variables }) => {
    asked.push(variables.Page);
    if (isBroken) return of({ data: null, errors: [{ message: 'ERR_INTERNAL' }] }).pipe(delay(1));
    return of({ data: { Evidence: { __typename: 'Evidence', Count: asked.length } } }).pipe(
      delay(variables.Page === 1 ? 20 : 1),
    );
  });
  function Pages() {
    const one = useQuery(PAGE, { variables: { Page: 1 } });
    const two = useQuery<{ Evidence: { Count: number } }>(PAGE, { variables: { Page: 2 } });
    useOnReturn(() => Promise.all([one.refetch(), two.refetch()]));
    return <Text>{two.data?.Evidence.Count} of 10</Text>;
  }
  show(link, Pages);
  const settle = () => act(() => jest.advanceTimersByTimeAsync(50));
  const comeBackLate = async () => {
    const clock = jest.spyOn(Date, 'now');
    await act(async () => ref.navigate('Form'));
    clock.mockReturnValue(Date.now() + 60_000);
    await act(async () => ref.goBack());
    clock.mockRestore();
    await settle();
  };
  await settle();
  await comeBackLate();
  expect(asked).toEqual([1, 2, 1, 2]);

  // What that fails to bring is asked for again like all else.
  isBroken = true;
  await comeBackLate();
  expect(asked).toHaveLength(6);
  isBroken = false;
  await act(() => jest.advanceTimersByTimeAsync(11_000));
  screen.getByText(`${asked.lastIndexOf(2) + 1} of 10`);
});

describe('the back button on a form', () => {
  const ask = jest.spyOn(Alert, 'alert').mockReturnValue(undefined);
  const answer = (text: string) =>
    act(() => ask.mock.lastCall?.[2]?.find((button) => button.text === text)?.onPress?.());
  const back = () =>
    act(() => {
      markWish();
      ref.goBack();
    });
  const here = () => ref.getCurrentRoute()?.name;

  beforeEach(() => {
    ask.mockClear();
    show(ApolloLink.empty(), () => null);
    act(() => ref.navigate('Form'));
  });
  const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

  it('asks before typed texts are lost', () => {
    type('Name', 'Asha Mehta');
    type('Mobile', '9876543210');
    back();
    answer('Cancel');
    expect(here()).toBe('Form');
    back();
    answer('Discard');
    expect(here()).toBe('Hub');
  });

  it.each([
    ['little was typed', () => type('Name', 'Asha')],
    [
      'all was sent',
      () => {
        type('Name', 'Asha Mehta');
        type('Mobile', '9876543210');
        noteSending({ Input: { FullName: 'Asha Mehta', Mobile: '+919876543210' } })('saved');
      },
    ],
    [
      'all stands there as before',
      () => {
        type('Name', 'Asha Mehta');
        type('Mobile', '9876543210');
        type('Name', '');
        type('Mobile', ' ');
      },
    ],
  ])('leaves at once when %s', (_case, fill) => {
    fill();
    back();
    expect([ask.mock.calls, here()]).toEqual([[], 'Hub']);
  });

  it('asks about one short text that takes the place of another', () => {
    type('Income', '875000');
    back();
    expect([ask.mock.calls.length, here()]).toEqual([1, 'Form']);
  });

  it('asks about a text that is typed back while its correction is on its way', () => {
    type('Income', '875000');
    noteSending({ Input: { Income: 875_000 } });
    type('Income', '950000');
    back();
    expect([ask.mock.calls.length, here()]).toEqual([1, 'Form']);
  });

  it.each<[string, object, Fate]>([
    ['a refused save', { Name: 'Asha Mehta', Mobile: '9876543210' }, 'refused'],
    ['a save that carried something else', { Id: '7', Status: 'Interested' }, 'saved'],
  ])('asks after %s', (_case, Input, outcome) => {
    type('Name', 'Asha Mehta');
    type('Mobile', '9876543210');
    noteSending({ Input })(outcome);
    back();
    expect([ask.mock.calls.length, here()]).toEqual([1, 'Form']);
  });

  it('asks nothing where the screen stays anyway, however late it says so', () => {
    type('Name', 'Asha Mehta');
    type('Mobile', '9876543210');
    fireEvent.press(screen.getByText('Lock'));
    back();
    expect([ask.mock.calls, here()]).toEqual([[], 'Form']);
  });

  it('stays between two of several orders, and no longer than the last', async () => {
    const key = ref.getCurrentRoute()?.key;
    let end = () => {};
    const all = delayClosing(key, new Promise((resolve) => (end = () => resolve('all placed'))));
    await delayClosing(key, Promise.resolve('one placed'));
    back();
    expect(here()).toBe('Form');
    end();
    await all;
    back();
    expect(here()).toBe('Hub');
  });

  it('lets the screen itself go on', () => {
    type('Name', 'Asha Mehta');
    type('Mobile', '9876543210');
    act(() => ref.goBack());
    expect(here()).toBe('Hub');
  });
});

it.each([
  ['at first', true],
  ['later', false],
])('asks again on return for what it could not read %s', async (_when, isNew) => {
  let isDown = isNew;
  function List() {
    const { error, refetch } = useQuery(COUNT);
    return <Text onPress={() => refetch().catch(() => undefined)}>{error ? 'Not read' : 'Read'}</Text>;
  }
  show(
    new ApolloLink(() =>
      isDown
        ? throwError(() => new TransportError('Network request failed'))
        : of({ data: { Evidence: { __typename: 'Evidence', Count: 3 } } }),
    ),
    List,
  );
  await act(async () => {});
  isDown = true;
  await act(async () => fireEvent.press(screen.getByText(isNew ? 'Not read' : 'Read')));
  screen.getByText('Not read');
  await act(async () => ref.navigate('Form'));
  isDown = false;
  await act(async () => ref.goBack());
  await screen.findByText('Read');
});

it.each([
  ['fails', () => throwError(() => new TransportError('Request timeout'))],
  ['gets no answer', () => NEVER],
])('reads the rest of a screen at once, and once, when one of its questions %s', async (_how, lose) => {
  const read: unknown[] = [];
  let isWeak = false;
  const link = new ApolloLink(({ variables }) => {
    if (isWeak && variables.Page === 1) return lose();
    read.push(variables.Page);
    return of({ data: { Evidence: { __typename: 'Evidence', Count: 3 } } });
  });
  function Pages() {
    useQuery(PAGE, { variables: { Page: 1 } });
    useQuery(PAGE, { variables: { Page: 2 } });
    return null;
  }
  show(lineLink.concat(link), Pages);
  await act(async () => {});
  [isWeak, read.length] = [true, 0];
  await act(async () => noteSave());
  expect(read).toEqual([2]);
  // It has just been asked again.
  await act(() => jest.advanceTimersByTimeAsync(31_000));
  expect(read).toEqual([2]);

  isWeak = false;
  act(() => jest.mocked(onConnection).mock.calls.forEach(([tell]) => tell(true)));
  await act(async () => {});
  expect(read).toEqual([2, 1]);
});
