import { useApolloClient } from '@apollo/client/react';
import { NavigationRouteContext } from '@react-navigation/native';
import type { DocumentNode } from 'graphql';
import { use, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { confirm } from '@/components/ui/confirm';
import { StepContext } from '@/entries/step';
import { noteMade } from '@/entries/unsent';
import { correctLead, knownToOthers } from '@/graphql/correctLead';
import { outcomeOf, reasonOf, type Failure } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useFormName } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';
import { ME } from '@/utils/me';

import { answersFor, type Customer } from './customer';
import { changesIn, isAdvisor, savedLead, type LeadInput } from './leadInput';
import { leadTrace, type Inserted } from './leadRecovery';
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
      { text: 'Track', onPress: () => nav.navigate(list, params) },
    );
  };

  const tell = (failure: Failure) =>
    showMessage({ message: reasonOf(failure, 'Submission failed.'), type: 'danger' });

  /** Somebody who was typed may turn out to be a customer of other leads: then he stays who he is to them. */
  async function recognise(ContactId: string) {
    const outcome = await knownToOthers(client, ContactId);
    const record = outcome.ok && outcome.data;
    if (record) step?.saveState({ ContactId, SelectedContact: { ...record, Id: ContactId } });
  }

  /** Keeps what a second pass has to know. */
  function keep(Id: string, Input: LeadInput, made?: Inserted['InsertMyLead'], record?: Customer) {
    if (!step) return;
    const { Contact, ContactId: given, Saved } = step.getState();
    const ContactId = given ?? Saved?.ContactId ?? made?.ContactId ?? made?.Contact?.Id ?? undefined;
    const known = record && answersFor(record, Contact);
    // The customer step is to show him as he was sent.
    const sent = { ...(known?.Contact ?? Contact), ...Input.Contact };
    step.saveState({ Id, Saved: savedLead(Saved, { ...Input, ContactId }), ...known, Contact: sent });
    if (ContactId && !given && !Saved && !known) void recognise(ContactId);
  }

  async function correct(Id: string, Input: LeadInput): Promise<string | void> {
    const { Saved } = step?.getState() ?? {};
    const changes = changesIn(Input, Saved);
    const outcome = await correctLead(client, { Id, ContactId: Saved?.ContactId }, changes, { silent: true });
    if (!outcome.ok) return tell(outcome);
    if (outcome.data) showMessage({ message: t('Lead updated successfully'), type: 'success' });
    keep(Id, Input);
    return Id;
  }

  async function make(entered: LeadInput): Promise<string | void> {
    const checked = await recognisedIn(client, entered);
    if (!checked.ok) return;
    const { Input, record } = checked.data;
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
      keep(made.Id, Input, made, record);
      return made.Id;
    }
    if (outcome.ok) showMessage({ message: t('Submission failed.'), type: 'danger' });
    else if (tracks && isDuplicate(outcome.error)) offerToTrack();
    else tell(outcome);
  }

  const insert = async (Input: LeadInput, onward?: (Id: string) => unknown): Promise<void> => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    try {
      const earlier = step?.getState().Id;
      const Id = await (earlier ? correct(earlier, Input) : make(Input));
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
