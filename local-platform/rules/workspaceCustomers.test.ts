/*
 * Checks the customer queries by comparing answers that must agree: flags with details, counts
 * with the lists behind them, highlights with all actions. Requests go through small helpers that
 * ask as 'partner' unless a test names somebody else. The expectations lean on the sample data,
 * such as a customer for each number of products held. Tests that insert a row remove it before
 * they end, as a leftover could change the counts that others compare.
 */
import { planningCustomer } from '../data/goals';
import { userOf } from '../data/users';
import { freshCustomers } from '../data/workspaceCustomers';
import { today } from '../engine/clock';
import { noRecord } from '../engine/values';
import { ask as askAs, db, sharePlatform } from '../testing';

sharePlatform();

/**
 * A function, so that the data is looked up when a test runs and not while the module loads.
 */
const planner = () => planningCustomer(db()).investor.UserId;

/**
 * The helpers below hand on their own optional "as"; when it is undefined, the default here
 * applies.
 */
const ask = <Answer>(query: string, variables = {}, as = 'partner') => askAs<Answer>(as, query, variables);

type Row = { User: { Id: string; FullName: string; Mobile: string } } & Record<`Has${string}`, boolean>;
/**
 * The order matters: an answer lists its fields in the order of the query, and the first test
 * compares the values by position with the investor record, motor, health and life.
 */
const flags = 'HasMfUser HasMotorPolicy HasHealthPolicy HasLifePolicy';
const customers = (Filters = {}, as?: string) =>
  ask<{ Count: number; Customers: Row[] }>(
    `query ($Filters: Filters) { MyCustomers(Filters: $Filters) { Count Customers { User { Id FullName Mobile } ${flags} } } }`,
    { Filters },
    as,
  );

type Detail = { ContactId: string | null; MfUser: object | null } & Record<`${string}Policies`, object[]>;
/**
 * A refused request yields the error code as a string in place of the record, which the permission
 * test compares directly.
 */
const detail = (Id: unknown, as?: string) =>
  ask<Detail>(
    'query ($Id: Id!) { CustomerDetail(Id: $Id) { ContactId MfUser { Id } MotorPolicies { Id } HealthPolicies { Id } LifePolicies { Id } } }',
    { Id },
    as,
  );
const goals = (Id: unknown, as?: string) =>
  ask<object[]>(
    'query ($Id: Id!) { MfCustomerLumoras(CustomerUserId: $Id) { Title MappedCount TotalFunds MappedAum } }',
    { Id },
    as,
  );
/**
 * A Map keeps the order of insertion, so the keys can also be used to check how the actions are
 * ranked.
 */
const counts = async (field = 'MyDailyActions', as?: string) =>
  new Map(
    (await ask<{ Key: string; Count: number }[]>(`{ ${field} { Key Count } }`, {}, as)).map(
      ({ Key, Count }) => [Key, Count],
    ),
  );

test("every customer's flags agree with the detail", async () => {
  const { Count, Customers } = await customers();
  // Without a lower bound, an empty list would pass the loop below unnoticed.
  expect(Count).toBeGreaterThan(100);
  const kinds = new Set<number>();
  for (const { User, ...held } of Customers) {
    const { MfUser, MotorPolicies, HealthPolicies, LifePolicies } = await detail(User.Id);
    expect(Object.values(held)).toEqual(
      [MfUser, MotorPolicies?.[0], HealthPolicies?.[0], LifePolicies?.[0]].map(Boolean),
    );
    // Collects how many products each customer holds. All of 0 to 4 must occur, or the comparison
    // above would miss some cases.
    kinds.add(Object.values(held).filter(Boolean).length);
  }
  expect([...kinds].toSorted((a, b) => a - b)).toEqual([0, 1, 2, 3, 4]);
});

test('customers are found by name or mobile, and only one with a contact names it', async () => {
  const search = async (text: string) =>
    (
      await customers({
        Conditions: ['(', `FullName,contains,${text}`, 'or', `Mobile,contains,${text}`, ')'],
      })
    ).Customers;
  // The name is searched in lower case, so this also requires a match that ignores case.
  const [known] = await search(freshCustomers.known.toLowerCase());
  const [stranger] = await search(freshCustomers.withoutContact);
  // Dropping the first digit shows that a match may begin inside the number; the result must still
  // be this one customer.
  expect(await search(known!.User.Mobile.slice(1))).toEqual([known]);
  expect(db().get('Contact', (await detail(known!.User.Id)).ContactId)?.FullName).toBe(freshCustomers.known);
  expect((await detail(stranger!.User.Id)).ContactId).toBeNull();
});

test('goals tell how far they are mapped', async () => {
  const [retirement, home] = (await goals(planner())) as Record<string, number>[];
  expect([retirement, home]).toMatchObject([
    { Title: 'Retirement', MappedCount: 1 },
    { Title: 'Buy a Home', MappedCount: 0, MappedAum: 0 },
  ]);
  expect(retirement!.MappedAum).toBeGreaterThan(50_000);
  expect(retirement!.TotalFunds).toBeGreaterThan(1);
});

