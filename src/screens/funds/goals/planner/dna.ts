import { RISK_COLORS } from '../figures';

/** Everyday situations, never investments. The answers run from the most cautious to the most at ease. */
const situations: [text: string, a: string, b: string, c: string][] = [
  [
    'Your usual road is jammed, and the map offers a lane you have never taken.',
    'I stay on the road I know',
    'I take it if it saves real time',
    'I turn in at once',
  ],
  [
    'A new restaurant serves dishes you have never heard of.',
    'I look for something familiar',
    'I try one and keep a safe dish too',
    'I order the strangest of them',
  ],
  [
    'A gadget of a brand-new kind comes out this week.',
    'I wait until everybody has one',
    'I read the first reviews',
    'I want to be among the first',
  ],
  [
    'Friends propose a holiday with nothing booked.',
    'Without bookings I stay at home',
    'I go if the first night is settled',
    'That is the best kind of trip',
  ],
  [
    'A good friend asks for a loan and names no date for paying it back.',
    'I would rather say no',
    'I lend what I can do without',
    'I lend it and do not worry',
  ],
  [
    'What you bought last week costs a fifth less today.',
    'It bothers me for days',
    'I sigh and move on',
    'At that price I might buy another',
  ],
  [
    'Your train is late, and nobody knows by how long.',
    'I grow tense and keep asking',
    'I make a second plan and wait',
    'I get a tea and settle in',
  ],
  [
    'Two people you trust give you opposite advice.',
    'I put the matter off',
    'I ask a third and then decide',
    'I follow my own judgement',
  ],
  [
    'A big sale ends tonight, and nothing can be returned.',
    'I let it pass',
    'I buy only what I had planned',
    'I take a chance on a good deal',
  ],
  [
    'A new job could pay much more, but differently each month.',
    'I keep my fixed salary',
    'I go if a part of it is fixed',
    'I go for the higher pay',
  ],
  [
    'You are asked to do something you have never learnt.',
    'I ask for somebody else to do it',
    'I agree if I am shown how',
    'I start and learn on the way',
  ],
  [
    'A hard decision is due today, and you know only half the facts.',
    'I lose sleep over it',
    'I choose what is easiest to undo',
    'I decide and do not look back',
  ],
];

export const DNA_QUESTIONS = situations.map(([text, ...answers]) => ({
  text,
  options: answers.map((answer, at) => ({ label: 'ABC'.charAt(at), text: answer, score: 2 * at + 1 })),
}));

export const BEST_SCORE = 5;
export const FEWEST_ANSWERS = 6;

/** Each reaches up to its `max`, counted for twelve answers. Its `basket` is named as the server names it. */
export const DNA_PROFILES = [
  {
    max: 20,
    name: 'Lumora Protector',
    emoji: '🟢',
    color: RISK_COLORS[0],
    desc: 'Prefers certainty and stability.',
    basket: 'Conservative',
  },
  {
    max: 35,
    name: 'Lumora Builder',
    emoji: '🔵',
    color: RISK_COLORS[1],
    desc: 'Cautious but willing to take measured risks.',
    basket: 'Balanced',
  },
  {
    max: 48,
    name: 'Lumora Grow',
    emoji: '🟠',
    color: RISK_COLORS[2],
    desc: 'Comfortable with uncertainty. Thinks long term.',
    basket: 'Growth',
  },
  {
    max: 60,
    name: 'Lumora Creator',
    emoji: '🔴',
    color: RISK_COLORS[3],
    desc: 'High tolerance for uncertainty.',
    basket: 'Wealth Creation',
  },
] as const;
export type Profile = (typeof DNA_PROFILES)[number];

export const profileNamed = (name: string | null | undefined): Profile | undefined =>
  DNA_PROFILES.find((profile) => profile.name === name);

/** Some stored results name the profile in place of its basket. */
export const basketNamed = (name: string | null | undefined): string | null =>
  profileNamed(name)?.basket ?? (name || null);

export type DnaResult = { profile: Profile; total: number; count: number };

export function resultOf(scores: readonly number[]): DnaResult {
  const total = scores.reduce((sum, score) => sum + score, 0);
  const scaled = Math.round((total / scores.length) * DNA_QUESTIONS.length);
  return {
    profile: DNA_PROFILES.find(({ max }) => scaled <= max) ?? DNA_PROFILES[3],
    total,
    count: scores.length,
  };
}
