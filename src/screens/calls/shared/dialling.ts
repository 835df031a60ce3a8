import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { useHoldScreen } from '@/hooks/useHoldScreen';
import { onReturnFromCall, placeCall, readCallLog, type CallEntry } from '@/platform/callLog';
import { getPrefName } from '@/utils/savedForms';
import { getItem, removeItem, setItem } from '@/utils/storage';

type Mobile = string | null | undefined;

const RECORDED = 'recordedCalls';
/** How far back the log is searched. More recorded calls than that are remembered, so none comes up twice. */
const SEARCHED = 100;
const REMEMBERED = 500;

/** Whose feedback is due. The phone may end the app during the call, and his card may stand far down in its list. */
const DIALLED = getPrefName('callLeadID');

let dialledAt = 0;

/** Dials a number as it is stored. Anything else in it could be a service code of the phone. */
export async function call(mobile: Mobile): Promise<void> {
  if (!mobile || !/^[\d +-]+$/.test(mobile) || !/\d/.test(mobile)) return;
  dialledAt = Date.now();
  await placeCall(mobile);
}

/** Calls a lead, whose feedback is due from now on. */
export async function callLead(lead: { Id: string }, mobile: Mobile): Promise<void> {
  await setItem(DIALLED, lead);
  await call(mobile);
}

export const dialledLead = <Lead extends { Id: string }>() => getItem<Lead>(DIALLED);

const recordedCalls = async () => (await getItem<{ timestamps?: string[] }>(RECORDED))?.timestamps ?? [];

/** The outcome of a call is stored: nobody is asked about it again. */
export async function markRecorded(timestamp: string, Id: string): Promise<void> {
  await setItem(RECORDED, { timestamps: [timestamp, ...(await recordedCalls())].slice(0, REMEMBERED) });
  if ((await dialledLead())?.Id === Id) await removeItem(DIALLED);
}

/** The latest call with exactly this number, made or received, unless its outcome was recorded already. */
export async function unrecordedCallWith(mobile: Mobile): Promise<CallEntry | undefined> {
  if (!mobile) return undefined;
  const latest = async () => (await readCallLog(SEARCHED)).find(({ phoneNumber }) => phoneNumber === mobile);
  let entry = await latest();
  if (Number(entry?.timestamp ?? 0) < dialledAt) {
    // The phone writes a call down a moment after it has ended.
    await new Promise((resolve) => setTimeout(resolve, 1000));
    entry = await latest();
  }
  return entry && !(await recordedCalls()).includes(entry.timestamp) ? entry : undefined;
}

/** Runs the check whenever the app comes back to this screen, also when the phone has ended it during the call. */
export function useReturnFromCall(check: () => Promise<void>) {
  const navigation = useNavigation();
  // On older networks a call cuts the data connection, and the offline screen would miss the return.
  useHoldScreen();
  const returned = useEffectEvent(() => {
    if (navigation.isFocused()) void check();
  });
  useEffect(() => {
    // Whoever has dialled in this run was asked when he came back.
    if (!dialledAt) returned();
    return onReturnFromCall(() => returned());
  }, []);
}
