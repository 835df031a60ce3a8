/*
 * Builds up the staff and their working life: new hires, employee files, holidays, leave requests,
 * attendance, salary slips and one request to correct a day. The steps depend on each other: files
 * assign the company and weekend days from which the calendars are worked out, the calendars
 * supply the days for requests and punches, and the slips count the approved requests. Users with
 * a $key, who can sign in, are treated apart: they alone get slips, and today is left open for
 * them.
 */
import {
  addDays,
  addMonths,
  daysFrom,
  firstOfMonth,
  fiscalYearOf,
  lastOfMonth,
  momentOf,
  today,
  weekdayOf,
} from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import type { Db } from '../engine/store';
import {
  allowances,
  dateOf,
  dayIn,
  isLive,
  kindOfDay,
  minutesBetween,
  overrideWaits,
  requestsOfYear,
} from '../rules/hr.days';
import { addUser, userOf } from './users';

/** The staff added here have no leads, courses or earnings. */
export const after = ['people', 'organisation', 'team', 'training', 'earnings', 'meetings', 'calls'];

type Employee = Rec<'Employee'>;

/** By role: designation, department and gross pay for a month. */
const posts: Record<string, [string, string, number]> = {
  SM: ['Sales Manager', 'Sales', 142_000],
  TL: ['Team Leader', 'Sales', 68_000],
  SE: ['Sales Executive', 'Field Sales', 34_000],
  TC: ['Telecaller', 'Telesales', 20_500],
  Accountant: ['Accountant', 'Finance', 56_000],
  EnhHR: ['HR Manager', 'People', 84_000],
};
/**
 * A missing or unlisted role falls back to an associate in Operations, so every employee gets a
 * designation and a salary.
 */
const postOf = (role?: string | null) => posts[role ?? ''] ?? (['Associate', 'Operations', 26_000] as const);

/** Month and day, name, and which of the two companies alone keeps it. */
const holidays: [string, string, number?][] = [
  ['01-01', 'New Year'],
  ['01-15', 'Pongal', 0],
  ['01-26', 'Republic Day'],
  ['03-20', 'Ugadi', 1],
  ['04-14', 'Tamil New Year', 0],
  ['05-01', 'May Day'],
  ['06-17', 'Founders Day'],
  ['08-15', 'Independence Day'],
  ['09-14', 'Ganesh Chaturthi'],
  ['10-02', 'Gandhi Jayanti'],
  ['10-20', 'Ayudha Puja', 0],
  ['11-01', 'Rajyotsava', 1],
  ['11-09', 'Deepavali'],
  ['12-25', 'Christmas'],
];

const reasons: Record<string, string[]> = {
  CL: ['Family function at home', 'Work at the passport office', "My daughter's school day"],
  PL: ['Travelling to my native place', "My cousin's wedding"],
  SL: ['Fever and cold', 'Dental treatment'],
  LOP: ['Urgent personal work'],
  Permission: ['Bank work', "Doctor's appointment"],
  WFH: ['Heavy rain in our area', 'Repairs at home'],
};

/**
 * Walks down the ReferrerId links, direct reports first. Users without an EmployeeId are left out
 * of the result, but the people below them are still visited. The links must not form a circle, or
 * this would never end.
 */
function staffBelow(db: Db, { Id }: Rec<'User'>): Rec<'User'>[] {
  const reports = db.where('User', { ReferrerId: Id });
  return [...reports.filter((user) => user.EmployeeId), ...reports.flatMap((user) => staffBelow(db, user))];
}

