import { palette } from '@/theme/palette';
import { i18n, term } from '@/translations';
import { isAdmin } from '@/utils/roles';
import { equals } from '@/utils/string';

import type { Entry } from './documents';

/** The colours of the queue's steps. */
export const steps = {
  view: palette.blue500,
  verify: palette.indigo500,
  reject: palette.red500,
  bulkReject: palette.amber500,
  bar: '#1e293b',
  selected: '#eff6ff',
  good: { color: palette.emerald800, ground: palette.emerald100 },
  waiting: { color: palette.amber800, ground: palette.amber100 },
  remove: { color: palette.red800, ground: palette.red100 },
};

const entities = new Map<unknown, { word: string; color?: string }>([
  ['CompanyVendor', { word: 'Vendor', color: palette.blue500 }],
  ['CompanyCustomer', { word: 'Customer', color: palette.pink500 }],
  ['Invoice', { word: 'Invoice', color: palette.emerald500 }],
  ['Payout', { word: 'Payout', color: palette.amber500 }],
]);

export const entityOf = ({ EntityType }: Entry) => entities.get(EntityType) ?? { word: EntityType ?? '' };

export const actionWord = ({ ActionType }: Entry) =>
  ActionType === 'Create' ? 'New' : ActionType === 'Update' ? 'Edit' : (ActionType ?? '');

type User = { Id?: string | null; Role?: string | null } | null | undefined;
type Deciders = Pick<Entry, 'Verified' | 'VerifiedById' | 'ReviewerId' | 'ApproverId'>;

/** Nobody approves what they have verified themselves. */
export function rightsOf({ Verified, VerifiedById, ReviewerId, ApproverId }: Deciders, me: User) {
  const standsFor = (id: string | null) => isAdmin(me) || (!!id && id === me?.Id);
  return {
    verify: !Verified && standsFor(ReviewerId),
    reject: standsFor(ApproverId),
    approve: !!Verified && VerifiedById !== me?.Id && standsFor(ApproverId),
    remove: me?.Role === 'SuperAdmin',
  };
}

const valueText = (value: unknown) =>
  value == null ? '-' : typeof value === 'string' ? value : JSON.stringify(value, null, 2);

/** A kind or a status in the user's language; names and figures as they are. */
const shownText = (key: string, value: unknown) =>
  typeof value === 'string' && /(Type|Status)$/.test(key) ? i18n.t(term(value)) : valueText(value);

/** Nothing, zero and false are alike, and so are a number and its text. */
const comparable = (value: unknown) => (!value ? '' : typeof value === 'object' ? value : valueText(value));

/** Every key of an entry but its bookkeeping. One that the change leaves out has no `now`. */
export function changesOf(entry: Pick<Entry, 'ActionType' | 'PendingData' | 'OriginalData'>) {
  const pending = (entry.PendingData ?? {}) as Record<string, unknown>;
  const original = (entry.OriginalData ?? {}) as Record<string, unknown>;
  return Object.keys({ ...pending, ...original })
    .filter((key) => key !== 'Id' && !key.startsWith('_'))
    .map((key) => ({
      words: key.replace(/[A-Z]/g, ' $&').trim(),
      now: key in pending ? shownText(key, pending[key]) : undefined,
      before: shownText(key, original[key]),
      changed: entry.ActionType !== 'Create' && !equals(comparable(pending[key]), comparable(original[key])),
    }));
}
