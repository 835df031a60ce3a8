import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { deleteQueryFromCache } from '@/graphql/builder';
import { failureOf } from '@/graphql/failure';
import type { Failure } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { LEAD_PLOTS_QUERY } from '@/screens/leads/shared/plots/documents';
import { showMessage } from '@/utils/flash';
import { ME } from '@/utils/me';

import { flash, reasonOf } from '../parts/requests';
import { BOOK_PLOTS_WITH_LEAD, INSERTMYLEAD } from '../shared/documents';
import { referralRefusal, type Plot } from './booking';

export type NewContact = { Mobile: string; FullName: string; Email: string; Pincode: string };
/** A contact that the server has, or one that was typed. */
export type Buyer = { Id: string; Mobile?: string | null } | (NewContact & { Id?: undefined });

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
  const [running, setRunning] = useState(false);

  async function leadFor(buyer: Buyer): Promise<string | void> {
    const made = leads.current.find((lead) => isSame(lead.buyer, buyer));
    if (made) return made.Id;
    const customer = buyer.Id ? { ContactId: buyer.Id } : { Contact: buyer };
    const outcome = await insertLead({
      Input: { ProductType: 'Plots', Vertical: 'Real Estate', Status: 'Open', ...customer },
    });
    if (!outcome.ok) return tell(outcome);
    const Id = outcome.data.InsertMyLead?.Id;
    if (!Id) return showMessage({ message: t('Failed to create lead.'), type: 'danger' });
    leads.current.push({ buyer, Id });
    return Id;
  }

  /** The plots that the lead does not have yet. One that it has would be refused as taken. */
  async function missingOn(LeadId: string, plots: readonly Plot[]): Promise<readonly Plot[] | void> {
    if (!doubted.current.has(LeadId)) return plots;
    const { data, error } = await client
      .query({
        query: LEAD_PLOTS_QUERY,
        variables: { Filters: { Conditions: [`LeadId,=,${LeadId}`] } },
        fetchPolicy: 'no-cache',
        context: { silent: true },
      })
      .catch((failure: Error) => ({ data: undefined, error: failure }));
    if (failureOf(error))
      return showMessage({ message: t('Could not check the booking. Please try again.'), type: 'danger' });
    const booked = new Set(data?.LeadPlots?.LeadPlots?.map((booking) => booking.Plot?.Id));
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
