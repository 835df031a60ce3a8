import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { TextInput } from 'react-native';

import '@/translations';

import { AnimatedMultiStep, type StepProps } from './AnimatedMultiStep';

jest.mock('@/components/ui/ScreenHeader', () => ({ ScreenHeader: () => null }));

type Answers = { Contact: string; Amount: number; Email: string };
let now: StepProps<Answers>;
const alive = new Set<string>();

/** A step with a text that is never saved. Its first text comes from the contact. */
const makeStep = (name: string) => ({
  name,
  component: function Step(given: StepProps<Answers>) {
    const [text, setText] = useState(given.getState().Contact ?? '');
    useEffect(() => {
      alive.add(name);
      return () => void alive.delete(name);
    }, []);
    useEffect(() => {
      now = given;
    });
    return <TextInput accessibilityLabel={name} value={text} onChangeText={setText} />;
  },
});
const steps = ['Customer', 'Amount', 'Details'].map(makeStep);
const onFinish = jest.fn();

const open = (stateData?: Partial<Answers>) =>
  render(<AnimatedMultiStep<Answers> steps={steps as never} stateData={stateData} onFinish={onFinish} />);
const type = (name: string, text: string) => fireEvent.changeText(screen.getByLabelText(name), text);
const textOf = (name: string) => screen.getByLabelText(name).props.value as string;

beforeEach(() => onFinish.mockClear());

test('going back and forth keeps what was typed, and only the step in sight is alive', () => {
  open();
  type('Customer', 'Asha');
  act(() => now.next());
  type('Amount', '50000');
  expect(screen.queryByLabelText('Customer')).toBeNull();
  expect([...alive]).toEqual(['Amount']);
  act(() => now.back());
  expect(textOf('Customer')).toBe('Asha');
  act(() => now.next());
  expect(textOf('Amount')).toBe('50000');
});

test('a later step saving an answer leaves the earlier steps alone', () => {
  open();
  type('Customer', 'half a na');
  act(() => now.next());
  act(() => now.saveState({ Contact: 'Asha' }));
  act(() => now.back());
  expect(textOf('Customer')).toBe('half a na');
});

test('moves within the steps and remembers those that were completed', () => {
  open();
  act(() => now.back());
  expect(now.getCurrentStep()).toBe(0);
  act(() => {
    now.next();
    now.next();
  });
  expect(now.getCurrentStep()).toBe(1);
  act(() => now.submit());
  act(() => now.back());
  act(() => now.next());
  expect(now.completedSteps).toEqual([0, 0]);
  act(() => now.next());
  act(() => now.next());
  expect([now.getCurrentStep(), now.completedSteps]).toEqual([2, [0, 0, 1]]);
  expect(onFinish).not.toHaveBeenCalled();
  act(() => now.submit());
  expect(onFinish).toHaveBeenCalledWith();
});

test('collects answers member by member and starts over without any', () => {
  open({ Email: 'a@b.in' });
  act(() => {
    now.saveState({ Amount: 1 });
    now.saveState({ Contact: 'Asha' });
    expect(now.getState()).toEqual({ Email: 'a@b.in' });
  });
  expect(now.getState()).toEqual({ Email: 'a@b.in', Amount: 1, Contact: 'Asha' });
  type('Customer', 'typed');
  act(() => now.next());
  act(() => now.refresh());
  expect([now.getCurrentStep(), now.getState(), now.completedSteps]).toEqual([0, {}, []]);
  expect(textOf('Customer')).toBe('');
});

test('a step that was left is not drawn with answers that it cannot bear', () => {
  function Greeting(given: StepProps<Answers>) {
    useEffect(() => {
      now = given;
    });
    return <TextInput accessibilityLabel="Greeting" value={given.userState.Email!.toUpperCase()} />;
  }
  const two = [steps[0], { name: 'Greeting', component: Greeting }];
  render(<AnimatedMultiStep<Answers> steps={two as never} stateData={{ Email: 'a@b.in' }} />);
  act(() => now.next());
  act(() => now.back());
  act(() => now.saveState({ Email: undefined }));
  act(() => now.saveState({ Email: 'c@d.in' }));
  act(() => now.next());
  expect(textOf('Greeting')).toBe('C@D.IN');
});

test('a step can ask to start afresh each time', () => {
  render(<AnimatedMultiStep<Answers> steps={[{ ...steps[0], afresh: true }, steps[1]] as never} />);
  type('Customer', 'typed');
  act(() => now.next());
  act(() => now.back());
  expect(textOf('Customer')).toBe('');
});

test.each([
  ['stays on the earlier step', false, false, 0, 5],
  ['has come back to the step', false, true, 2, 5],
  ['has started over', true, false, 0, undefined],
  ['has started over and come to the same step', true, true, 1, undefined],
])('a step answers late, and the user %s', (_case, startsOver, returns, step, Amount) => {
  open({ Contact: 'Asha' });
  act(() => now.next());
  const waiting = now;
  act(() => now.back());
  if (startsOver) act(() => now.refresh({ Contact: 'Bala' }));
  if (returns) act(() => now.next());
  act(() => {
    waiting.saveState({ Amount: 5 });
    waiting.next();
  });
  expect([now.getCurrentStep(), now.getState().Amount]).toEqual([step, Amount]);
});
