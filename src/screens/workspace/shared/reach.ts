import { Alert } from '@/platform/alert';
import { openLink } from '@/platform/openLink';

type Mobile = string | null | undefined;

/** What is said when there is no number, and when the phone refuses the link. */
type Alerts = { missing: string; call: string; sms: string };

const usual = { call: 'Could not start the call.', sms: 'Could not open the messaging app.' };

const ALERTS = {
  contact: { ...usual, missing: 'No mobile number available for this contact.' },
  customer: { ...usual, missing: 'No mobile number available for this customer.' },
  member: { missing: 'No mobile number for this member.', call: 'Could not open.', sms: 'Could not open.' },
} satisfies Record<string, Alerts>;

type Whom = keyof typeof ALERTS;

async function reach(way: 'call' | 'sms', mobile: Mobile, whom: Whom) {
  const number = (mobile ?? '').replace(/[^\d+]/g, '');
  if (!number) Alert.alert(ALERTS[whom].missing);
  else if (!(await openLink(`${way === 'call' ? 'tel' : 'sms'}:${number}`))) Alert.alert(ALERTS[whom][way]);
}

export const call = (mobile: Mobile, whom: Whom) => reach('call', mobile, whom);
export const sendSms = (mobile: Mobile, whom: Whom) => reach('sms', mobile, whom);
