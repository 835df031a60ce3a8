import { joined, type Translate } from '@/utils/string';

import type { StoredMember } from '../../shared/healthDocuments';
import { nameAndRelation } from './step';

export type Question = { Id: string; Tag: string | null; Question: string | null };
type Saved = Record<'QuestionId' | 'MemberId', string> &
  Record<'LeadId' | 'MemberRelation' | 'MemberName' | 'Value', string | null>;

/** For each question, the members that it applies to, or `NA`, with what was typed for each: `true` is a mere mark. */
export type Declaration = Record<string, Record<string, string | true>>;

export const illnessIn = (mark: string | true | undefined) => (mark === true ? '' : (mark ?? ''));

/** Stands in a member's place where a question applies to nobody. */
export const NA = 'NA';

const tags = ['Q1', 'Q2', 'Q3', 'Q4', 'Q5'];
const rankOf = ({ Tag }: Question) => tags.indexOf(Tag ?? '');

export function declarationOf(saved: readonly Saved[]): Declaration {
  const declaration: Declaration = {};
  for (const { QuestionId, MemberId, Value } of saved)
    declaration[QuestionId] = { ...declaration[QuestionId], [MemberId]: Value || true };
  return declaration;
}

const check = (declaration: Declaration, questionId: string, memberId: string): boolean =>
  declaration[questionId]?.[memberId] !== undefined;

/** Marks a row or takes its mark away. "Not Applicable" never stands beside a member. */
export function onSelect(declaration: Declaration, questionId: string, memberId: string): Declaration {
  const { [memberId]: _own, [NA]: _none, ...others } = declaration[questionId] ?? {};
  if (check(declaration, questionId, memberId)) return { ...declaration, [questionId]: others };
  return {
    ...declaration,
    [questionId]: memberId === NA ? { [NA]: 'Not Applicable' } : { ...others, [memberId]: true },
  };
}

/**
 * The questions on show, in their order, each with the members it offers. Three of them only follow up the main
 * one, for those it applies to; the server marks none of this, so they are known by their words.
 */
export function shownOf(
  questions: readonly Question[],
  insured: readonly StoredMember[],
  declaration: Declaration,
) {
  const about = (illness: string) =>
    questions.find(({ Question: text }) =>
      text?.replace(/\s+/g, ' ').includes(`suffered or are suffering from ${illness}`),
    );
  const main = about('any health diseases');
  const other = about('other illness');
  const followUps = [about('diabetes'), about('hypertension'), other];
  const ill = insured.filter(({ Id }) => main && check(declaration, main.Id, Id));

  return [...questions]
    .sort((a, b) => rankOf(a) - rankOf(b))
    .filter((question) => ill.length || !followUps.includes(question))
    .map((question) => {
      const members = followUps.includes(question) ? ill : insured;
      const marked = [...members.map(({ Id }) => Id), NA].filter((Id) => check(declaration, question.Id, Id));
      return { question, members, marked, asksWhich: question === other };
    });
}

export type Shown = ReturnType<typeof shownOf>[number];

/** What is sent: only what the user sees marked. */
export const answersOf = (shown: readonly Shown[], declaration: Declaration, LeadId: string) =>
  shown.flatMap(({ question, members, marked }) =>
    marked.map((MemberId) => {
      const member = members.find(({ Id }) => Id === MemberId);
      return {
        LeadId,
        QuestionId: question.Id,
        MemberRelation: member?.Relation ?? '',
        MemberName: member?.Name ?? '',
        Value: illnessIn(declaration[question.Id]?.[MemberId]),
        Selected: true,
        MemberId,
      };
    }),
  );

/** A saved answer, for sending it again: where nothing is asked, nothing changes. */
export const asSaved = ({ LeadId, QuestionId, MemberId, ...said }: Saved) => ({
  LeadId,
  QuestionId,
  MemberRelation: said.MemberRelation ?? '',
  MemberName: said.MemberName ?? '',
  Value: said.Value ?? '',
  Selected: true,
  MemberId,
});

/** How the answers read: who is marked, with what was typed for him. */
export const wordingsOf = (questions: readonly Question[], insured: readonly StoredMember[], t: Translate) =>
  Object.fromEntries(
    questions.map(({ Id, Question: text }) => [
      Id,
      {
        label: text?.replace(/\s+/g, ' '),
        write: (entries: Declaration[string] | null) =>
          Object.entries(entries ?? {}).map(([memberId, mark]) => {
            const member = insured.find((one) => one.Id === memberId);
            return joined(' – ', member && nameAndRelation(member, t), illnessIn(mark));
          }),
      },
    ]),
  );

const faults = /^ERR_(SERVER|PERMISSION|UNAUTHORIZED|NO_RECORDS|INVALID_(AUTH|INPUT|REQUEST|VALUE))$/;

/** Whether the insurer declines what was declared. A fault of the call or the server says nothing about that. */
export const refusesRisk = (code: string): boolean => code.startsWith('ERR_') && !faults.test(code);
