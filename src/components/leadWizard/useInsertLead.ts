import { useApolloClient } from '@apollo/client/react';
import { NavigationRouteContext } from '@react-navigation/native';
import type { DocumentNode } from 'graphql';
import { use, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { confirm } from '@/components/ui/confirm';
import { outcomeOf, type Outcome } from '@/graphql/outcome';
import { useNav } from '@/hooks/useNav';
import { useFormName } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';
import { ME } from '@/utils/me';
import { GetErrValue } from '@/utils/string';
import { noteMade } from '@/utils/unsent';

import { isAdvisor } from './leadInput';
import { leadRecovery, type Inserted } from './leadRecovery';
import { toView } from './toView';

/** The server names a duplicate by its code, in words, or both. */
const isDuplicate = (error: unknown) =>
  error instanceof Error && /lead[ _]already[ _]exists/i.test(error.message);

type Options = {
  /** Flashed when the lead is made. */
  message?: string;
  /** Handed to the list that "Track" opens. */
  Producttype?: string;
};

/**
 * Makes a lead, one at a time. A duplicate brings the offer to track it, any other failure one red message; the step
 * stays as it is. `insert(Input, onward)` is busy until `onward` has done with the new lead's `Id`.
 */
export function useInsertLead(
  mutation: DocumentNode,
  { message = 'Lead added successfully', Producttype }: Options = {},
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

  const make = (Input: object): Promise<Outcome<Inserted>> =>
    outcomeOf(
      client.mutate<Inserted, { Input: object }>({
        mutation,
        variables: { Input },
        context: {
          silent: true,
          form,
          // With an `Id`, the lead that the wizard has made takes the new answers.
          ...('Id' in Input && Input.Id
            ? { repeat: true }
            : leadRecovery(client, (now, Id) => make({ ...now, Id }))),
        },
      }),
    );

  const send = async (Input: object): Promise<string | undefined> => {
    const outcome = await make(Input);
    const Id = outcome.ok ? outcome.data.InsertMyLead?.Id : undefined;
    if (Id && routeKey) noteMade(routeKey);
    if (Id) showMessage({ message: t(message), type: 'success' });
    else if (outcome.ok) showMessage({ message: t('Submission failed.'), type: 'danger' });
    else if (isDuplicate(outcome.error)) offerToTrack();
    else showMessage({ message: GetErrValue(outcome.error, t), type: 'danger' });
    return Id ?? undefined;
  };

  const insert = async (Input: object, onward?: (Id: string) => unknown): Promise<void> => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    try {
      const Id = await send(Input);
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
 * Back from there does not lead into the wizard again.
 */
export function useEnding() {
  const nav = useNav();
  return (Id: string, { productType, subType, RequestedAmt }: Ending = {}) =>
    toView(productType, subType, ME()?.Role, Id, { navigate: nav.popTo }, RequestedAmt);
}
