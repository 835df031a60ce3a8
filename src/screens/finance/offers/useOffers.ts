import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useCallback, useEffect, useRef, useState } from 'react';

import { failureOf } from '@/graphql/failure';
import type { ReadState } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { LOAN_PROD, UPDATEMYLOAN } from '@/screens/leads/shared/finance/documents';
import { amountOf, LAKH } from '@/utils/amounts';

import { sortOffers, type Direction, type Offer, type SortField } from './offers';

/** What the applicant asks for: lakhs and years. */
export type Wish = { amount: number; tenure: number };

/** Nothing when they could not be read. */
async function fetchOffers(client: ApolloClient, LeadId: string): Promise<Offer[] | undefined> {
  const { data, error } = await client
    .query({
      query: LOAN_PROD,
      variables: { LeadId, Filters: { Pagination: { Skip: 0, Count: 100 } } },
      fetchPolicy: 'no-cache',
      // The same question has another answer after each save.
      context: { queryDeduplication: false, repeat: true },
    })
    .catch((cause: Error) => ({ data: undefined, error: cause }));
  return failureOf(error) ? undefined : (data?.MyLoanProducts?.LoanProducts ?? []);
}

/** The lenders' offers for a lead, and the wish that they are worked out for. */
export function useOffers(Id: string) {
  const client = useApolloClient();
  const [updateLoan] = useSave(UPDATEMYLOAN, { ownWord: true });
  const [list, setList] = useState<{ offers?: Offer[]; failed?: boolean }>({});
  const [stored, setStored] = useState<Wish>({ amount: 0, tenure: 0 });
  const [unsaved, setUnsaved] = useState<Partial<Wish>>({});
  const requests = useRef(0);
  const saves = useRef(0);

  const load = useCallback(() => {
    const request = (requests.current += 1);
    const take = (offers?: Offer[]) => {
      setList({ offers, failed: !offers });
      const first = offers?.[0];
      if (!first) return;
      setStored(({ amount, tenure }) => ({
        amount: amount || amountOf(first.Amount) / LAKH,
        tenure: tenure || amountOf(first.CusTenure) || 5,
      }));
    };
    return fetchOffers(client, Id).then((offers) => request === requests.current && take(offers));
  }, [client, Id]);

  useEffect(() => {
    void load();
  }, [load]);

  /** The new value shows at once, and goes back when it is refused. */
  const change = async (name: keyof Wish, value: number) => {
    setUnsaved((others) => ({ ...others, [name]: value }));
    // Those at hand, and those on their way, are worked out for another wish.
    requests.current += 1;
    setList({});
    const fields = name === 'amount' ? { RequestedAmt: value * LAKH } : { Tenure: value };
    saves.current += 1;
    const { ok } = await updateLoan({ Input: { ...fields, Id } });
    saves.current -= 1;
    if (ok) setStored((others) => ({ ...others, [name]: value }));
    setUnsaved((all) => (all[name] === value ? { ...all, [name]: undefined } : all));
    if (!saves.current) await load();
  };

  const state: ReadState = list.offers ? 'content' : list.failed ? 'failed' : 'loading';
  const reload = () => {
    setList({});
    return load();
  };
  return {
    offers: list.offers ?? [],
    read: { state, reload },
    wish: { amount: unsaved.amount ?? stored.amount, tenure: unsaved.tenure ?? stored.tenure },
    change,
    /** Orders the offers at hand; the next ones come as the server sends them. */
    sort: (field: SortField, direction: Direction) =>
      setList((now) => ({ ...now, offers: now.offers && sortOffers(now.offers, field, direction) })),
  };
}