test('only the advisor and those above read a customer, whatever contacts others make', async () => {
  const { Mobile } = planningCustomer(db()).contact;
  // The new contact shares the customer's mobile but belongs to another advisor. Contacts are
  // matched by mobile, so this proves that owning one gives no access to the account.
  const { Id } = db().insert('Contact', { Mobile, OwnerId: userOf(db(), 'placeholder').Id });
  for (const read of [detail, goals]) {
    expect(await read(planner(), 'placeholder')).toBe('ERR_PERMISSION');
    expect(await read(planner(), 'waiting')).toBe('ERR_PERMISSION');
    expect(await read(userOf(db(), 'bl').Id)).toBe('ERR_PERMISSION');
    // Somebody above the advisor must get exactly the same answer, not merely some answer.
    expect(await read(planner(), 'bl')).toEqual(await read(planner()));
  }
  db().remove('Contact', Id);
  expect((await customers({}, 'newpartner')).Count).toBe(0);
});

test('daily actions count what their lists hold', async () => {
  const counted = await counts();
  // The action key says shield where the product is called motor, hence the mapping.
  for (const [key, product] of Object.entries({ health: 'health', life: 'life', shield: 'motor' })) {
    const [without, holders] = [
      await customers({ Args: { WithoutProduct: product } }),
      await customers({ Args: { Product: product } }),
    ];
    expect(counted.get(`${key}_eligible`)).toBe(without.Count);
    expect(holders.Count).toBeGreaterThan(2);
    // Each customer either holds the product or does not, so the two lists must add up to the
    // whole one.
    expect(without.Count + holders.Count).toBe((await customers()).Count);
  }
  const sips = await ask<object[]>('{ MyLapsedSips { CustomerId Periodicity } }');
  expect(sips).toHaveLength(counted.get('sip_lapse')!);
  expect(sips).toContainEqual(expect.objectContaining({ Periodicity: 'Quarterly' }));
  // At least one lapsed SIP must belong to an investor whose account the caller cannot open.
  expect(sips).toContainEqual(expect.objectContaining({ CustomerId: null }));
});

test('follow-ups, meetings and prospects are counted as far as they lie ahead', async () => {
  const countOf = async (field: string, Filters: object) =>
    (
      await ask<{ Count: number }>(`query ($Filters: Filters) { ${field}(Filters: $Filters) { Count } }`, {
        Filters,
      })
    ).Count;
  // Rebuilds through the public list the same choice that the counts make in code: a contact or a
  // user is set, and one of three people is the caller's or below. Each extra condition gets its
  // own 'and': A and B become 'and', A, 'and', B after the bracket.
  const followups = (...Conditions: string[]) =>
    countOf('MyFollowups', {
      Conditions: [
        '(',
        `ContactId,!=,${noRecord}`,
        'or',
        `UserId,!=,${noRecord}`,
        ')',
        ...Conditions.flatMap((one) => ['and', one]),
      ],
      Hierarchy: { QType: 'Under', Fields: ['ReferrerId', 'OwnerId', 'CreatedById'] },
    });
  const ahead = (...Conditions: string[]) =>
    followups(`StartDate,>=,${today()}`, 'Status,!=,Completed', 'Status,!=,Cancelled', ...Conditions);
  const counted = await counts();
  // For ftd, the lower bound from ahead and the upper bound given here leave today alone.
  expect(Object.fromEntries(counted)).toMatchObject({
    ftd: await ahead(`StartDate,<=,${today()}`, 'Type,!=,Lumora Review'),
    service_meetings: await ahead('Type,=,Meeting'),
    lumora_review: await ahead('Type,=,Lumora Review'),
    prospects_to_meet: await countOf('MyContacts', {}),
  });
  // Guards against two zeros agreeing with each other.
  expect(counted.get('ftd')).toBeGreaterThan(0);
});

test('a goal review of this month is an occasion to ask for referrals', async () => {
  const { Id } = db().insert('Followup', {
    OwnerId: userOf(db(), 'partner').Id,
    ContactId: planningCustomer(db()).contact.Id,
    StartDate: new Date().toISOString(),
    Type: 'Lumora Review',
    Status: 'Completed',
  });
  expect((await counts()).get('referral_meeting')).toBe(1);
  // Only the date changes and the status stays Completed, so the drop to 0 is due to the month
  // alone.
  db().update('Followup', Id, { StartDate: '2020-01-01T05:00:00Z' });
  expect((await counts()).get('referral_meeting')).toBe(0);
  db().remove('Followup', Id);
});

test('highlights are the counts above 0, the most pressing first', async () => {
  const highlights = await counts('MyDailyActionHighlights');
  expect(highlights).toEqual(new Map([...(await counts())].filter(([, count]) => count > 0)));
  const keys = [...highlights.keys()];
  // ftd shares priority 1 and stands earlier in the table, so sip_lapse leads only because its
  // count is larger. inactive has the lowest priority of all.
  expect([keys[0], keys.at(-1)]).toEqual(['sip_lapse', 'inactive']);
  // Both have priority 6, so this order comes from the counts and, if those are equal, from the
  // table.
  expect(keys.indexOf('life_eligible')).toBeLessThan(keys.indexOf('shield_eligible'));
  // The home shows five. An advisor with nothing more pressing to do is offered cover for the customers.
  const quiet = [...(await counts('MyDailyActionHighlights', 'quietpartner')).keys()];
  expect(quiet.slice(0, 5)).toContain('health_eligible');
  expect((await counts('MyDailyActionHighlights', 'newpartner')).has('sip_lapse')).toBe(false);
});
