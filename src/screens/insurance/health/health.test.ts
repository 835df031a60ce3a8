import type { Me } from '@/utils/me';

import type { HealthRecord, StoredMember } from '../shared/healthDocuments';
import { withFigures } from '../shared/withFigures';
import { birthdayToSend, birthLimits, isMinor } from './birthdays';
import { answersOf, NA, onSelect, refusesRisk, shownOf, type Declaration } from './proposal/declaration';
import { storedByKind } from './proposal/kycFiles';
import { isComplete, memberToSend, nomineeToSend, valuesOf } from './proposal/memberForm';
import { feetAndInches, formatSumInsured, formPeriodList } from './quotes/figures';
import { withCustomer } from './useCorrectYou';
import {
  counted,
  healthLead,
  selectionFor,
  selectionIn,
  selectionOf,
  stateOf,
  toggled,
  withGender,
} from './wizard/selection';

const member = (Relation: string, more: Partial<StoredMember> = {}): StoredMember => ({
  Id: Relation,
  Name: `${Relation} Rao`,
  Dob: '1990-03-15T00:00:00Z',
  HeightFeet: 0,
  HeightInch: 0,
  Weight: 0,
  Insure: true,
  Relation,
  Occupation: '',
  Gender: 'FEMALE',
  ...more,
});

describe('the members of a lead', () => {
  it('has up to four sons, all new after each change', () => {
    const stored = selectionOf([member('You'), member('Son'), member('Daughter')]);
    const four = [1, 2, 3].reduce((selection) => counted(selection, 'Son', 1), stored);
    expect(four.people.filter(({ Dob }) => Dob).map(({ Id }) => Id)).toEqual(['You', 'Daughter']);
    expect(new Set(four.people.map(({ Id }) => Id)).size).toBe(6);
    expect(counted(four, 'Son', 1)).toBe(four);
    expect(counted(selectionOf(), 'Son', -1).Son).toBe(0);
  });

  it('keeps the customer who is not insured, and counts only parents as parents', () => {
    const inLaw = toggled(toggled(selectionOf(), 'You'), 'MotherInLaw');
    expect(inLaw).toMatchObject({
      isParentsSelected: false,
      people: [{ Insure: false }, { Gender: 'FEMALE', Priority: 8 }],
    });
    expect(toggled(inLaw, 'Father').isParentsSelected).toBe(true);
    expect(toggled(toggled(inLaw, 'Father'), 'Father')).toEqual(inLaw);
  });

  it.each([
    ['M', ['MALE', 'FEMALE']],
    ['Other', ['FEMALE', 'MALE']],
  ])('follows the sex of the record where that is one of the two: %s', (Sex, genders) => {
    const Members = [member('You'), member('Spouse', { Gender: 'MALE' })];
    const members = withCustomer({ Members } as HealthRecord, { Sex });
    expect(members.map(({ Gender }) => Gender)).toEqual(genders);
  });

  it('lays what was changed over a record that another save has made newer', () => {
    const [you, son, father] = [member('You'), member('Son'), member('Father')];
    const born = (one: StoredMember, Dob: string) => ({ ...one, Dob });
    const opened = selectionOf([you, son, father]);
    const changed = toggled(toggled(opened, 'Father'), 'Spouse');
    const newer = [born(you, '1988-01-01'), father, member('Mother'), member('Spouse')];
    const { people, Son } = selectionIn(stateOf(changed), { Members: newer });
    expect(people.map(({ Relation, Dob }) => [Relation, Dob])).toEqual([
      ['You', '1988-01-01'],
      ['Spouse', undefined],
      ['Mother', member('Mother').Dob],
    ]);
    expect(Son).toBe(0);
  });

  it('gives the spouse the other sex', () => {
    const couple = toggled(selectionOf([member('You')]), 'Spouse');
    expect(couple.people.map(({ Gender }) => Gender)).toEqual(['FEMALE', 'MALE']);
    expect(withGender(couple, 'MALE').people.map(({ Gender }) => Gender)).toEqual(['MALE', 'FEMALE']);
  });

  it.each([
    ['the customer that was picked', { SelectedContact: { Sex: 'F' } }, { Role: 'POS' }, 'FEMALE'],
    [
      'what was chosen for them',
      { Contact: { Sex: 'M' }, SelectedContact: { Sex: 'F' } },
      { Role: 'POS' },
      'MALE',
    ],
    ["a customer's own account", {}, { Role: 'User', Profile: { Sex: 'F' } }, 'FEMALE'],
    ['nobody', {}, { Role: 'POS', Profile: { Sex: 'F' } }, 'MALE'],
  ])('follows the sex of %s', (_whose, answers, me, expected) => {
    const { gender, people } = selectionFor(answers, me as Me);
    expect([gender, people[0]?.Gender]).toEqual([expected, expected]);
  });

  it('says of the customer the sex that was tapped, and none that only stood there', () => {
    const sexIn = (Sex?: string, me = { Role: 'POS' }) =>
      healthLead(me as Me, { Contact: { Sex, Mobile: '9840012345' } }).Contact?.Sex;
    expect([sexIn(), sexIn('M'), sexIn('F')]).toEqual([undefined, 'M', 'F']);
    expect(sexIn(undefined, { Role: 'User', Profile: { Sex: 'F' } } as never)).toBe('F');
  });

  it('takes a chosen height of no inches, but not a stored one', () => {
    const you = member('You', { HeightFeet: 5, Weight: 60, Occupation: 'SERVICE' });
    const values = { ...valuesOf(you), HeightInch: 0, Weight: '72.5' };
    expect([isComplete(you, valuesOf(you)), isComplete(you, values)]).toEqual([false, true]);
    expect(memberToSend(you, values)).toEqual({ ...you, Weight: 72 });
  });

  it('corrects the nominee with the member, unless another name was typed for the policy', () => {
    const spouse = member('Spouse', { Name: 'Shanti Rao' });
    const sent = [memberToSend(spouse, { ...valuesOf(spouse), Name: 'Shanthi Rao' })];
    const nominee = { NomineeName: 'Shanti Rao', NomRelation: 'Spouse', NomineeDob: spouse.Dob };
    expect(nomineeToSend({ ...nominee, Members: [spouse] }, sent)).toEqual({
      NomineeName: 'Shanthi Rao',
      NomineeDob: spouse.Dob,
    });
    expect(nomineeToSend({ ...nominee, Members: [spouse], NomineeName: 'S. Rao' }, sent)).toEqual({});
  });
});

