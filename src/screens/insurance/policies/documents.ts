import { recordsOf } from '@/graphql/recordsOf';

/** Links to the insurers' own quotation pages. */
export const QUOTES = recordsOf('Quotes', 'Id Insurer Type Link');
