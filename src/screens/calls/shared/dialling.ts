import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { useStayOffline } from '@/entries/useStayOffline';
import { useNav } from '@/hooks/useNav';
import { onReturnFromCall, placeCall, readCallLog, type CallEntry } from '@/platform/callLog';
import { getPrefName } from '@/utils/savedForms';
import { getItem, removeItem, setItem } from '@/utils/storage';

import type { CampaignCall, LeadCall, Refetch } from './feedback/record';

type Mobile = string | null | undefined;
type Due = { lead: LeadCall } | { campaign: CampaignCall };

const RECORDED = 'recordedCalls';
/** How far back the log is searched. More recorded calls than that are remembered, so none comes up twice. */
const SEARCHED = 100;
const REMEMBERED = 500;

/**
 * The record whose feedback is due. The phone may end the app during the call, and again before the feedback is touched;
 * then the record may stand far down in its list, or in another one.
 */
const DIALLED = getPrefName('dialled');

let dialledAt = 0;
/** Whether this run of the app has asked about the last call of the one before. */
let hasAsked = false;

/** Dials a number as it is stored. Anything else in it could be a service code of the phone. */
export async function call(mobile: Mobile): Promise<void> {
  if (!mobile || !/^[\d +-]+$/.test(mobile) || !/\d/.test(mobile)) return;
  dialledAt = Date.now();
  await placeCall(mobile);
}

const partsOf = (due: Due) =>
  'lead' in due
    ? ({ screen: 'LeadFeedback', record: due.lead, mobile: due.lead.Contact?.Mobile } as const)
    : ({ screen: 'CampTcFeedback', record: due.campaign, mobile: due.campaign.Tcontact?.Mobile } as const);

/** Calls whom a record is about. Its feedback is due from now on. */
export async function callFor(due: Due): Promise<void> {
  await setItem(DIALLED, due);
  await call(partsOf(due).mobile);
}

const recordedCalls = async () => (await getItem<{ timestamps?: string[] }>(RECORDED))?.timestamps ?? [];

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

/** The outcome of a call about this record is stored: nobody is asked about it again. */
export async function markRecorded({ Id }: { Id: string }, mobile: Mobile, timestamp?: string) {
  // Whoever found the record by its number did not come from the call.
  const recorded = timestamp ?? (await unrecordedCallWith(mobile))?.timestamp;
  if (recorded)
    await setItem(RECORDED, { timestamps: [recorded, ...(await recordedCalls())].slice(0, REMEMBERED) });
  const due = await getItem<Due>(DIALLED);
  if (due && partsOf(due).record.Id === Id) await removeItem(DIALLED);
}

/**
 * Asks for the feedback on the last call whenever the app comes back to this screen, also when the phone has ended it
 * since. The record that is `shown` may have been called from elsewhere. The answer asks for the feedback on any record.
 */
export function useDueFeedback({ shown, refetch }: { shown?: Due; refetch?: Refetch } = {}) {
  const nav = useNav();
  const navigation = useNavigation();
  // On older networks a call cuts the data connection, and the offline screen would miss the return.
  useStayOffline();

  const askFor = async (due: Due) => {
    const { screen, record, mobile } = partsOf(due);
    const entry = await unrecordedCallWith(mobile);
    if (!entry) return false;
    const { duration: Duration, timestamp } = entry;
    nav.navigate(screen, { ruzuraro: { ...record, Duration }, timestamp, refetch });
    return true;
  };
  const returned = useEffectEvent(async () => {
    if (!navigation.isFocused()) return;
    hasAsked = true;
    const dialled = await getItem<Due>(DIALLED);
    const isDue = dialled && (await askFor(dialled));
    if (!isDue && shown) await askFor(shown);
  });
  useEffect(() => {
    if (!hasAsked) void returned();
    return onReturnFromCall(() => void returned());
  }, []);
  return askFor;
}
