import { useApolloClient } from '@apollo/client/react';
import { NavigationRouteContext } from '@react-navigation/native';
import type { DocumentNode } from 'graphql';
import { use, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { confirm } from '@/components/ui/confirm';
import { StepContext } from '@/entries/step';
import { noteMade } from '@/entries/unsent';
import { correctLead } from '@/graphql/correctLead';
import { outcomeOf, reasonOf, type Failure } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useFormName } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';
import { ME } from '@/utils/me';

import { answersFor, type Customer } from './customer';
import { changesIn, inDoubt, isAdvisor, type LeadInput } from './leadInput';
import { isRelative, leadTrace, type Inserted } from './leadRecovery';
import type { LeadStepProps } from './LeadWizard';
import { recognisedIn } from './namesake';
import { toView } from './toView';

/** The server names a duplicate by its code, in words, or both. */
const isDuplicate = (error: unknown) =>
  error instanceof Error && /lead[ _]already[ _]exists/i.test(error.message);

type Options = {
  /** Of a wizard that leads on from the lead: the user may come back and correct it. */
  step?: LeadStepProps;
  /** Flashed when the lead is made. */
  message?: string;
  /** Handed to the list that "Track" opens. */
  Producttype?: string;
  /** Whether a duplicate brings the offer to track it. */
  tracks?: boolean;
};

/**
 * Makes a lead, one at a time, or corrects the one that the wizard has made. A duplicate brings the offer to track it,
 * any other failure one red message; the step stays as it is. `insert(Input, onward)` is busy until `onward` has done
 * with the lead's `Id`.
 */
export function useInsertLead(
  mutation: DocumentNode,
  { step, message = 'Lead added successfully', Producttype, tracks = true }: Options = {},
) {
  const client = useApolloClient();
  const nav = useNav();
  const { t } = useTranslation();
  const [busy, setBusy] = useState(false);
  const form = useFormName();
  const routeKey = use(NavigationRouteContext)?.key;
  const running = useRef(false);

  const offerToTrack = () => {
    const params = { resetFilter: true, ...(Producttype && { Producttype }) };
    const list = isAdvisor(ME()) ? 'MyLeads' : 'MyApplications';
    confirm(
      t('Lead Already Exists'),
      t('A lead with these details already exists. Do you want to track it?'),
      // Not back to an open one, which may be filtered.
      { text: 'Track', onPress: () => nav.push(list, params) },
    );
  };

  const tell = (failure: Failure) =>
    showMessage({ message: reasonOf(failure, 'Submission failed.'), type: 'danger' });

  /** Keeps what a second pass has to know. */
  function keep(Id: string, Saved: LeadInput, record?: Customer) {
    const { Contact } = step?.getState() ?? {};
    const known = record && answersFor(record, Contact);
    // The customer step is to show him as he was sent.
    const sent = { ...(known?.Contact ?? Contact), ...Saved.Contact };
    step?.saveState({ Id, Saved, ...known, Contact: sent });
  }

  async function correct(Id: string, Input: LeadInput): Promise<string | void> {
    const { Saved } = step?.getState() ?? {};
    const changes = changesIn(Input, Saved);
    const outcome = await correctLead(client, { Id, ContactId: Saved?.ContactId }, changes, { silent: true });
    if (!outcome.ok) {
      if (isRelative(outcome)) return make(Input);
      step?.saveState({ Saved: inDoubt(Saved, changes) });
      return tell(outcome);
    }
    if (outcome.data) showMessage({ message: t('Lead updated successfully'), type: 'success' });
    keep(Id, { ...Saved, ...Input, ContactId: Saved?.ContactId });
    return Id;
  }

  async function make(Input: LeadInput, record?: Customer): Promise<string | void> {
    const outcome = await outcomeOf(
      client.mutate<Inserted, { Input: object }>({
        mutation,
        variables: { Input },
        context: { silent: true, form, trace: leadTrace(client, Input) },
      }),
    );
    const made = outcome.ok ? outcome.data.InsertMyLead : undefined;
    if (made?.Id) {
      if (!step && routeKey) noteMade(routeKey);
      showMessage({ message: t(message), type: 'success' });
      keep(made.Id, { ...Input, ContactId: Input.ContactId ?? made.ContactId ?? made.Contact?.Id }, record);
      return made.Id;
    }
    if (outcome.ok) showMessage({ message: t('Submission failed.'), type: 'danger' });
    else if (tracks && isDuplicate(outcome.error)) offerToTrack();
    else tell(outcome);
  }

  /** A lead stays with its customer: whoever turns out to be another one has a lead of his own. */
  async function save(entered: LeadInput) {
    const { Id, Saved } = step?.getState() ?? {};
    const checked = await recognisedIn(client, entered, Saved);
    if (!checked) return undefined;
    const { Input, record } = checked;
    return Id && !record ? correct(Id, Input) : make(Input, record);
  }

  const insert = async (Input: LeadInput, onward?: (Id: string) => unknown): Promise<void> => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    try {
      const Id = await save(Input);
      if (Id) await onward?.(Id);
    } finally {
      running.current = false;
      setBusy(false);
    }
  };

  return { insert, busy };
}

type Ending = {
  productType?: string;
  subType?: string;
  RequestedAmt?: number;
};

/**
 * Closes a wizard and opens what follows its lead for the signed-in user.
 * Back from there does not lead into the wizard again. Whoever has gone back to an earlier step corrects the lead there.
 */
export function useEnding() {
  const nav = useNav();
  const step = use(StepContext);
  return (Id: string, { productType, subType, RequestedAmt }: Ending = {}) => {
    if (step.current) toView(productType, subType, ME()?.Role, Id, { navigate: nav.popTo }, RequestedAmt);
  };
}
