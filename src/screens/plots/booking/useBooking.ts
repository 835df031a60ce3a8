import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { deleteQueryFromCache } from '@/graphql/builder';
import type { Failure } from '@/graphql/outcome';
import { readRows } from '@/graphql/readRows';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { LEAD_PLOTS_QUERY } from '@/screens/leads/shared/plots/documents';
import { showMessage } from '@/utils/flash';
import { ME } from '@/utils/me';

import { flash, reasonOf, STILL_IN_DOUBT } from '../parts/requests';
import { BOOK_PLOTS_WITH_LEAD, INSERTMYLEAD, MY_NEWEST_LEADS } from '../shared/documents';
import { referralRefusal, type Plot } from './booking';

export type NewContact = { Mobile: string; FullName: string; Email: string; Pincode: string };
/** A contact that the server has, or one that was typed. */
type Buyer = { Id: string; Mobile?: string | null } | (NewContact & { Id?: undefined });

/** A typed customer is the same one when picked from the suggestions later. */
const isSame = (one: Buyer, other: Buyer) =>
  one.Id && other.Id ? one.Id === other.Id : one.Mobile === other.Mobile;

function tell(failure: Failure) {
  const stop = referralRefusal(failure.error instanceof Error ? failure.error.message : '', ME());
  if (stop) flash(stop, 'danger');
  else showMessage({ message: reasonOf(failure, 'Booking failed.'), type: 'danger' });
}

/** Makes the lead, then books on it. A new try for the same customer takes the lead of the first. */
export function useBooking() {
  const { t } = useTranslation();
  const nav = useNav();
  const client = useApolloClient();
  const [insertLead] = useSave(INSERTMYLEAD);
  const [bookPlots] = useSave(BOOK_PLOTS_WITH_LEAD);
  const leads = useRef<{ buyer: Buyer; Id: string }[]>([]);
  // The leads on which a booking went unanswered, and so may stand.
  const doubted = useRef(new Set<string>());
  // The customers whose lead went unanswered, and so may exist.
  const unanswered = useRef<Buyer[]>([]);
  const [running, setRunning] = useState(false);

  const plotsOn = (LeadId: string) =>
    readRows(client, LEAD_PLOTS_QUERY, { Conditions: [`LeadId,=,${LeadId}`] });

  /** The lead without plots that an unanswered try may have left. Nothing when the server cannot be asked. */
  async function findLead(buyer: Buyer): Promise<{ Id?: string } | undefined> {
    const newest = await readRows(client, MY_NEWEST_LEADS, {
      Conditions: ['ProductType,=,Plots', 'and', 'Status,=,Open', 'and', `ReferrerId,=,${ME()?.Id}`],
      Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
      Pagination: { Skip: 0, Count: 10 },
    });
    const lead = newest?.find(({ Contact }) => Contact && isSame(Contact, buyer));
    if (!lead) return newest && {};
    const booked = await plotsOn(lead.Id);
    return booked && (booked.length ? {} : lead);
  }

  async function makeLead(buyer: Buyer): Promise<string | void> {
    if (unanswered.current.some((other) => isSame(other, buyer))) {
      const found = await findLead(buyer);
      if (!found) return flash(STILL_IN_DOUBT, 'danger');
      if (found.Id) return found.Id;
    }
    const customer = buyer.Id ? { ContactId: buyer.Id } : { Contact: buyer };
    const outcome = await insertLead({
      Input: { ProductType: 'Plots', Vertical: 'Real Estate', Status: 'Open', ...customer },
    });
    if (outcome.ok) return outcome.data.InsertMyLead?.Id || flash('Failed to create lead.', 'danger');
    if (outcome.unanswered) unanswered.current.push(buyer);
    return tell(outcome);
  }

  async function leadFor(buyer: Buyer): Promise<string | void> {
    const made = leads.current.find((lead) => isSame(lead.buyer, buyer));
    if (made) return made.Id;
    const Id = await makeLead(buyer);
    if (Id) leads.current.push({ buyer, Id });
    return Id;
  }

  /** The plots that the lead does not have yet. One that it has would be refused as taken. */
  async function missingOn(LeadId: string, plots: readonly Plot[]): Promise<readonly Plot[] | void> {
    if (!doubted.current.has(LeadId)) return plots;
    const bookings = await plotsOn(LeadId);
    if (!bookings) return flash(STILL_IN_DOUBT, 'danger');
    const booked = new Set(bookings.map((booking) => booking.Plot?.Id));
    return plots.filter(({ Id }) => !booked.has(Id));
  }

  async function send(buyer: Buyer, plots: readonly Plot[]) {
    const LeadId = await leadFor(buyer);
    if (!LeadId) return;
    const missing = await missingOn(LeadId, plots);
    if (!missing) return;
    if (missing.length) {
      const Plots = missing.map(({ Id, PlotNo }) => ({ PlotId: Id, PlotNo }));
      const outcome = await bookPlots({ Input: { LeadId, Plots } });
      if (!outcome.ok) {
        if (outcome.unanswered) doubted.current.add(LeadId);
        return tell(outcome);
      }
    }
    deleteQueryFromCache(/^(MyLeads|MyPlotUserCommissions|Plots)\b/, client.cache);
    showMessage({ message: t('Plots booked successfully!'), type: 'success' });
    nav.popTo('MyLeads', { refreshKey: Date.now() });
  }

  const book = (buyer: Buyer, plots: readonly Plot[]) => {
    setRunning(true);
    return send(buyer, plots).finally(() => setRunning(false));
  };
  return { book, running };
}
