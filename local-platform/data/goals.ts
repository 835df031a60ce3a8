/*
 * Fills the store with goal planning data: the goal reasons with their questions, one investing
 * customer with four folios, saved plans and two profile results. The folios are opened first,
 * because the fund mapping of the retirement plan looks for a scheme that is already held. Each
 * plan goes through adviceFor, and the baskets it returns are stored with the plan. The planning
 * customer gets two plans, and the saved goals are spread over the partner's other contacts.
 */
import { addMonths, today } from '../engine/clock';
import type { Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import type { Db } from '../engine/store';
import { lineOf, openFolio, post } from '../rules/funds.ledger';
import { adviceFor } from '../rules/goals.baskets';
import { userOf } from './users';

/**
 * Contacts, investors and schemes are only looked up here and never created, so they have to be in
 * the store beforehand.
 */
export const after = ['fundOrders', 'leads'];

const computes = 'horizonMonths';
/**
 * The answer is in years but the horizon is kept in months, hence the factor: the default of 10
 * years gives 120 months, which is also the default horizon of Wealth Creation.
 */
const years = (label: string, start: number, max: number) => ({
  key: 'years',
  label,
  min: 1,
  max,
  suffix: 'yr',
  default: start,
  computes,
  multiply: 12,
});
/**
 * The second value is the default, so a list needs at least two: [17, 18, 21] starts at 18, and
 * with a child of 6 the formula gives (18 - 6) * 12 = 144 months.
 */
const choice = (key: string, label: string, values: number[], unit: string) => ({
  key,
  label,
  type: 'select',
  default: values[1],
  options: values.map((value) => ({ label: `${value} ${unit}`, value })),
});

/**
 * The order of the rows counts, since a row's place becomes its SortOrder. A reason without
 * questions keeps its default horizon.
 */
const reasons: [Name: string, picture: string, months: number, returnPct: number, questions?: object[]][] = [
  ['Wealth Creation', 'wealth', 120, 14, [years('How long should the money stay invested?', 10, 40)]],
  ['Emergency Fund', 'emergency', 12, 6],
  [
    'Retirement',
    'retirement',
    240,
    12,
    [
      {
        key: 'age',
        label: 'How old is the customer today?',
        min: 18,
        max: 70,
        suffix: 'yr',
        default: 35,
        sourceDob: 'customer.Dob',
      },
      {
        key: 'retireAt',
        label: 'At what age will they retire?',
        min: 45,
        max: 75,
        suffix: 'yr',
        default: 60,
        computes,
        formula: '(retireAt - age) * 12',
      },
    ],
  ],
  [
    'Child Education',
    'education',
    144,
    12,
    [
      { key: 'childAge', label: 'How old is the child?', max: 16, suffix: 'yr', default: 6 },
      {
        ...choice('collegeAt', 'At what age does the course begin?', [17, 18, 21], 'years'),
        computes,
        formula: '(collegeAt - childAge) * 12',
      },
    ],
  ],
  ['Buy a Home', 'home', 84, 11, [years('In how many years is the down payment due?', 7, 20)]],
  ['Wedding', 'wedding', 60, 10, [years('In how many years is the wedding?', 5, 25)]],
  [
    'Vacation',
    'vacation',
    9,
    7,
    [
      {
        ...choice('months', 'When does the trip begin?', [6, 9, 12, 24], 'months'),
        computes,
        sameAs: 'months',
      },
    ],
  ],
  ['Buy a Car', 'car', 36, 9],
];

/** The partner's customer with two goals, who holds funds of the baskets. */
export function planningCustomer(db: Db) {
  // Contact and investor are joined by Pan, and the first contact whose investor has an MfCanId
  // wins. The order of the partner's contacts therefore decides who it is.
  for (const contact of db.where('Contact', { OwnerId: userOf(db, 'partner').Id })) {
    const investor = db.find('MfUser', { Pan: contact.Pan });
    if (investor?.MfCanId) return { contact, investor };
  }
  throw new Error('None of the contacts invests');
}

export default function goals(seeds: Seeds) {
  const { db } = seeds;
  for (const [at, [Name, picture, DefaultHorizonMonths, DefaultReturnPct, items]] of reasons.entries()) {
    // Only reasons with questions get a hero picture; Emergency Fund and Buy a Car are left with
    // an empty HeroIcon.
    const pictures = { Icon: `${picture}.png`, HeroIcon: items ? `${picture}-hero.png` : '' };
    const Questions = items ? { items } : null;
    db.insert('MfGoalReason', {
      Name,
      ...pictures,
      Questions,
      DefaultHorizonMonths,
      DefaultReturnPct,
      SortOrder: at + 1,
      Active: true,
    });
  }
  // An inactive reason with neither questions nor a default return. The rows above take SortOrder
  // 1 to 8, so 9 puts it last.
  db.insert('MfGoalReason', {
    Name: 'Festival Savings',
    DefaultHorizonMonths: 6,
    SortOrder: 9,
    Active: false,
  });

  const partner = userOf(db, 'partner');
  const { contact, investor } = planningCustomer(db);
  // The planning customer is left out, so that the saved goals below fall on other people.
  const others = db.where('Contact', { OwnerId: partner.Id }).filter(({ Id }) => Id !== contact.Id);

  // Opens a folio and posts a single entry of the whole amount on the same day, 14 to 20 months
  // back. The scheme is found by its exact PrefName and has to exist.
  const hold = (PrefName: string, amount: number) => {
    const [scheme, day] = [db.find('MfuScheme', { PrefName })!, addMonths(today(), -seeds.number(14, 20))];
    const folio = openFolio(db, investor, scheme, `5${seeds.digits(8)}`, day);
    post(db, folio, { kind: 'P', day, amount });
    return folio;
  };
  // The one folio that is kept, because the retirement mapping below compares its scheme with
  // those of the chosen basket.
  const bluechip = hold('Himagiri Bluechip Fund', 120_000);
  hold('Himagiri Liquid Fund', 60_000);
  hold('Banyan Corporate Bond Fund', 45_000);
  db.update('MfFolio', hold('Tamarai Liquid Fund', 25_000).Id, { $unmatched: true });

  function addGoal(
    customer: Rec<'Contact'>,
    [Reason, HorizonMonths, Amount, TargetAmount, ChosenBasketName, Status]: Saved,
  ) {
    // Amounts below 100,000 count as monthly: 15,000 gives Sip, while the 500,000 of Wealth
    // Creation gives Lumpsum.
    const plan = {
      Reason,
      HorizonMonths,
      Amount,
      ExpectedReturnPct: 12,
      Mode: Amount < 100_000 ? 'Sip' : 'Lumpsum',
    };
    const { Baskets, ReturnColumn, Warning } = adviceFor(db, plan);
    // Cuts each scheme down to the four fields that name it, so that a stored plan doesn't carry
    // the whole scheme record.
    const Items = Baskets.map((basket) => ({
      ...basket,
      Allocations: basket.Allocations.map(({ MfuScheme: { Id, PrefName, SufName, PlanName }, ...fund }) => ({
        ...fund,
        MfuScheme: { Id, PrefName, SufName, PlanName },
      })),
    }));
    // The number of stored plans is read before this one is added. Starting from none, the plans
    // are dated 20, 65, 110 days ago and so on, each older than the one before.
    const { Id } = db.insert('MfGoalPlan', {
      ...plan,
      CreatedBy: partner.Id,
      ContactId: customer.Id,
      CustomerUserId: db.find('MfUser', { Pan: customer.Pan })?.UserId,
      CustomerName: customer.FullName,
      CustomerMobile: customer.Mobile,
      CustomerPan: customer.Pan,
      CustomerDob: customer.DoB?.slice(0, 10),
      Title: Reason,
      TargetAmount,
      ChosenBasketName,
      Status,
      ReturnColumn,
      Warning,
      Baskets: { Items },
      CreatedAt: seeds.daysAgo(20 + 45 * db.all('MfGoalPlan').length),
    });
    // If no basket bears the chosen name, the list of funds is empty and nothing would be mapped.
    return { Id, funds: Items.find(({ Name }) => Name === ChosenBasketName)?.Allocations ?? [] };
  }

  const retirement = addGoal(contact, ['Retirement', 240, 15_000, 13_800_000, 'Growth', 'Active']);
  addGoal(contact, ['Buy a Home', 84, 20_000, 2_570_000, 'Balanced', 'Active']);
  // Takes every twelfth contact, 0, 12, 24 and 36, so the partner needs at least 37 contacts
  // besides the planning customer.
  for (const [at, goal] of savedGoals.entries()) addGoal(others[at * 12]!, goal);
  for (const { MfuScheme, WeightPct, Amount } of retirement.funds) {
    // Only the scheme of the bluechip folio counts as mapped. Every other fund of the basket gets
    // blank folio fields, a value of 0 and the status unfulfilled.
    const folio = MfuScheme.Id === bluechip.MfuSchemeId ? bluechip : undefined;
    db.insert('MfGoalFolioMap', {
      GoalId: retirement.Id,
      MfuSchemeId: MfuScheme.Id,
      SchemeName: `${MfuScheme.PrefName} ${MfuScheme.SufName}`,
      WeightPct,
      PlanAmount: Amount,
      FolioNo: folio?.FolioNo ?? '',
      MfSchemeId: folio?.MfSchemeId ?? '',
      Rta: folio?.Rta ?? '',
      CurValue: (folio && lineOf(db, folio, today(), 'live')?.CurValue) ?? 0,
      MatchType: folio ? 'auto' : 'manual',
      Status: folio ? 'mapped' : 'unfulfilled',
    });
  }

  db.insert('MfDnaResult', {
    ContactId: contact.Id,
    ProfileName: 'Lumora Grow',
    BasketName: 'Growth',
    Score: 42,
    QuestionCount: 12,
  });
  db.insert('MfDnaResult', {
    ContactId: others[0]!.Id,
    ProfileName: 'Lumora Builder',
    BasketName: 'Balanced',
    Score: 14,
    QuestionCount: 6,
  });

  // Contacts of whom nothing but a name and a number was ever asked.
  const bare = others.slice(40).filter(({ Id }) => !db.find('Lead', { ContactId: Id }));
  // Starting at 40 keeps clear of the contacts given goals above, the last of which is 36. Of the
  // four taken, the first and third get the year 1 date and the others null, so both forms of a
  // missing birth date occur.
  for (const [at, { Id }] of bare.slice(-4).entries())
    db.update('Contact', Id, { DoB: at % 2 ? null : '0001-01-01T00:00:00Z' });
}

type Saved = [Reason: string, months: number, Amount: number, Target: number, basket: string, Status: string];

/**
 * Declared below the function that reads it, which works because goals runs only after the whole
 * module has been loaded.
 */
const savedGoals: Saved[] = [
  ['Child Education', 144, 10_000, 3_080_000, 'Growth', 'Active'],
  ['Wealth Creation', 120, 500_000, 1_550_000, 'Wealth Creation', 'Active'],
  ['Vacation', 9, 25_000, 235_000, 'Conservative', 'Achieved'],
  ['Buy a Car', 36, 18_000, 775_000, 'Balanced', 'Cancelled'],
];
