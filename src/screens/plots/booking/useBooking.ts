import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { changesIn, type LeadInput } from '@/components/leadWizard/leadInput';
import { recognisedIn } from '@/components/leadWizard/namesake';
import { useKept } from '@/entries/useKept';
import { deleteQueryFromCache } from '@/graphql/builder';
import { correctLead, type StandingLead } from '@/graphql/correctLead';
import type { Filters } from '@/graphql/filters';
import { reasonOf, type Failure } from '@/graphql/outcome';
import { readRows } from '@/graphql/readRows';
import { storedIn, type Sent } from '@/graphql/trace';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { LEAD_PLOTS_QUERY } from '@/screens/leads/shared/plots/documents';
import { showMessage } from '@/utils/flash';
import { ME } from '@/utils/me';
import { isCorrected } from '@/utils/sameCustomer';
import { equals, joined } from '@/utils/string';

import { flash } from '../flash';
import { isAvailable } from '../map/geometry';
import { ALL_PLOTS_FOR_MAP, BOOK_PLOTS_WITH_LEAD, INSERTMYLEAD, MY_NEWEST_LEADS } from '../shared/documents';
import { referralRefusal, type Plot } from './booking';
import type { Contact } from './useContactLookUp';

export type NewContact = { Mobile: string; FullName: string; Email: string; Pincode: string };
/** A contact that the server has, or one that was typed. */
type Buyer = { Id: string; Mobile?: string | null } | (NewContact & { Id?: undefined });
type MadeLead = StandingLead & { buyer: Buyer };

const nameOf = (buyer: Buyer) => (buyer.Id === undefined && buyer.FullName) || buyer.Mobile;

/** Somebody who was typed, perhaps with another spelling or number by now. */
const isSameBuyer = (one: Buyer, other: Buyer) =>
  one.Id === undefined && other.Id === undefined && isCorrected(one, other);

const leadInput = (buyer: Buyer): LeadInput => ({
  ProductType: 'Plots',
  Vertical: 'Real Estate',
  Status: 'Open',
  ...(buyer.Id ? { ContactId: buyer.Id } : { Contact: buyer }),
});

const myNewest = (): Filters => ({
  Conditions: ['ProductType,=,Plots', 'and', `ReferrerId,=,${ME()?.Id}`],
  Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
  Pagination: { Skip: 0, Count: 10 },
});

const ofLead = (LeadId: string): Filters => ({ Conditions: [`LeadId,=,${LeadId}`] });

/** The lead for a new customer, whose name or number may be corrected afterwards. */
const leadTrace = (buyer: Buyer, Input: LeadInput, name: string) => ({
  label: name,
  subject: ['Plots', buyer.Mobile || buyer.Id],
  find: storedIn(
    MY_NEWEST_LEADS,
    { Filters: myNewest() },
    // A family may share a phone.
    {
      Contact: Input.ContactId ? { Id: Input.ContactId } : { Mobile: buyer.Mobile, FullName: nameOf(buyer) },
    },
  ),
  correct: (
    { Id, Contact }: { Id: string; Contact?: (NewContact & { Id: string }) | null },
    client: ApolloClient,
    context: object,
    { before }: Sent,
  ) =>
    Contact && isSameBuyer({ ...Contact, Id: undefined }, buyer)
      ? correctLead(client, { Id, ContactId: Contact.Id }, changesIn(Input, before.Input), context)
      : undefined,
});

function tell(failure: Failure) {
  // The user has read that no answer came.
  if (failure.unanswered) return;
  const stop = referralRefusal(failure.error instanceof Error ? failure.error.message : '', ME());
  if (stop) flash(stop, 'danger');
  else showMessage({ message: reasonOf(failure, 'Booking failed.'), type: 'danger' });
}

/**
 * Makes the lead, then books on it. A new try for the same customer takes the lead of the first. `onTaken` learns
 * which plots somebody else was quicker to book, and `onKnown` that the customer who was typed is one already.
 */
