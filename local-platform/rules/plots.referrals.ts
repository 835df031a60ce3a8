import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { asInput, asText } from '../engine/values';
import { sendAlert } from './chat.alerts';

const decisions = new Set(['Approved', 'Rejected']);

const waitsFor = (user: Rec<'User'>, { me }: Call) =>
  user.ReferrerId === me.Id &&
  Boolean(user.RequiresReferralApproval) &&
  !decisions.has(user.ReferralStatus ?? '');

/** Stops whoever still needs the word of their referrer. */
export function requireApproval({ db }: Api, { me }: Call) {
  if (!me.RequiresReferralApproval) return;
  if (!db.get('User', me.ReferrerId)) refuse('ERR_REFERRAL_REQUIRED');
  if (me.ReferralStatus !== 'Approved') refuse('ERR_REFERRAL_NOT_APPROVED');
}

/** Tells the referrer of somebody who has just signed up. */
export function askReferrer(api: Api, { Id, UserName, ReferrerId }: Rec<'User'>) {
  if (!ReferrerId) return;
  sendAlert(api, ReferrerId, {
    Type: 's',
    TypeId: `/ApproveReferral/${Id}`,
    Title: 'New referral',
    Message: `${UserName} signed up with your referral and waits for your approval`,
  });
}

export function referrals(api: Api) {
  const { db, list, mutation } = api;
  list('MyPendingReferrals', 'User', { where: waitsFor });

  mutation('ApproveReferral', ({ Input }, call) => {
    const { UserId, Status } = asInput(Input);
    const user = db.get('User', UserId);
    if (!user || user.ReferrerId !== call.me.Id) return refuse('ERR_PERMISSION');
    if (!waitsFor(user, call)) return refuse('ERR_ALREADY_DECIDED', 'This referral has already been decided');
    if (!decisions.has(asText(Status))) return refuse('ERR_INVALID_STATUS');
    const Title = `Referral ${asText(Status).toLowerCase()}`;
    sendAlert(api, user.Id, { Type: 's', Title, Message: `${call.me.FullName} has answered your request` });
    // `RequiresReferralApproval` stays: without it a customer is not let into the app.
    return db.update('User', user.Id, { ReferralStatus: asText(Status) });
  });
}
