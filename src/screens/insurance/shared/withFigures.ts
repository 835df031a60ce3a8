import { readAmount } from '@/utils/amounts';
import { isObject } from '@/utils/string';

/** What is counted, compared or paid of a cover, at whatever depth it stands. */
const figures = new Set([
  'Idv',
  'MinIdv',
  'MaxIdv',
  'OwnDamage',
  'ThirdPartyLiability',
  'InspectionCharges',
  'CurrentNCB',
  'NCBDiscount',
  'TotalTax',
  'Lps',
  'NetPremium',
  'GrossPremium',
  'SumInsured',
  'CoverAmount',
  'ProductWiseSumInsured',
  'Duration',
  'Term',
  'Height',
]);

/** An answer about a cover with its figures as numbers: some insurers write them as texts, such as "1,234.50". */
export function withFigures<Answer>(answer: Answer, isFigure = false): Answer {
  if (Array.isArray(answer)) return answer.map((entry) => withFigures(entry, isFigure)) as Answer;
  if (!isObject(answer)) return isFigure ? ((readAmount(answer) ?? null) as Answer) : answer;
  const read = Object.entries(answer).map(([name, value]) => [name, withFigures(value, figures.has(name))]);
  return Object.fromEntries(read) as Answer;
}