/** Fills the team leader's team to 11 and the sales manager's to 45, over three levels. */
function hire(seeds: Seeds) {
  const { db } = seeds;
  const [sm, tl] = [userOf(db, 'sm'), userOf(db, 'tl')];
  // Counts the staff already there and hires only the rest: a team of 4 with a size of 11 gets 7
  // more. The new telecallers go to the bosses in turn.
  function fill(top: Rec<'User'>, size: number, bosses: readonly Rec<'User'>[]) {
    for (let at = staffBelow(db, top).length; at < size; at += 1) {
      let person = seeds.person();
      // Draws again until the full name is unused, so no hire shares a name with an existing user.
      while (db.find('User', { FullName: person.FullName })) person = seeds.person();
      addUser(seeds, { role: 'TC', under: bosses[at % bosses.length]?.Id }, person);
    }
  }
  fill(tl, 11, [tl, ...db.where('User', { ReferrerId: tl.Id, Role: 'SE' })]);
  // The team leader's own team was filled to its size just above, so the remaining hires go to the
  // other leaders.
  const leaders = db.where('User', { ReferrerId: sm.Id, Role: 'TL' }).filter(({ Id }) => Id !== tl.Id);
  // Each of these leaders first gets a new sales executive. They are created before fill counts
  // the team, so they are part of the 45.
  fill(sm, 45, [...leaders, ...leaders.map(({ Id }) => addUser(seeds, { role: 'SE', under: Id }))]);
}

function addFiles(seeds: Seeds) {
  const { db } = seeds;
  const companies = db.all('Company').slice(0, 2);
  const thisYear = Number(today().slice(0, 4));
  for (const [index, { Id: CompanyId }] of companies.entries()) {
    // A holiday without a company number takes the current index and so applies to both. Pongal,
    // with 0, is skipped for the second company.
    for (const [date, Name, only = index] of holidays) {
      // Three years, because the calendar reaches back two months and ahead two weeks and may
      // cross a new year at either end.
      const days = [thisYear - 1, thisYear, thisYear + 1].map((year) => `${year}-${date}`);
      // Those who sign in belong to the first company, and must be able to punch in today.
      for (const day of days.filter((one) => only === index && (index > 0 || one !== today()))) {
        db.insert('Holiday', { CompanyId, Name, Date: dateOf(day) });
      }
    }
  }

  // Decides which weekend day the first company works, so that today is a working day there even
  // on a Sunday.
  const isSunday = weekdayOf(today()) === 0;
  for (const [at, { Id, UserId }] of db.all('Employee').entries()) {
    const user = db.get('User', UserId);
    const [Name, department] = postOf(user?.Role);
    // Looks for the department before adding it, so posts that share one, such as Accountant and
    // any later accountant, point to a single record.
    const DepartmentId = (
      db.find('Department', { Name: department }) ?? db.insert('Department', { Name: department })
    ).Id;
    const designation = db.find('Designation', { Name }) ?? db.insert('Designation', { Name, DepartmentId });
    const signsIn = Boolean(user?.$key);
    // Everyone who signs in goes to the first company; of the others, every third place in the
    // list goes to the second.
    const company = companies[!signsIn && at % 3 === 0 ? 1 : 0];
    // Only telecallers who don't sign in can have left, at places 10, 21, 32 and so on.
    const hasLeft = !signsIn && user?.Role === 'TC' && at % 11 === 10;
    // The code number comes from the place in the list, from 1001 upwards, so no two employees
    // share it. Every fifth has no work email and every fourth no work phone, which gives records
    // with gaps. AllowWfh is touched only for those who sign in, and is false for the team leader.
    db.update('Employee', Id, {
      EmployeeCode: `${company?.Prefix}${1001 + at}`,
      FullName: user?.FullName,
      DateOfJoining: dateOf(seeds.dayAgo(seeds.number(400, 2400))),
      WorkEmail: at % 5 === 4 ? null : `${user?.UserName}@${company?.Prefix?.toLowerCase()}.example`,
      WorkPhone: at % 4 === 3 ? null : `0444${seeds.digits(7)}`,
      Status: hasLeft ? 'Inactive' : 'Active',
      CompanyId: company?.Id,
      DesignationId: designation.Id,
      // The first company works six days, and today is one of them.
      WorkSaturdays: company === companies[0] && !isSunday,
      WorkSundays: company === companies[0] && isSunday,
      ...(signsIn && { AllowWfh: user?.$key !== 'tl' }),
    });
  }
}

