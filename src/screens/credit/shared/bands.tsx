import { StyleSheet, Text } from 'react-native';

import { family } from '@/platform/font';
import { DefaultVariables } from '@/theme';
import type { Translate } from '@/utils/string';

export type ScoreCategory = 'Excellent' | 'Very Good' | 'Good' | 'Fair' | 'Poor' | 'Very Bad' | 'Unknown';
export type FactorBand = 'Excellent' | 'Good' | 'Average' | 'Poor';

type Band<Name extends string = string> = readonly [name: Name, from: number, to: number];

const categories: readonly Band<ScoreCategory>[] = [
  ['Excellent', 800, 900],
  ['Very Good', 750, 799],
  ['Good', 650, 749],
  ['Fair', 600, 649],
  ['Poor', 400, 599],
  ['Very Bad', 300, 399],
];

const within =
  (value: number) =>
  ([, from, to]: Band): boolean =>
    value >= from && value <= to;

/** The band of a bureau score. */
export function getScoreCategory(score: unknown): ScoreCategory | null {
  if (typeof score !== 'number') return null;
  return categories.find(within(score))?.[0] ?? 'Unknown';
}

/** The bands of each factor, tried in their order. Shares are in per cent. */
const factors = {
  /** The share of payments made in time. */
  paymentHistoryscore: [
    ['Excellent', 100, 200],
    ['Good', 90, 99],
    ['Average', 50, 89],
    ['Poor', 0, 49],
  ],
  /** The share of card limits in use. */
  creditUtilisationScore: [
    ['Poor', 50, 500],
    ['Average', 40, 49],
    ['Good', 21, 39],
    ['Excellent', 0, 20],
  ],
  /** Whole years, a point and the months in two digits. */
  creditHistoryScore: [
    ['Average', 0, 2.12],
    ['Good', 3, 10.12],
    ['Excellent', 11, 3000000.12],
  ],
  numberOfAccountsScore: [
    ['Excellent', 11, 100000],
    ['Good', 4, 10],
    ['Average', 2, 3],
    ['Poor', 0, 1],
  ],
  creditEnquireisScore: [
    ['Excellent', -1, 1],
    ['Good', 2, 4],
    ['Average', 5, 10],
    ['Poor', 11, 10000],
  ],
} as const satisfies Record<string, readonly Band<FactorBand>[]>;

export type FactorTable = keyof typeof factors;

/** The word and the two lines under it that go with a score; keys of the translations. */
const banners: Record<
  Exclude<ScoreCategory, 'Unknown'>,
  readonly [word: string, first: string, second: string]
> = {
  Excellent: ['Excellent!', 'Unlock_the_best_loan', 'deals_in_the_market'],
  'Very Good': ['Very_Good!', 'Unlock_premium_loan', 'opportunities_now'],
  Good: ['Good!', 'But_you_can_improve', 'further_to_get_best_loan_deals'],
  Fair: ['Fair!', 'Improve_your_score_to', 'unlock_the_best_loan_deals'],
  Poor: ['Poor!', 'Your_credit_score_needs', 'immediate_improvement._Fix_now'],
  'Very Bad': ['Very_Bad!', 'Join_Varomax', 'to_improve_your_score'],
};

const overallName = (category: ScoreCategory) =>
  category === 'Very Bad' ? 'Your Credit Score is VERY BAD' : category.toUpperCase();

/** Values come as numbers and as texts like "95%". */
const readValue = (value: unknown): number =>
  typeof value === 'string' ? Number(value.replace('%', '')) : typeof value === 'number' ? value : Number.NaN;

/**
 * The name of the band that holds a value, or nothing. With the form "comp" the table "overallScore" gives its banner
 * in place of the name, "N/A" where no band fits.
 */
export function retrieveCreditScoreMeter(value: unknown, table: FactorTable): FactorBand | undefined;
export function retrieveCreditScoreMeter(value: unknown, table: 'overallScore'): string | undefined;
export function retrieveCreditScoreMeter(
  value: unknown,
  table: 'overallScore',
  form: 'comp',
  translate: Translate,
): React.JSX.Element | 'N/A';
export function retrieveCreditScoreMeter(
  value: unknown,
  table: FactorTable | 'overallScore',
  form?: 'comp',
  translate?: Translate,
) {
  const holds = within(readValue(value));
  if (table !== 'overallScore') {
    if (!Object.hasOwn(factors, table)) throw new Error(`Range not found for header "${table}"`);
    return (factors[table] as readonly Band<FactorBand>[]).find(holds)?.[0];
  }
  const category = categories.find(holds)?.[0];
  if (!form) return category && overallName(category);
  if (!category || category === 'Unknown' || !translate) return 'N/A';
  const [word, first, second] = banners[category].map(translate);
  return (
    <Text>
      <Text style={styles.word}>{word}</Text>
      <Text style={styles.lines}>{`\u00A0 ${first}${category === 'Poor' ? '  ' : ' '}\n${second}`}</Text>
    </Text>
  );
}

const { Colors, FontSize } = DefaultVariables;

const styles = StyleSheet.create({
  word: { color: Colors.secondary, fontFamily: family('Poppins-SemiBold'), fontSize: FontSize.small },
  lines: { color: Colors.white, fontFamily: family('Poppins'), fontSize: FontSize.ltiny, lineHeight: 19 },
});
