import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { TextInput, type TextInputProps } from 'react-native';

import type { Worth } from '@/entries/typed';
import { useEntry } from '@/entries/useEntry';
import { useRest } from '@/entries/useRest';
import { useUnread } from '@/entries/useUnread';
import { amountOf, groupTyped } from '@/utils/amounts';

import { afterTyping, isFigure, isUnfinished, isUnread, kindOf, type Typed } from './typing';

type Props = TextInputProps & {
  ref?: Ref<TextInput>;
  value: string;
  /** Writes an amount with its commas. */
  grouped?: boolean;
  /** Takes the digits of an identity or an account, in whatever groups they are written. */
  digits?: boolean;
  /** Takes any text, whatever its keyboard: a time has digits, but is no number. */
  plain?: boolean;
  /** "decision" where it waits for a tick of its own, "choice" where nobody misses it, as in a calculator. */
  worth?: Worth;
  /** Told what is to stand under the box: that it holds no number, or not the one that counts. Else the empty text. */
  onProblem?: (problem: string) => void;
};

/**
 * Every text box of the app. One for numbers or codes reads what is pasted whole: its owner gets "10000" for
 * "₹ 10,000" and ten digits for "+91 98765 43210". What the owner makes of it, such as the most that is allowed, is said
 * at once and shows when the box is left, never under the cursor. What cannot be read stays, and nothing goes on
 * with it.
 */
export function TextBox({
  ref,
  value,
  grouped,
  digits,
  plain,
  worth = 'text',
  maxLength,
  onChangeText,
  onBlur,
  onProblem,
  ...rest
}: Props) {
  const { t } = useTranslation();
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => input.current!);
  const kind = plain ? undefined : kindOf({ ...rest, digits });
  // `held` is what the owner made of the text: it comes with the drawing after the key.
  const [typed, setTyped] = useState<Typed & { held?: string; left?: boolean }>();
  if (typed && typed.held !== value)
    setTyped(typed.held === undefined ? { ...typed, held: value } : undefined);

  // A stored amount may have paise where nobody types them, and an account letters.
  const isWrong = typed ? isUnread(kind, typed.told) : isFigure(kind) && isUnread('decimal', value);
  // Once the box is left it shows what counts, unless nothing does. Commas that its user typed may stay.
  const isAsTyped = isWrong || (isFigure(kind) && !grouped && typed?.told === value);
  const standing = typed?.left && !isAsTyped ? undefined : typed;
  const own = grouped && !isUnread('decimal', value) ? groupTyped(value) : value;
  // A code stands in capitals from its first key.
  const shown = standing && standing.text.toUpperCase() !== value ? standing.text : own;

  const leave = () => setTyped((now) => now && { ...now, left: true });
  // Not every form has a rule for it.
  const isNoMobile = kind === 'mobile' && Boolean(typed?.told) && typed?.told.length !== 10;
  useUnread(isWrong || isNoMobile, () => {
    leave();
    // One that has the cursor already may lie out of sight: only a new one scrolls to it.
    input.current?.blur();
    input.current?.focus();
  });
  const complains = isWrong && !(typed && !typed.left && isUnfinished(kind, typed.text));
  // Its owner allows no more, or no less. That stays to be read until something else is typed.
  const isReplaced =
    !isWrong &&
    isFigure(kind) &&
    typed?.told &&
    typed.held !== undefined &&
    amountOf(typed.told) !== amountOf(value);
  const problem = complains
    ? t('Enter Valid Number')
    : isNoMobile && typed?.left
      ? t('Enter_10-digit_mobile_number')
      : isReplaced
        ? t('{{figure}} is used instead', { figure: groupTyped(value) })
        : '';
  const report = useEffectEvent((news: string) => onProblem?.(news));
  useEffect(() => report(problem), [problem]);

  const enter = useEntry({
    // An example that stands there is no entry.
    value: value === rest.placeholder ? '' : value,
    change: onChangeText,
    worth,
  });
  // An iPhone corrects the last word as its keyboard goes: the save has gone out with the text before.
  const isResting = useRef(false);
  const resting = useRest(!rest.readOnly, isResting);
  const take = (text: string) => {
    if (!isResting.current) enter(text);
  };
  const box = { ...rest, ref: input, ...(resting && { readOnly: true, style: [rest.style, resting] }) };
  if (!kind) return <TextInput {...box} {...{ value, maxLength, onBlur }} onChangeText={take} />;
  return (
    <TextInput
      {...box}
      value={shown}
      onChangeText={(entered) => {
        const next = afterTyping({ text: shown, told: standing?.told ?? value }, entered, {
          kind,
          maxLength,
          grouped,
        });
        if (!isResting.current) setTyped(next);
        take(next.told);
      }}
      onBlur={(event) => {
        leave();
        onBlur?.(event);
      }}
    />
  );
}
