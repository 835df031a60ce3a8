import dayjs from 'dayjs';

import { Alert } from '@/platform/alert';
import { i18n } from '@/translations';

import type { Doubt } from './doubts';

const nameOf = ({ label }: Doubt) => label ?? i18n.t('Your last entry');

/** The hour, with its day unless that is today. */
export function momentOf(at: number) {
  const moment = dayjs(at);
  return moment.format(moment.isSame(undefined, 'day') ? 'HH:mm' : 'D/M, HH:mm');
}

/** Puts a question about an earlier save. The texts are the app's English; no answer means that the user checks first. */
function ask<Answer>(
  earlier: Doubt,
  title: string,
  text: string,
  answers: [string, Answer][],
  next = earlier,
) {
  const { t } = i18n;
  return new Promise<Answer | undefined>((resolve) => {
    Alert.alert(
      t(title),
      t(text, { what: nameOf(earlier), time: momentOf(earlier.at), next: nameOf(next) }),
      [
        { text: t("I'll check first"), style: 'cancel', onPress: () => resolve(undefined) },
        ...answers.map(([words, answer]) => ({ text: t(words), onPress: () => resolve(answer) })),
      ],
    );
  });
}

/** Nobody but the user can tell what became of the earlier save. `isSame` says that the next one repeats it. */
export const askWhetherSaved = (earlier: Doubt, isSame: boolean) =>
  ask(
    earlier,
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
  );

/** The earlier save stands, differs from the next one and cannot be changed. */
export const askWhetherToAdd = (earlier: Doubt, next: Doubt) =>
  ask(
    earlier,
    'Already saved',
    // What they have in common does not tell them apart.
    nameOf(earlier) === nameOf(next)
      ? '{{what}}, {{time}}. Do you want to save another one?'
      : '{{what}}, {{time}}. Do you want to save this too: {{next}}?',
    [['Save this too', 'send']],
    next,
  );
