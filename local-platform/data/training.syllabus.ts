/** The platform has one lesson on film, of eight seconds: that is how long every video lasts. */
const film = 8;

type Lesson = { title: string; type: 'Video' | 'PDF' | 'Quiz'; seconds: number; text?: string[] };

const video = (title: string): Lesson => ({ title, type: 'Video', seconds: film });
const reading = (title: string, seconds: number, ...text: string[]): Lesson => ({
  title,
  type: 'PDF',
  seconds,
  text,
});

/** The lessons of each course. The first course is the one that certifies. */
export const syllabus: Record<string, Lesson[]> = {
  'POSP Certification Training': [
    video('Welcome to insurance'),
    reading(
      'How insurance works',
      6,
      'Many people pay a small premium so that the few who suffer a loss can be paid. The most that a policy pays is its sum insured. The IRDAI regulates insurers and those who sell for them.',
      'The customer must disclose every fact that bears on the risk. A nominee receives the benefit of a life policy, which can be returned during the free-look period. Term insurance is pure life cover.',
      'Third-party cover is compulsory for every vehicle. The IDV is the value for which it is insured, and a year without a claim earns a no-claim bonus. In a cashless health claim the insurer pays the hospital.',
    ),
    reading(
      'The duties of a POSP',
      4,
      'A POSP works for one insurer or intermediary at a time, and quotes the POSP code on every proposal.',
      'Explain what a policy leaves out as clearly as what it covers. Never offer a part of your commission as a rebate.',
    ),
    { title: 'Certification test', type: 'Quiz', seconds: 0 },
  ],
  'Motor Insurance Essentials': [
    video('A motor policy in short'),
    reading(
      'Covers and add-ons',
      236,
      'A package policy joins own-damage and third-party cover. Zero depreciation and engine protection are the add-ons most asked for.',
    ),
    reading(
      'Renewals and claims',
      180,
      'Call a month before expiry. A no-claim bonus is lost when the policy has lapsed for more than 90 days.',
    ),
  ],
  'Selling Health Cover': [
    video('Why families need cover'),
    reading(
      'Floaters and waiting periods',
      296,
      'A floater shares one sum insured among the family. Illnesses that exist already are covered after a waiting period.',
    ),
  ],
  'Loans from Lead to Payout': [
    reading(
      'Who is eligible',
      420,
      'Lenders look at income, running instalments and the credit score. Ask for all three before choosing a bank.',
    ),
    video('The road of an application'),
    reading(
      'Papers that banks ask for',
      326,
      'Collect identity, address and income proof, and six months of bank statements.',
    ),
  ],
  'Mutual Funds for Beginners': [
    video('What a fund is'),
    reading(
      'SIPs, risk and time',
      596,
      'A SIP invests the same amount each month. Equity funds suit goals that are five years away or more.',
    ),
  ],
};

/** Each question with its right answer first. */
export const questions: [question: string, right: string, ...wrong: string[]][] = [
  ['Who regulates insurance in India?', 'IRDAI', 'SEBI', 'RBI', 'TRAI'],
  ['What does a customer pay for a policy?', 'A premium', 'A dividend', 'A claim', 'A bonus'],
  [
    'Which motor cover does the law demand?',
    'Third-party liability',
    'Own damage',
    'Zero depreciation',
    'Engine protection',
  ],
  [
    'What is the IDV of a vehicle?',
    'The value for which it is insured',
    'Its road tax',
    'Its yearly premium',
    'Its loan balance',
  ],
  [
    'What does a year without a claim earn?',
    'A no-claim bonus',
    'A refund of the premium',
    'A free policy',
    'A higher IDV',
  ],
  [
    'Who receives the benefit when a life insured dies?',
    'The nominee',
    'The agent',
    'The employer',
    'The regulator',
  ],
  [
    'What is the sum insured?',
    'The most that the policy pays',
    'The sum of all premiums',
    'The commission',
    'The tax on the policy',
  ],
  [
    'Which facts must a customer disclose?',
    'All that bear on the risk',
    'Only the age',
    'Only the income',
    'None',
  ],
  [
    'What does the free-look period allow?',
    'Returning the policy',
    'Skipping a premium',
    'Claiming twice',
    'Changing the insurer',
  ],
  ['Who pays the hospital in a cashless claim?', 'The insurer', 'The agent', 'The nominee', 'The government'],
  ['Which plan is pure life cover?', 'Term insurance', 'Endowment', 'Money-back', 'Annuity'],
  [
    'May a POSP share commission with a customer?',
    'No, never',
    'Yes, up to a half',
    'Only on renewals',
    'Only with relatives',
  ],
];
