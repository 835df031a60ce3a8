import dayjs from 'dayjs';

import { Alert } from '@/platform/alert';
import { i18n, term } from '@/translations';
import { writeDay } from '@/utils/dates';
import { joined } from '@/utils/string';

import type { Doubt } from './doubts';
import { valuesIn } from './wishes';

const nameOf = ({ label }: Doubt) => label ?? i18n.t('Your last entry');

/** The hour, with its day unless that is today. */
export function momentOf(at: number) {
  const moment = dayjs(at);
  return moment.format(moment.isSame(undefined, 'day') ? 'HH:mm' : 'D/M, HH:mm');
}

/** Neither is for a user's eyes. */
const HIDDEN = /Id$|passw/i;
const TOLD = 2;

/** An entry as its user would write it; nothing for what he has not written. */
function inWords(value: unknown): string {
  if (typeof value === 'number') return String(value);
  if (typeof value !== 'string') return '';
  if (/^\d{4}-\d\d-\d\d($|T00:00)/.test(value)) return writeDay(value);
  return /^\d{4}-\d\d-\d\dT/.test(value) ? momentOf(Date.parse(value)) : i18n.t(term(value));
}

/** What one save says otherwise than another: "Visit · 30/12, 10:00". */
function differenceOf(save: Doubt, other: Doubt) {
  const [values, others] = [save, other].map(({ sent }) => valuesIn(sent as Record<string, unknown>));
  const words = Object.entries(values!).map(([name, value]) => {
    const own = HIDDEN.test(name) ? '' : inWords(value);
    return own === inWords(others![name as keyof typeof others]) ? '' : own;
  });
  return words.filter(Boolean).slice(0, TOLD).join(' · ');
}

/** Names two saves so that they can be told apart. */
function namesOf(earlier: Doubt, next: Doubt) {
  const [what, too] = [nameOf(earlier), nameOf(next)];
  return what === too
    ? { what: joined(': ', what, differenceOf(earlier, next)), next: differenceOf(next, earlier) }
    : { what, next: too };
}

/** Puts a question about an earlier save. The texts are the app's English; no answer means that the user checks first. */
function ask<Answer>(
  { at }: Doubt,
  names: ReturnType<typeof namesOf>,
  title: string,
  text: string,
  answers: [string, Answer][],
  hint?: string,
) {
  const { t } = i18n;
  return new Promise<Answer | undefined>((resolve) => {
    Alert.alert(t(title), joined(' ', t(text, { ...names, time: momentOf(at) }), hint), [
      { text: t("I'll check first"), style: 'cancel', onPress: () => resolve(undefined) },
      ...answers.map(([words, answer]) => ({ text: t(words), onPress: () => resolve(answer) })),
    ]);
  });
}

/** Nobody but the user can tell what became of the earlier save. `isSame` says that the next one repeats it. */
export const askWhetherSaved = (earlier: Doubt, next: Doubt, isSame: boolean) =>
  ask(
    earlier,
    namesOf(earlier, next),
    'Did this go through?',
    '{{what}}, {{time}}. The network failed, so the app cannot tell.',
    isSame
      ? [
          ['No, send it', 'send'],
          ['Yes, it did', 'stands'],
        ]
      : [
          ['No, send this', 'send'],
          ['Yes, send this too', 'send'],
        ],
    earlier.hint,
  );

/** The earlier save stands, differs from the next one and cannot be changed. */
export function askWhetherToAdd(earlier: Doubt, next: Doubt) {
  const names = namesOf(earlier, next);
  const text = names.next
    ? '{{what}}, {{time}}. Do you want to save this too: {{next}}?'
    : '{{what}}, {{time}}. Do you want to save another one?';
  return ask(earlier, names, 'Already saved', text, [['Save this too', 'send']]);
}
