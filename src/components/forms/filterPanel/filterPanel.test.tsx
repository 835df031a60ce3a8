import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import '@/translations';
import type { FieldValues } from '@/graphql/filters';
import { setItem } from '@/utils/storage';

import type { PanelField } from './fields';
import { FilterComp } from './FilterComp';
import { useFilters } from './useFilters';

jest.mock('@/hooks/useNav', () => ({ useNav: () => ({ navigate: jest.fn(), goBack: jest.fn() }) }));

type Payout = { UpdatedAt: string; ApprovalStatus: boolean; Amount: number; Owner: { UserName: string } };
const fields: PanelField<Payout>[] = [
  {
    type: 'DateRange',
    name: 'UpdatedAt',
    label: 'Select Date',
    defaultValue: { startDate: new Date(2024, 4, 1), endDate: new Date(2024, 4, 31) },
  },
  {
    type: 'Select',
    name: 'ApprovalStatus',
    label: 'Status',
    options: [
      { label: 'All', value: '' },
      { label: 'Pending', value: false },
      { label: 'Approved', value: true },
    ],
  },
  {
    type: 'Select',
    name: 'Kind',
    filName: 'Amount',
    label: 'Type',
    options: [{ label: 'Credit', value: 'credit', op: '>', condValue: 0 }],
  },
  { type: 'MultiSelect', name: 'Type', filName: 'Owner.UserName', data: [{ label: 'Asha', value: 'asha' }] },
  {
    type: 'Select',
    name: 'Role',
    filName: 'Owner.UserName',
    label: 'Secret',
    role: 'Admin',
    options: [{ label: 'Tc', value: 'Tc' }],
  },
];

const frame = { x: 0, y: 0, width: 360, height: 640 };
const metrics = { frame, insets: { top: 0, left: 0, right: 0, bottom: 0 } };
const open = (list: ReactElement) =>
  render(<SafeAreaProvider initialMetrics={metrics}>{list}</SafeAreaProvider>);

/** Each request that a list behind the panel would send. */
let asked: unknown[];
function List({ persistName, preset }: { persistName?: string; preset?: FieldValues }) {
  const { filters, ready, panel } = useFilters(fields, { persistName, preset });
  const text = JSON.stringify(filters.Conditions);
  if (ready && asked.at(-1) !== text) asked.push(text);
  return <FilterComp {...panel} />;
}
const conditions = () => asked.map((text) => JSON.parse(String(text)) as string[]);
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

const choose = (name: string) => {
  fireEvent.press(screen.getByRole('radio', { name }));
  // The panel slides out, and the phone takes it away.
  act(() => jest.advanceTimersByTime(1000));
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.queryByRole('radio')).toBeNull();
};

jest.useFakeTimers();
// Icons come a moment later.
afterEach(() => act(async () => {}));
beforeEach(() => {
  asked = [];
});

test('a choice becomes a condition, and one tap takes it back', () => {
  open(<List />);
  expect(screen.getByRole('button', { name: /Select Date/ })).toHaveTextContent('01 May - 31 May');
  expect(screen.queryByRole('button', { name: /Secret/ })).toBeNull();
  press(/^Status/);
  choose('Pending');
  press(/^Type/);
  choose('Credit');
  expect(conditions()).toEqual([
    [],
    ['ApprovalStatus,=,false'],
    ['ApprovalStatus,=,false', 'and', 'Amount,>,0'],
  ]);
  press('Clear Status');
  expect(conditions().at(-1)).toEqual(['Amount,>,0']);
  press('Reset All');
  expect(conditions().at(-1)).toEqual([]);
  expect(screen.queryByRole('button', { name: 'Reset All' })).toBeNull();
});

test('the list waits for the saved filter and asks once, with it', async () => {
  const fieldVals = {
    Kind: 'credit',
    Role: 'Tc',
    UpdatedAt: { startDate: '2024-05-01T06:00:00.000Z', endDate: '2024-05-02T06:00:00.000Z' },
  };
  await setItem('payouts__useform_persistent__', { id: 'payouts', fieldVals, _fields: {} });
  open(<List persistName="payouts" preset={undefined} />);
  expect(asked).toEqual([]);
  await waitFor(() => expect(asked).toHaveLength(1));
  expect(conditions()[0]).toEqual([
    expect.stringMatching(/^UpdatedAt,>=,2024-05-01T00:00:00[+-]/),
    'and',
    expect.stringMatching(/^UpdatedAt,<,2024-05-03T00:00:00[+-]/),
    'and',
    'Amount,>,0',
    'and',
    'Owner.UserName,=,Tc',
  ]);
  await act(async () => {});
  expect(asked).toHaveLength(1);
});

test('a preset is shown by the chips and never replaced by an empty form', () => {
  open(<List preset={{ Kind: 'credit' }} />);
  expect(screen.getByRole('button', { name: /^Type/ })).toHaveTextContent('Credit');
  expect(conditions()).toEqual([['Amount,>,0']]);
});

test('days that go by today move on while the list stays open overnight', () => {
  const untilToday = (): PanelField[] => [
    {
      type: 'DateRange',
      name: 'Day',
      defaultValue: { startDate: new Date(2026, 11, 1), endDate: new Date() },
    },
  ];
  function Open() {
    return <FilterComp {...useFilters(untilToday).panel} />;
  }
  jest.setSystemTime(new Date(2026, 11, 31, 22));
  open(<Open />);
  jest.setSystemTime(new Date(2027, 0, 1, 9));
  act(() => jest.advanceTimersByTime(60_000));
  expect(screen.getByRole('button', { name: /Day/ })).toHaveTextContent(/01 Dec - 01 Jan/);
});

const chip = () => screen.getByRole('checkbox', { name: 'Asha' });

test('a row of chips holds any number of choices, and a repeated one goes at once', () => {
  open(<List preset={{ Type: ['asha', 'asha'] }} />);
  expect(chip()).toBeChecked();
  fireEvent.press(chip());
  expect(chip()).not.toBeChecked();
  fireEvent.press(chip());
  expect(conditions().at(-1)).toEqual(['Owner.UserName,=,asha']);
});