export function useBooking(
  project: string | undefined,
  { onTaken, onKnown }: { onTaken: (plots: readonly Plot[]) => void; onKnown: (contact: Contact) => void },
) {
  const { t } = useTranslation();
  const nav = useNav();
  const client = useApolloClient();
  // Also after the phone has ended the app between the lead and its plots.
  const [{ leads }, setLeads] = useKept<{ leads: readonly MadeLead[] }>(() => ({ leads: [] }));
  const [running, setRunning] = useState(false);

  const bookedOn = async (LeadId: string) =>
    (await readRows(client, LEAD_PLOTS_QUERY, ofLead(LeadId)))?.map(({ Plot: plot }) => plot?.Id);

  const [insertLead] = useSave(INSERTMYLEAD);
  const [bookPlots] = useSave(BOOK_PLOTS_WITH_LEAD);

  /** Reads the project's plots as the map does, which shows them anew, and says which of these are gone. */
  async function tellTaken(plots: readonly Plot[]) {
    const answer = await client
      .query({
        query: ALL_PLOTS_FOR_MAP,
        variables: { Filters: { Conditions: [`RealEstateProjId,=,${project}`] } },
        context: { silent: true },
      })
      .catch(() => undefined);
    const free = answer?.data?.Plots?.Plots?.filter(isAvailable).map(({ Id }) => Id);
    const taken = free ? plots.filter(({ Id }) => !free.includes(Id)) : [];
    if (!taken.length) return false;
    onTaken(taken);
    const names = taken.map(({ PlotNo }) => PlotNo).join(', ');
    flash(t('Somebody else has just booked: {{names}}. Please choose again.', { names }), 'danger');
    return true;
  }

  async function makeLead(buyer: Buyer): Promise<StandingLead | void> {
    const checked = await recognisedIn(client, leadInput(buyer));
    if (!checked) return;
    const { Input, record } = checked;
    const outcome = await insertLead(
      { Input },
      leadTrace(buyer, Input, joined(', ', t('Plot booking'), nameOf(buyer))),
    );
    if (!outcome.ok) return tell(outcome);
    if (record) onKnown(record);
    const { Id, Contact } = outcome.data.InsertMyLead ?? {};
    return Id ? { Id, ContactId: Contact?.Id } : flash('Failed to create lead.', 'danger');
  }

  async function leadFor(buyer: Buyer): Promise<string | void> {
    const keep = (lead: MadeLead) =>
      setLeads((held) => ({ leads: [...held.leads.filter(({ Id }) => Id !== lead.Id), lead] }));
    const made = leads.find((lead) =>
      buyer.Id ? buyer.Id === lead.ContactId : isSameBuyer(lead.buyer, buyer),
    );
    if (made) {
      if (buyer.Id || equals(made.buyer, buyer)) return made.Id;
      const outcome = await correctLead(client, made, { lead: {}, contact: buyer, product: {} });
      if (!outcome.ok) return tell(outcome);
      keep({ ...made, buyer });
      return made.Id;
    }
    const lead = await makeLead(buyer);
    if (lead) keep({ ...lead, buyer });
    return lead?.Id;
  }

  /** Whether they are booked now; the user learns why not. */
  async function bookOn(LeadId: string, buyer: Buyer, plots: readonly Plot[]) {
    const Plots = plots.map(({ Id, PlotNo }) => ({ PlotId: Id, PlotNo }));
    const outcome = await bookPlots(
      { Input: { LeadId, Plots } },
      {
        label: joined(', ', ...plots.map(({ PlotNo }) => `${t('Plot')} ${PlotNo}`), nameOf(buyer)),
        // They are booked all or none.
        find: storedIn(LEAD_PLOTS_QUERY, { Filters: ofLead(LeadId) }, { Plot: { Id: plots[0]?.Id } }),
      },
    );
    // Whatever the server calls it: who was quicker shows on the map.
    if (!outcome.ok && (outcome.unanswered || !(await tellTaken(plots)))) tell(outcome);
    return outcome.ok;
  }

  async function send(buyer: Buyer, plots: readonly Plot[]) {
    const LeadId = await leadFor(buyer);
    if (!LeadId) return;
    // A plot that the lead has already would be refused as taken.
    const booked = (await bookedOn(LeadId)) ?? [];
    const missing = plots.filter(({ Id }) => !booked.includes(Id));
    if (missing.length && !(await bookOn(LeadId, buyer, missing))) return;
    deleteQueryFromCache(/^(MyLeads|MyPlotUserCommissions|Plots)\b/, client.cache);
    showMessage({ message: t('Plots booked successfully!'), type: 'success' });
    nav.popTo('MyLeads', { resetFilter: true, refreshKey: Date.now() });
  }

  const book = (buyer: Buyer, plots: readonly Plot[]) => {
    setRunning(true);
    return send(buyer, plots).finally(() => setRunning(false));
  };
  return { book, running };
}
