/*
 * Decides which customers belong to a caller and gathers what each of them holds. An account first
 * passes the check on role, status and referrer; its contacts, leads, goals and investor record
 * are then each filtered by a right of their own. Policies are reached from contact to lead to
 * policy, so a contact or lead that is filtered out takes its policies with it. Ceased SIPs take a
 * separate path, from the caller's investors through their folios.
 */
import type { Draft, Rec } from '../engine/records';
import type { Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { foliosOf } from './funds.ledger';
import { investorsFor, mayRead } from './funds.rights';
import { worksOn } from './health.members';

type User = Rec<'User'>;

const customerRoles = new Set(['User', 'Consumer']);

/** Whether the caller, or somebody below, referred this customer or opened the account. */
export const looksAfter = (user: User | undefined, call: Call): user is User =>
  user !== undefined &&
  customerRoles.has(user.Role ?? '') &&
  user.Status !== 'Deleted' &&
  !call.isCustomer &&
  call.isMine(user.$advisorId ?? user.ReferrerId);

/** What a customer holds, as far as the caller may read it. Contacts stand for the account that has their mobile. */
export function holdingsOf(db: Db, user: User, call: Call) {
  // An account without a mobile gets no contacts, instead of being matched on an empty value.
  const contacts = (user.Mobile ? db.where('Contact', { Mobile: user.Mobile }) : []).filter(({ OwnerId }) =>
    call.isMine(OwnerId),
  );
  const leads = contacts
    .flatMap(({ Id }) => db.where('Lead', { ContactId: Id }))
    .filter(({ Id }) => worksOn(db, Id, call));
  const investor = db.find('MfUser', { UserId: user.Id });
  // A plan can name both the account and the contact. The Set drops the second hit only if both
  // lookups return the same object, as it compares by identity.
  const goals = new Set([
    ...db.where('MfGoalPlan', { CustomerUserId: user.Id }),
    ...contacts.flatMap(({ Id }) => db.where('MfGoalPlan', { ContactId: Id })),
  ]);
  return {
    user,
    contacts,
    goals: [...goals].filter(({ CreatedBy }) => call.isMine(CreatedBy)),
    investor: mayRead(db, investor, call) ? investor : undefined,
    motor: leads.flatMap(({ Id }) => db.where('MotorPolicy', { MotorId: Id })),
    health: leads.flatMap(({ Id }) => db.where('HealthPolicy', { HealthId: Id })),
    life: leads.flatMap(({ Id }) => db.where('LifePolicy', { LifeId: Id })),
  };
}

export type Holdings = ReturnType<typeof holdingsOf>;

export const customersOf = (db: Db, call: Call): Holdings[] =>
  db
    .all('User')
    .filter((user) => looksAfter(user, call))
    .map((user) => holdingsOf(db, user, call));

/**
 * One policy of a kind is enough: two motor policies and no investor record give ['motor']. The
 * counts and the customer list compare against these exact names.
 */
export const productsOf = ({ investor, motor, health, life }: Holdings): string[] =>
  Object.entries({ mf: investor, motor: motor[0], health: health[0], life: life[0] })
    .filter(([, held]) => held)
    .map(([product]) => product);

/** The SIPs of the caller's investors that no longer run, the latest to stop first. */
export function lapsedSipsOf(db: Db, call: Call): Draft<'LapsedSip'>[] {
  // The later of the two dates counts as the stop. A missing or unreadable date parses to NaN,
  // which would spoil Math.max and the sort, so it becomes 0 and a SIP with neither date comes
  // last.
  const stopOf = ({ LastTxnDate, StartDate }: Rec<'MfSipReg'>) =>
    Math.max(Date.parse(LastTxnDate ?? '') || 0, Date.parse(StartDate ?? '') || 0);
  // The caller's own investments are left out. A SIP stays in the list even if its investor has no
  // account the caller looks after; CustomerId is then null.
  return investorsFor(db, call)
    .filter(({ ReferrerId, UserId }) => call.isMine(ReferrerId) && UserId !== call.me.Id)
    .flatMap((investor) =>
      foliosOf(db, [investor])
        .flatMap(({ Id }) => db.where('MfSipReg', { MfFolioId: Id, SipType: 'SIP', StatusNorm: 'Ceased' }))
        .map((sip) => ({ sip, investor })),
    )
    .toSorted((a, b) => stopOf(b.sip) - stopOf(a.sip))
    .map(
      ({ sip: { SipRegNo, SchemeName, Amount, Status, Periodicity }, investor: { FullName, UserId } }) => ({
        SipRegNo,
        SchemeName,
        Amount,
        Status,
        Periodicity,
        CustomerName: FullName,
        CustomerId: looksAfter(db.get('User', UserId), call) ? UserId : null,
      }),
    );
}