/** Working days from two months back to two weeks ahead, worked out once for each company. */
function calendars(db: Db) {
  // On 20 May this runs from 1 March to 3 June.
  const days = daysFrom(firstOfMonth(addMonths(today(), -2)), addDays(today(), 14));
  // The first employee of a company settles the days for all its staff. That is right only while
  // weekend days are set by company, as addFiles does, and it must have run before.
  const known = new Map<Employee['CompanyId'], string[]>();
  return (employee: Employee) => {
    const working =
      known.get(employee.CompanyId) ?? days.filter((day) => kindOfDay(db, employee, day).IsWorkingDay);
    known.set(employee.CompanyId, working);
    return working;
  };
}

function addDaysOf(seeds: Seeds, employee: Employee, place: number, calendar: readonly string[]) {
  const { db } = seeds;
  const { Id: EmployeeId, AllowWfh } = employee;
  const user = db.get('User', employee.UserId);
  const signsIn = Boolean(user?.$key);
  const now = today();

  // Files a request and tells whether it keeps the employee away all day. That holds for approved
  // leave only; work from home and permission still call for a punch.
  function ask(day: string, type: string, Status: string) {
    // Stops three short of the year's allowance, to leave some balance: with 12 days, the tenth
    // request would turn into a permission. Types without an allowance count as 99.
    const isSpent =
      requestsOfYear(db, EmployeeId, type, day).filter(isLive).length >= (allowances[type] ?? 99) - 3;
    // The changed type is used from here on, so a request turned into a permission no longer
    // counts as a day away.
    const Type = isSpent || (type === 'WFH' && !AllowWfh) ? 'Permission' : type;
    const isDecided = Status === 'Approved' || Status === 'Rejected';
    // Asked for two days before the day itself, or two days before today if the day is still to
    // come, so no request is dated in the future.
    db.insert('LeaveRequest', {
      EmployeeId,
      Type,
      Status,
      Date: dateOf(day),
      Reason: seeds.pick(reasons[Type] ?? ['']),
      ...(Type === 'Permission' && { FromTime: '15:00', ToTime: '17:00' }),
      ApprovedById: isDecided ? user?.ReferrerId : null,
      ApproverNotes: Status === 'Rejected' ? 'We are short of people on that day' : '',
      CreatedAt: momentOf(addDays(day < now ? day : now, -2), 11),
    });
    return Status === 'Approved' && Type !== 'WFH' && Type !== 'Permission';
  }

  function punch(day: string) {
    const arrival = momentOf(day, 8.75 + seeds.chance());
    // An arrival drawn for later than the present moment is replaced, as nobody can have come in
    // already at an hour still ahead.
    const CheckInTime = day === now && arrival > seeds.daysAgo(0) ? momentOf(day) : arrival;
    // Nobody has left yet today, and about 4 in 100 past days lack a check-out. addOverride needs
    // such a day.
    const CheckOutTime = day < now && seeds.often(0.96) ? momentOf(day, 17.75 + seeds.chance()) : null;
    db.insert('Attendance', {
      EmployeeId,
      Date: dateOf(day),
      CheckInTime,
      CheckOutTime,
      WorkHoursMinutes: minutesBetween(CheckInTime, CheckOutTime),
      Notes: seeds.often(0.08) ? 'Met a customer on the way' : '',
      CreatedAt: CheckInTime,
    });
  }

  // Today is dealt with separately below. Those who left have no records for the last 40 days.
  const last = addDays(now, employee.Status === 'Active' ? -1 : -40);
  for (const [at, day] of calendar.filter((one) => one <= last).entries()) {
    // One day's pay is lost, and one day has a request that was taken back beside the one that holds.
    let away = at === 3 && ask(day, 'LOP', 'Approved');
    // The cancelled request comes first and its result is dropped; only the approved one decides
    // whether the employee was away.
    if (at === 6) {
      ask(day, 'PL', 'Cancelled');
      away = ask(day, 'CL', 'Approved');
    } else if (at > 6 && seeds.often(0.14)) {
      const Status = seeds.pick(['Approved', 'Approved', 'Approved', 'Rejected', 'Cancelled']);
      away = ask(day, seeds.pick(['CL', 'PL', 'SL', 'Permission', 'WFH']), Status);
    }
    // About 4 in 100 working days end up with neither leave nor attendance.
    if (!away && seeds.often(0.96)) punch(day);
  }
  if (employee.Status !== 'Active') return;

  if (!signsIn && calendar.includes(now)) {
    // Spreads today's states by place: 0 is on leave, 1 works from home, 2 has a permission, 3 is
    // missing without a request, and 4 to 7 simply come in. Places 1 and 2 punch in as well.
    const type = ['CL', 'WFH', 'Permission'][place % 8];
    const away = type ? ask(now, type, 'Approved') : place % 8 === 3;
    if (!away) punch(now);
  }
  if (!signsIn && place % 6 === 0) {
    // The calendar ends two weeks ahead, so its last six working days give requests that are still
    // waiting for a decision.
    ask(seeds.pick(calendar.slice(-6)), seeds.pick(['CL', 'PL', 'Permission']), 'Pending');
  }
}

