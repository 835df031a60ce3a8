import { matches } from '../engine/compare';
import type { Draft } from '../engine/records';
import type { Api, Call } from '../engine/rules';
import { asInput, asList, asText, isInput } from '../engine/values';
import { foliosOf } from './funds.ledger';
import { investorsFor, type Investor } from './funds.rights';

const labelOf = (...parts: (string | null | undefined)[]) => parts.map((part) => part ?? '').join(' | ');

/** Each part of a label with all that follows it. */
const endsOf = (label: string) => {
  const parts = label.split(' | ');
  return parts.map((_, at) => parts.slice(at).join(' | '));
};

/** The entries whose label, or a later part of it, is like the pattern of "Label,ilike,…%", by name, and paged. */
function matching<Entry extends { Label?: string | null }>(entries: Entry[], filters: unknown) {
  const { Conditions, Pagination } = asInput(filters);
  const pattern = /^Label,ilike,(.*)$/s.exec(asText(asList(Conditions)[0]))?.[1] ?? '%';
  const found = entries.filter(({ Label }) =>
    endsOf(Label ?? '').some((end) => matches(end, 'ilike', pattern)),
  );
  const { Skip, Count } = asInput(Pagination);
  const skip = Number(Skip) || 0;
  return { count: found.length, page: found.slice(skip, skip + (Number(Count) || Infinity)) };
}

export function serveSearches({ db, query }: Api) {
  const byName = (call: Call) =>
    investorsFor(db, call).toSorted((a, b) => (a.FullName ?? '').localeCompare(b.FullName ?? ''));

  const entryOf = (
    { Id, UserId, FullName, Pan, Mobile }: Investor,
    Type = 'user',
  ): Draft<'MfSearchEntry'> => ({
    Type,
    Search: Id,
    UserId,
    Label: labelOf(Type === 'user' ? FullName : `${FullName} (${Type})`, Pan, Mobile),
  });

  function groupsOf(investors: Investor[], call: Call): Draft<'MfSearchEntry'>[] {
    const partners = [...new Set(investors.map(({ ReferrerId }) => ReferrerId))]
      .filter((id) => call.isMine(id))
      .flatMap((id) => db.get('User', id) ?? []);
    const heads = investors.filter(({ Id }) => db.find('MfUser', { ParentId: Id }));
    return [
      ...partners.map(({ Id, FullName, PosId, UserName, Mobile }) => ({
        Type: 'referrals',
        Search: Id,
        UserId: Id,
        Label: labelOf(`${FullName} (referrals)`, PosId ?? UserName, Mobile),
      })),
      ...heads.map((head) => entryOf(head, 'family')),
    ];
  }

  function foliosAmong(investors: Investor[]): Draft<'MfSearchEntry'>[] {
    const folios = new Map(foliosOf(db, investors).map((folio) => [folio.FolioNo, folio]));
    return [...folios.values()].map(({ FolioNo, InvName, Pan, MfUserId }) => ({
      Type: 'folio',
      Search: FolioNo,
      UserId: db.get('MfUser', MfUserId)?.UserId,
      Label: labelOf(FolioNo, InvName, Pan),
    }));
  }

  query('MfSearchUserFolio', ({ Filters }, call) => {
    const { Args } = asInput(Filters);
    const investors = byName(call);
    const entries = [
      ...(isInput(Args) ? groupsOf(investors, call) : []),
      ...investors.map((investor) => entryOf(investor)),
      ...(asInput(Args).Hierarchy ? foliosAmong(investors) : []),
    ];
    const { count, page } = matching(entries, Filters);
    return { Count: count, MfUsers: page };
  });

  query('MfSearchCan', ({ Filters }, call) => {
    const entries = byName(call).flatMap(({ MfCanId, FullName, Pan, Mobile }) => {
      const can = db.get('MfCan', MfCanId);
      return can?.Status === 'Approved'
        ? { Type: 'can', Can: can.CanId, Label: labelOf(can.CanId, FullName, Pan, Mobile) }
        : [];
    });
    return matching(entries, Filters).page;
  });
}
