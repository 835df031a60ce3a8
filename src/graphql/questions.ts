import dayjs from 'dayjs';

import { Alert } from '@/platform/alert';
import { i18n } from '@/translations';

import type { Doubt } from './doubts';

/** Puts a question about an earlier save. The texts are the app's English; no answer means that the user checks first. */
function ask<Answer>({ label, at }: Doubt, title: string, text: string, answers: [string, Answer][]) {
  const { t } = i18n;
  const sentAt = dayjs(at);
  const time = sentAt.format(sentAt.isSame(undefined, 'day') ? 'HH:mm' : 'D/M, HH:mm');
  return new Promise<Answer | undefined>((resolve) => {
    Alert.alert(t(title), t(text, { what: label ?? t('Your last entry'), time }), [
      { text: t("I'll check first"), style: 'cancel', onPress: () => resolve(undefined) },
      ...answers.map(([words, answer]) => ({ text: t(words), onPress: () => resolve(answer) })),
    ]);
  });
}

/** Nobody but the user can tell what became of the earlier save. `isSame` says that this one repeats it. */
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

/** The earlier save stands, differs from this one and cannot be changed. */
export const askWhetherToAdd = (earlier: Doubt) =>
  ask(earlier, 'Already saved', '{{what}}, {{time}}. Do you want to save what you entered now as well?', [
    ['Save this too', 'send'],
  ]);