/**
 * Rounds to two decimals, which removes the tiny errors of adding fractions: 0.1 and 0.2 give 0.3.
 */
const sum = (amounts: number[]) => Math.round(amounts.reduce((total, one) => total + one, 0) * 100) / 100;

/**
 * Has to run after addDaysOf for the same employee, because lost pay and leave balances are
 * counted from the requests filed there.
 */
function addSlips(seeds: Seeds, employee: Employee, user: Rec<'User'>) {
  const { db } = seeds;
  const [DesignationName, , gross] = postOf(user.Role);
  const kyc = db.find('Kyc', { UserId: user.Id });
  const head: Draft<'SalarySlip'> = {
    EmployeeId: employee.Id,
    CompanyId: employee.CompanyId,
    CompanyName: db.get('Company', employee.CompanyId)?.CompanyName,
    EmployeeName: employee.FullName,
    EmployeeCode: employee.EmployeeCode,
    DesignationName,
    WorkLocation: 'Chennai',
    Pan: kyc?.Pan,
    BankAccNo: kyc?.BankAccNo,
    Uan: `10${seeds.digits(10)}`,
  };
  // Goes from twelve months back to last month, oldest first. The current month has no slip.
  for (let back = 12; back > 0; back -= 1) {
    const first = firstOfMonth(addMonths(today(), -back));
    const last = lastOfMonth(first);
    // Days are compared as text, so an empty start lies before every date and counts from the
    // start of the year to the end of this month.
    const taken = (type: string, from = first) =>
      requestsOfYear(db, employee.Id, type, first).filter(
        (request) => request.Status === 'Approved' && dayIn(request) >= from && dayIn(request) <= last,
      ).length;
    // The balance as it stood at the end of the slip's month, not as it is today.
    const left = (type: string) => (allowances[type] ?? 0) - taken(type, '');
    const MonthDays = daysFrom(first, last).length;
    const Lop = taken('LOP');
    // Cuts a part of the gross pay by the lost days: half of 142,000 with one day lost out of 30
    // is 71,000 * 29 / 30 = 68,633.33.
    const share = (part: number) => sum([(gross * part * (MonthDays - Lop)) / MonthDays]);
    const earnings = {
      BasicSalary: share(0.5),
      Hra: share(0.2),
      Others: share(0.3),
      VariablePay: back % 3 ? 0 : seeds.amount(gross * 0.05, gross * 0.2, 50),
    };
    // Pf is 12% of the basic pay, up to 1800, a limit reached at a basic pay of 15,000. Esi
    // applies to a gross of 21,000 or less: 20,500 gives 153.75, rounded up to 154. Tds is taken
    // from the full gross, whatever days were lost, and only above 60,000. Lwf falls due in
    // December alone.
    const deductions = {
      Pf: Math.min(1800, Math.round(earnings.BasicSalary * 0.12)),
      Esi: gross <= 21_000 ? Math.ceil(share(0.0075)) : 0,
      ProfessionalTax: 208,
      Tds: gross > 60_000 ? Math.round(gross * 0.06) : 0,
      OtherDeduction: 0,
      Vpf: 0,
      Lwf: first.slice(5, 7) === '12' ? 20 : 0,
    };
    const [TotalEarnings, TotalDeductions] = [sum(Object.values(earnings)), sum(Object.values(deductions))];
    // Counts months from April: April gives 4 - 3 = 1, and March of the next calendar year gives
    // 12 + 3 - 3 = 12. This needs fiscalYearOf to return the year in which the fiscal year begins.
    const monthOfYear =
      (Number(first.slice(0, 4)) - fiscalYearOf(first)) * 12 + Number(first.slice(5, 7)) - 3;
    // Tds is the same each month, so the total for the year is a plain product. Last month's slip
    // is still a draft and the older ones are published.
    db.insert('SalarySlip', {
      ...head,
      ...earnings,
      ...deductions,
      SlipMonth: dateOf(first),
      MonthDays,
      PaidDays: MonthDays - Lop,
      Lop,
      TotalEarnings,
      TotalDeductions,
      NetPay: sum([TotalEarnings, -TotalDeductions]),
      TdsYtd: deductions.Tds * monthOfYear,
      ClUsed: taken('CL'),
      PlUsed: taken('PL'),
      SlUsed: taken('SL'),
      ClBalance: left('CL'),
      PlBalance: left('PL'),
      SlBalance: left('SL'),
      Status: back === 1 ? 'Draft' : 'Published',
      CycleStartDate: dateOf(first),
      CycleEndDate: dateOf(last),
    });
  }
}

