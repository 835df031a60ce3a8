/*
 * Answers an advisor's queries about customers: the filterable list, one customer's details and
 * goals, lapsed SIPs and the daily actions. Queries that take a customer's id pass through one
 * check that refuses before any holdings are gathered. The others start from the caller and return
 * what the shared holdings rules let through. What is added here is mostly presentation, such as
 * insurer slugs, vehicle names and the progress of goals.
 */
import { sumOf } from '../engine/amounts';
import type { Draft, Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { asInput, asList, asText, switchesOf } from '../engine/values';
import { dailyActionsOf } from './workspaceCustomers.actions';
import { customersOf, holdingsOf, lapsedSipsOf, looksAfter, productsOf } from './workspaceCustomers.holdings';

/** An advisor's customers, and what there is to do for them today. */
export default function workspaceCustomers({ db, list, query }: Api) {
  // An unknown id and somebody else's customer get the same refusal, so the answer does not tell
  // whether the account exists.
  function customerFor(id: unknown, call: Call) {
    const user = db.get('User', id);
    return looksAfter(user, call) ? holdingsOf(db, user, call) : refuse('ERR_PERMISSION');
  }

  // Insurers are matched by exact name; without a match the slug stays undefined and the policy is
  // still returned.
  const policyOf = (policy: Draft<'CustomerPolicy'>): Draft<'CustomerPolicy'> => ({
    ...policy,
    InsurerSlug: db.find('Insurer', { Name: policy.Insurer })?.Slug,
  });

  function motorPolicyOf(policy: Rec<'MotorPolicy'>) {
    const model = db.get('VehicleModel', db.get('Motor', policy.MotorId)?.VehicleModelId);
    return policyOf({ ...policy, VehicleModel: model && `${model.Make} ${model.Model}` });
  }

  // Value is summed over all mapped rows, but schemes are counted once: rows of 1,000 and 2,000 in
  // the same scheme give MappedAum 3,000 and MappedCount 1. TotalFunds is the number of
  // allocations in the chosen basket, found by its name.
  function progressOf(goal: Rec<'MfGoalPlan'>): Draft<'CustomerLumora'> {
    const mapped = db.where('MfGoalFolioMap', { GoalId: goal.Id, Status: 'mapped' });
    const basket = asList(asInput(goal.Baskets).Items)
      .map(asInput)
      .find(({ Name }) => Name === goal.ChosenBasketName);
    return {
      ...goal,
      MappedAum: sumOf(mapped, ({ CurValue }) => CurValue ?? 0),
      MappedCount: new Set(mapped.map(({ MfuSchemeId }) => MfuSchemeId)).size,
      TotalFunds: asList(basket?.Allocations).length,
    };
  }

  list('MyCustomers', 'Customer', {
    rows(call, args) {
      const { Product, WithoutProduct } = switchesOf(args);
      // The flags rest on what the caller may read, so a product outside those rights shows as not
      // held.
      return customersOf(db, call)
        .map((customer) => ({ user: customer.user, held: productsOf(customer) }))
        .filter(
          ({ held }) =>
            (!Product || held.includes(asText(Product))) && !held.includes(asText(WithoutProduct)),
        )
        .map(({ user, held }) => ({
          UserId: user.Id,
          FullName: user.FullName,
          Mobile: user.Mobile,
          HasMfUser: held.includes('mf'),
          HasMotorPolicy: held.includes('motor'),
          HasHealthPolicy: held.includes('health'),
          HasLifePolicy: held.includes('life'),
        }));
    },
  });

  query('CustomerDetail', ({ Id }, call) => {
    const { user, contacts, investor, motor, health, life } = customerFor(Id, call);
    // The caller's own contact is preferred; otherwise the first one owned by somebody below is
    // taken, and there may be none.
    return {
      ContactId: (contacts.find(({ OwnerId }) => OwnerId === call.me.Id) ?? contacts[0])?.Id,
      UserId: user.Id,
      MfUserId: investor?.Id,
      MotorPolicies: motor.map(motorPolicyOf),
      HealthPolicies: health.map(policyOf),
      LifePolicies: life.map(policyOf),
    };
  });

  query('MfCustomerLumoras', ({ CustomerUserId }, call) =>
    customerFor(CustomerUserId, call).goals.map(progressOf),
  );

  query('MyLapsedSips', (_args, call) => lapsedSipsOf(db, call));
  query('MyDailyActions', (_args, call) => dailyActionsOf(db, call));
  query('MyDailyActionHighlights', (_args, call) =>
    dailyActionsOf(db, call).filter(({ Count }) => Count > 0),
  );
}
