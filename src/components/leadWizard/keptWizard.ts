import type { Pieces } from '@/entries/unsent';

import { contactOf, type Customer, type LeadAnswers } from './customer';

type Answers = Partial<LeadAnswers>;

/** What a lead wizard leaves for the next run of the app. Of a known customer it keeps only who he is. */
export type KeptWizard = { ContactId?: string; wizard: Pieces };

const change = (pieces: Pieces, changed: (answers: Answers) => Answers): Pieces => {
  const withAnswers = (part: { answers?: Answers }) => ({ ...part, answers: changed(part.answers ?? {}) });
  return Object.fromEntries(
    Object.entries(pieces).map(([name, { before, now }]) => [
      name,
      { before: withAnswers(before), now: withAnswers(now) },
    ]),
  );
};

/** Without the customer's record, and what the answers have from it. */
export function withoutRecord(wizard: Pieces): KeptWizard {
  // It may have begun with somebody else.
  const [ContactId] = Object.values(wizard).flatMap(
    ({ now }) => (now as { answers?: Answers }).answers?.ContactId ?? [],
  );
  const pieces = change(wizard, (answers) => {
    if (!answers.ContactId) return answers;
    const { SelectedContact: record, ...rest } = answers;
    const stored: Record<string, unknown> = contactOf(record);
    const entered = Object.entries(answers.Contact ?? {}).filter(([name, value]) => value !== stored[name]);
    return { ...rest, Contact: Object.fromEntries(entered) };
  });
  return { ContactId, wizard: pieces };
}

/** The same with the record as it is now. */
export const withRecord = (wizard: Pieces, record: Customer): Pieces =>
  change(wizard, (answers) =>
    answers.ContactId && answers.ContactId === record.Id
      ? { ...answers, Contact: { ...contactOf(record), ...answers.Contact }, SelectedContact: record }
      : answers,
  );