/** The team leader asks the sales manager to close a day on which somebody forgot to punch out. */
function addOverride(seeds: Seeds) {
  const { db } = seeds;
  const tl = userOf(db, 'tl');
  // Takes the last open day found in the team, among those who don't sign in. Today doesn't count,
  // since nobody has punched out yet.
  const open = staffBelow(db, tl)
    .filter((user) => !user.$key)
    .flatMap(({ EmployeeId }) => db.where('Attendance', { EmployeeId }))
    .findLast((row) => !row.CheckOutTime && dayIn(row) < today());
  if (!open) return;
  // Keeps the recorded arrival and asks only for a departure at 18:30.
  db.insert('AttendanceOverrideRequest', {
    EmployeeId: open.EmployeeId,
    Date: open.Date,
    Status: overrideWaits,
    RequestedById: tl.Id,
    RequestedAt: seeds.daysAgo(0.2),
    RequestedCheckInTime: open.CheckInTime,
    RequestedCheckOutTime: momentOf(dayIn(open), 18.5),
    RequestedNotes: 'Forgot to punch out after a customer visit',
  });
}

export default function hr(seeds: Seeds) {
  hire(seeds);
  addFiles(seeds);
  const calendarOf = calendars(seeds.db);
  // The place in the list also drives today's state and the pending requests in addDaysOf, so
  // another order of employees changes who is away.
  for (const [place, employee] of seeds.db.all('Employee').entries()) {
    addDaysOf(seeds, employee, place, calendarOf(employee));
    const user = seeds.db.get('User', employee.UserId);
    if (user?.$key) addSlips(seeds, employee, user);
  }
  addOverride(seeds);
}
