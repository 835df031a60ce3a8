import { runInNewContext } from 'node:vm';

import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';

import '@/translations';

import { Button } from './Button';
import { CustomAlert } from './CustomAlert';
import { rangeOfChip, rangeWithDay } from './dateRangeRules';
import { ErrComponent } from './ErrComponent';
import { Notice } from './Notice';
import { openWebView } from './openWebView';
import { Sheet } from './Sheet';

describe('Button', () => {
  const ground = () => StyleSheet.flatten(screen.root.props.style).backgroundColor;

  it('is green unless one of its styles brings a ground', () => {
    const { rerender } = render(<Button text="Submit" />);
    expect(ground()).toBe('#c9d83e');
    rerender(<Button text="Submit" containerStyle={[{ margin: 1 }, { backgroundColor: 'navy' }]} />);
    expect(ground()).toBe('navy');
  });

  it('draws its children whether or not it can be pressed', () => {
    const onClick = jest.fn();
    const call = (disabled: boolean) => (
      <Button label="Call" disabled={disabled} onClick={onClick}>
        <Text>icon</Text>
      </Button>
    );
    const { rerender } = render(call(true));
    fireEvent.press(screen.getByText('icon'));
    expect(onClick).not.toHaveBeenCalled();
    rerender(call(false));
    fireEvent.press(screen.getByRole('button', { name: 'Call' }));
    expect(onClick).toHaveBeenCalledTimes(1);
  });
});

it('shows in a sheet that slides out what it was opened for', () => {
  const sheetOf = (fund: string) => (
    <Sheet open={Boolean(fund)} setOpen={() => {}} label="Fund">
      <Text>{fund}</Text>
    </Sheet>
  );
  render(sheetOf('Equity'));
  screen.rerender(sheetOf(''));
  screen.getByText('Equity');
});

it.each([
  [{ onConfirm: jest.fn(), isDisable: true }, ['Yes']],
  [{ onConfirm: jest.fn(), onCancel: jest.fn() }, ['No', 'Yes']],
  [
    { onConfirm: jest.fn(), onConfirmText: 'Logout', onCancel: jest.fn(), isDisable: true },
    ['Close', 'No', 'Logout'],
  ],
])('CustomAlert offers what can be answered: %#', async (props, names) => {
  render(<CustomAlert {...props} />);
  await screen.findByText('Confirmation');
  expect(screen.getAllByRole('button').map((button) => button.props.accessibilityLabel)).toEqual(names);
});

it.each([
  [{ errMsg: 'ERR_INVALID_OTP' }, 'Invalid OTP. Please try again'],
  [{ errMsg: new Error('ERR_INVALID_OTP'), htmlOnly: true }, 'ERR_INVALID_OTP'],
  [{ errMsg: new Error('') }, undefined],
  [{ errMsg: undefined }, undefined],
])('ErrComponent words an error: %#', (props, text) => {
  render(<ErrComponent {...props} />);
  if (text) screen.getByText(text);
  else expect(screen.toJSON()).toBeNull();
});

describe('openWebView', () => {
  const scriptOf = (options: object) => {
    const navigate = jest.fn();
    openWebView({ navigation: { navigate }, url: 'https://x.example', headerName: 'FD', ...options });
    return navigate.mock.calls[0][1].injectedScript as string;
  };
  const hiddenBy = (script: string) => {
    const asked: string[] = [];
    const elements: Record<string, { style: { display?: string } }> = { '.breadcrumbs': { style: {} } };
    const querySelector = (selector: string) => {
      asked.push(selector);
      if (selector.includes('(')) throw new SyntaxError('selector');
      return elements[selector] ?? null;
    };
    const result: unknown = runInNewContext(script, { document: { querySelector } });
    return { result, asked, crumbs: elements['.breadcrumbs']?.style.display };
  };

  it('sends no script unless the page is to hide something', () => {
    expect(scriptOf({ selectorToHide: '.sip-container' })).toBe('');
  });

  it.each([
    [undefined, 3],
    ['', 2],
    [`'"); alert(1); ("`, 3],
  ])('hides what is there, whatever the selector says: %j', (selectorToHide, count) => {
    const { result, asked, crumbs } = hiddenBy(scriptOf({ injectInfoOnly: true, selectorToHide }));
    expect(asked).toHaveLength(count);
    expect(asked[0]).toBe(selectorToHide === undefined ? '.box-wrap' : selectorToHide || '.breadcrumbs');
    expect([result, crumbs]).toEqual([true, 'none']);
  });
});

describe('date ranges', () => {
  const at = (text: string) => new Date(`${text}T15:00`);
  it.each([
    [{ key: 7 }, '2025-03-10', '2025-03-04', '2025-03-10'],
    [{ key: 0 }, '2025-03-10', '2025-03-10', '2025-03-10'],
    [{ key: 30 }, '2025-03-31', '2025-03-04', '2025-03-31'],
    [{ key: 180 }, '2025-03-10', '2024-09-11', '2025-03-10'],
    [{ key: -5 }, '2025-03-10', '2025-03-11', '2025-03-15'],
    [{ key: 7, endKey: 2 }, '2025-03-10', '2025-03-02', '2025-03-10'],
  ])('chip %j on %s', (chip, today, start, end) => {
    expect(rangeOfChip(chip, at(today))).toEqual({ startDate: at(start), endDate: at(end) });
  });

  it('takes the two ends in any order, then begins anew', () => {
    const [early, late] = [at('2025-03-05'), at('2025-03-20')];
    const begun = rangeWithDay({}, late);
    const whole = rangeWithDay(begun, early);
    expect(whole).toEqual({ startDate: early, endDate: late });
    expect(rangeWithDay(whole, late)).toEqual({ startDate: late });
  });
});

it('Notice lets words flow around a stressed one, and puts elements below each other', () => {
  const [first, second] = ['Name', 'Reason'].map((word) => <Text key={word}>{word}</Text>);
  const { rerender } = render(<Notice>Due {first}</Notice>);
  screen.getByText('Due Name');
  rerender(
    <Notice>
      {first}
      {second}
    </Notice>,
  );
  expect(screen.queryByText('NameReason')).toBeNull();
});
