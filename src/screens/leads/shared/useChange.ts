import { makeVar } from '@apollo/client';
import { useApolloClient, useReactiveVar } from '@apollo/client/react';
import type { DocumentNode } from 'graphql';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { outcomeOf, reasonOf } from '@/graphql/outcome';
import { fieldOf } from '@/graphql/wishes';
import { Alert } from '@/platform/alert';
import { whenSessionEnds } from '@/session/session';
import { showMessage } from '@/utils/flash';
import { WENT_WRONG } from '@/utils/plainWords';

type Values = Record<string, unknown>;
type Sent = { record: string; fields: Values; shown: Values };

/** How fields of one record are stored. */
export type Change = {
  record: string;
  /** Gives whether it went well. Until then the fields show what they are `shown` as, and from then on the record. */
  save: (fields: Values, shown?: Values) => Promise<boolean>;
};

/** What is on its way, in the order of the taps, also from a page that was left since. */
const underway = makeVar<readonly Sent[]>([]);
whenSessionEnds(() => underway([]));

/** The mutation belongs to it: a lead and its credit card have the same `Id`, and fields of the same names. */
const keyOf = (mutation: DocumentNode, Id?: string) => `${fieldOf({ query: mutation }).name} ${Id}`;

type Options = {
  /** Reads the record again, for what follows from the change. */
  reload?: () => unknown;
  message?: string;
  /** Tells a failure in an alert, not in a red flash. */
  alerts?: boolean;
  /** The lead through which a customer is changed. */
  leadId?: string;
};

/** For pages whose fields save themselves. No form sends such a change, so it holds up no other field. */
export function useChange(
  mutation: DocumentNode,
  Id: string | undefined,
  { reload, message = 'Changes saved successfully', alerts, leadId }: Options,
): Change {
  const client = useApolloClient();
  const { t } = useTranslation();
  const record = keyOf(mutation, Id);
  const save: Change['save'] = async (fields, shown = fields) => {
    const sent = { record, fields, shown };
    underway([...underway(), sent]);
    const own = { ...fields, Id };
    const variables = { Input: leadId ? { Contact: own, Id: leadId } : own };
    const outcome = await outcomeOf(client.mutate({ mutation, variables, context: { silent: alerts } }));
    underway(underway().filter((other) => other !== sent));
    if (outcome.ok) {
      showMessage({ message: t(message), type: 'success' });
      void reload?.();
    } else if (alerts) Alert.alert(t('Error'), reasonOf(outcome, WENT_WRONG));
    return outcome.ok;
  };
  return { record, save };
}

const useSent = ({ record }: Change) => useReactiveVar(underway).filter((sent) => sent.record === record);

const lay = <Stored extends object>(stored: Stored, sent: readonly Sent[]): Stored =>
  sent.length ? Object.assign({}, stored, ...sent.map(({ fields }) => fields)) : stored;

/** What stands in the field of a choice, and whether that is on its way. */
export function useChosen(name: string, stored: unknown, change: Change) {
  const newest = useSent(change).findLast(({ shown }) => name in shown);
  return [newest ? newest.shown[name] : stored, Boolean(newest)] as const;
}

/** The record for a form of texts: with what was on its way when that was opened. What is sent since stands in it anyway. */
export function useReopened<Stored extends object>(stored: Stored, change: Change) {
  const sent = useSent(change);
  const [earlier] = useState(sent);
  const left = sent.filter((one) => earlier.includes(one));
  return lay(stored, left);
}

/** `const asChosen = useUnderway(UPDATEMYLEAD)`: then `asChosen(lead)` is the lead with all that is on its way. */
export function useUnderway(mutation: DocumentNode) {
  const sent = useReactiveVar(underway);
  return <Stored extends { Id: string }>(stored: Stored) => {
    const record = keyOf(mutation, stored.Id);
    const own = sent.filter((one) => one.record === record);
    return lay(stored, own);
  };
}