describe('birthdays', () => {
  const today = new Date(2026, 5, 20, 9);
  it('sends the same day at whatever hour it was picked', () => {
    expect(birthdayToSend(new Date(2010, 0, 1, 23, 10))).toBe(new Date(2010, 0, 1, 5, 30).toISOString());
  });
  it.each([
    ['Son', new Date(1996, 5, 20, 9), new Date(2026, 5, 3, 9)],
    ['Mother', new Date(1926, 5, 20, 9), new Date(2008, 5, 20, 9)],
  ])('limits those of a %s', (relation, minDate, maxDate) => {
    expect(birthLimits(relation, today)).toEqual({ minDate, maxDate });
  });
  it('makes an adult on the eighteenth', () => {
    expect([20, 21].map((day) => isMinor(new Date(2008, 5, day, 18), today))).toEqual([false, true]);
  });
});

describe('figures', () => {
  it('reads those that come as texts, and leaves alone what only looks like one', () => {
    const TermPremiums = [{ Term: '2', NetPremium: '1,234.50' }];
    const given = { Mobile: '9840012345', Error: null, TermPremiums, ProductWiseSumInsured: ['5,00,000', 7] };
    expect(withFigures<unknown>(given)).toEqual({
      ...given,
      TermPremiums: [{ Term: 2, NetPremium: 1234.5 }],
      ProductWiseSumInsured: [500_000, 7],
    });
  });

  it.each([
    [null, ''],
    [100_000, '1 Lakh'],
    [750_000, '7.5 Lakhs'],
    [10_000_000, '1 Crore'],
    [20_000_000, '2 Crores'],
  ])('writes a cover of %s', (amount, words) => expect(formatSumInsured(amount)).toBe(words));

  it.each([
    ['Star', 2, 15_000, { 1: null, 2: 15_000, 3: null }],
    ['Other', 1, 100, { 1: 100, 2: 185, 3: 270 }],
    ['Other', 2, 200, { 2: 200, 3: 278, 4: 360 }],
  ])('offers the terms of %s from one of %s years', (insurer, years, premium, rows) => {
    const periods = formPeriodList(years, premium, insurer);
    expect(Object.fromEntries(periods.map(({ Term, NetPremium }) => [Term, NetPremium]))).toEqual(rows);
  });

  it.each([
    [170, 5, 7],
    [182, 6, 0],
  ])('measures %s cm', (height, feet, inches) => expect(feetAndInches(height)).toEqual({ feet, inches }));
});

it('takes the combined copy of the Aadhaar card for no front', () => {
  expect(Object.keys(storedByKind([{ FileName: 'Aadhaar_front_back.jpg' }]))).toEqual(['Aadhaar_front_back']);
});

describe('the medical declaration', () => {
  const questions = [
    { Id: 'sugar', Tag: 'Q2', Question: 'Have you suffered or are suffering from diabetes?' },
    { Id: 'main', Tag: 'Q1', Question: 'Have you suffered or are\n suffering from any health diseases?' },
    { Id: 'smoke', Tag: null, Question: 'Do you smoke?' },
  ];
  function after(...taps: [question: string, member: string][]) {
    const declaration = taps.reduce<Declaration>((before, tap) => onSelect(before, ...tap), {});
    const shown = shownOf(questions, [member('You'), member('Spouse')], declaration);
    return {
      asked: shown.map(({ question, members }) => `${question.Id} ${members.length}`),
      sent: answersOf(shown, declaration, 'lead').map((row) => `${row.QuestionId} ${row.MemberId}`),
    };
  }

  it('follows up only those who are ill', () => {
    expect(after().asked).toEqual(['smoke 2', 'main 2']);
    expect(after(['main', NA], ['main', 'Spouse'])).toEqual({
      asked: ['smoke 2', 'main 2', 'sugar 1'],
      sent: ['main Spouse'],
    });
  });

  it('declares no illness that was taken back', () => {
    expect(after(['main', 'You'], ['sugar', 'You'], ['main', NA]).sent).toEqual(['main NA']);
    expect(after(['main', 'You'], ['main', 'Spouse'], ['sugar', 'You'], ['main', 'You']).sent).toEqual([
      'main Spouse',
    ]);
  });
});

test.each([
  ['ERR_DECLARATION_REFUSED', true],
  ['ERR_SERVER', false],
  ['ERR_INVALID_INPUT', false],
  ['runtime error', false],
  ['', false],
])('an answer of "%s" declines the risk: %s', (code, declines) => expect(refusesRisk(code)).toBe(declines));
