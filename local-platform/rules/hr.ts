import { addMonths, daysFrom, fiscalYearOf, isDay, lastOfMonth, timeOf, today } from '../engine/clock';
import type { Draft, Rec } from '../engine/records';
import { invalid, refuse } from '../engine/refusal';
import type { Api, Arguments, Call, Upload } from '../engine/rules';
import { asInput, asList, asText, type Input } from '../engine/values';
import { sendAlert } from './chat.alerts';
import {
  allowances,
  dateOf,
  dayIn,
  inOrder,
  isLive,
  kindOfDay,
  minutesBetween,
  overrideWaits,
  requestsOfYear,
} from './hr.days';

type Employee = Rec<'Employee'>;
type OfEmployee = { EmployeeId?: string | null };

const leaveTypes = new Set([...Object.keys(allowances), 'LOP', 'Permission', 'WFH']);
const clockTime = /^([01]\d|2[0-3]):[0-5]\d$/;
const shortestStay = 5;

// A detail with a colon would be shown together with its code.
const validDay = (day: unknown) => (isDay(day) ? day : invalid('Please enter a valid date as YYYY-MM-DD'));

function daysOfMonth({ Month, Year }: Arguments) {
  const first = validDay(`${asText(Year)}-${asText(Month).padStart(2, '0')}-01`);
  return daysFrom(first, lastOfMonth(first));
}

/** "2025-03-04T09:30" of the given day as a moment. */
function momentOn(day: string, given: unknown) {
  const [date, time = ''] = asText(given).split('T');
  const moment = date === day && clockTime.test(time) ? timeOf(given) : undefined;
  return moment === undefined ? invalid('Please enter a valid time') : new Date(moment).toISOString();
}

/** Attendance, leave, corrections and salary slips. */
export default function hr(api: Api) {
  const { db, files, list, mutation, query, record } = api;
  const employeeOf = ({ EmployeeId }: OfEmployee) => db.get('Employee', EmployeeId);
  const isOwn = ({ EmployeeId }: OfEmployee, { me }: Call) =>
    Boolean(EmployeeId) && EmployeeId === me.EmployeeId;
  const isBelow = (row: OfEmployee, call: Call) => !isOwn(row, call) && call.isMine(employeeOf(row)?.UserId);
  const mayRead = (row: OfEmployee, call: Call) => isOwn(row, call) || isBelow(row, call);

  const self = ({ me }: Call) => employeeOf(me) ?? refuse('ERR_PERMISSION');
  function member(id: unknown, call: Call) {
    const row = { EmployeeId: asText(id) };
    return (isBelow(row, call) && employeeOf(row)) || refuse('ERR_PERMISSION');
  }
  const teamOf = (call: Call) => db.all('Employee').filter(({ Id }) => isBelow({ EmployeeId: Id }, call));

  const attendancesOf = (EmployeeId?: string | null) => inOrder(db.where('Attendance', { EmployeeId }));
  const requestsOf = (EmployeeId?: string | null) => inOrder(db.where('LeaveRequest', { EmployeeId }));
  const attendanceOn = (EmployeeId: OfEmployee['EmployeeId'], day: string) =>
    db.find('Attendance', { EmployeeId, Date: dateOf(day) });

  const names = {
    EmployeeName: (row: OfEmployee) => employeeOf(row)?.FullName,
    EmployeeCode: (row: OfEmployee) => employeeOf(row)?.EmployeeCode,
  };
  record('Attendance', { see: mayRead });
  record('LeaveRequest', { see: mayRead, fields: names });
  record('AttendanceOverrideRequest', {
    see: isBelow,
    fields: { ...names, ManagerName: ({ RequestedById }) => db.get('User', RequestedById)?.FullName },
  });
  record('SalarySlip', { see: isOwn });

  // One's own days

  list('MyAttendances', 'Attendance', { rows: ({ me }) => attendancesOf(me.EmployeeId ?? '') });
  list('MyLeaveRequests', 'LeaveRequest', { rows: ({ me }) => requestsOf(me.EmployeeId ?? '').toReversed() });
  list('MySalarySlips', 'SalarySlip', { where: isOwn });

  query('MyWorkDayCalendar', (args, call) => {
    const employee = self(call);
    const Entries = daysOfMonth(args).map((day) => ({
      Date: dateOf(day),
      HasAttendance: Boolean(attendanceOn(employee.Id, day)),
      ...kindOfDay(db, employee, day),
    }));
    return { Count: Entries.length, Entries };
  });

  query('MyLeaveBalances', (_args, call) =>
    [...Object.keys(allowances), 'LOP'].map((LeaveType) => {
      const requests = requestsOfYear(db, self(call).Id, LeaveType, today());
      const Used = requests.filter(({ Status }) => Status === 'Approved').length;
      const allowed = allowances[LeaveType];
      const PeriodStart = dateOf(`${fiscalYearOf(today())}-04-01`);
      return {
        LeaveType,
        Accrued: allowed ?? 0,
        Used,
        Available: allowed ? allowed - Used : null,
        PeriodStart,
      };
    }),
  );

  /** Keeps the selfie of a punch out of the public store, and answers where it was made. */
  function keepProof(name: string, { Latitude, Longitude }: Input, file: unknown) {
    const within = (degrees: unknown, most: number) =>
      typeof degrees === 'number' && Math.abs(degrees) <= most;
    if (!within(Latitude, 90) || !within(Longitude, 180)) invalid('Your location is needed');
    const selfie = file as Upload | undefined;
    if (!selfie?.type?.startsWith('image/')) return refuse('ERR_INVALID_FILE', 'A selfie is needed');
    files.keep(`attendance/${name}`, selfie);
    return { Latitude, Longitude };
  }

  mutation('MarkAttendance', ({ Input: given, File }, call) => {
    const input = asInput(given);
    const { Id: EmployeeId } = self(call);
    const day = today();
    if (input.Date !== day) invalid('Attendance can be marked for today only');
    if (attendanceOn(EmployeeId, day)) invalid('Your attendance is already marked for today');
    return db.insert('Attendance', {
      EmployeeId,
      Date: dateOf(day),
      CheckInTime: new Date().toISOString(),
      WorkHoursMinutes: 0,
      Notes: asText(input.Notes),
      $inAt: keepProof(`${EmployeeId}/${day}/in`, input, File),
    });
  });

  mutation('PunchOut', ({ Input: given, File }, call) => {
    const input = asInput(given);
    const row = db.get('Attendance', asText(input.AttendanceId));
    if (!row?.CheckInTime || !isOwn(row, call)) return refuse('ERR_PERMISSION');
    if (row.CheckOutTime) invalid('You have punched out already');
    if (dayIn(row) !== today()) invalid('This day is over. Please ask your manager for an override');
    const CheckOutTime = new Date().toISOString();
    const WorkHoursMinutes = minutesBetween(row.CheckInTime, CheckOutTime);
    if (WorkHoursMinutes < shortestStay) invalid('You can punch out 5 minutes after punching in');
    return db.update('Attendance', row.Id, {
      CheckOutTime,
      WorkHoursMinutes,
      Notes: [row.Notes, asText(input.Notes)].filter(Boolean).join('\n'),
      $outAt: keepProof(`${row.EmployeeId}/${dayIn(row)}/out`, input, File),
    });
  });

  // Leave

  function leaveFor(employee: Employee, input: Input) {
    const { Id: EmployeeId, AllowWfh } = employee;
    const Type = asText(input.Type);
    const day = validDay(input.Date);
    if (!leaveTypes.has(Type)) invalid('Please choose a leave type');
    if (Type === 'WFH' && !AllowWfh) invalid('Work from home is not allowed for this employee');
    const hours = { FromTime: asText(input.FromTime), ToTime: asText(input.ToTime) };
    if (Type === 'Permission') {
      if (!clockTime.test(hours.FromTime) || !clockTime.test(hours.ToTime))
        invalid('Please enter a valid time');
      if (hours.ToTime <= hours.FromTime) invalid('The permission must end after it starts');
    }
    // The books of a fiscal year are closed a month after its end.
    if (fiscalYearOf(day) < fiscalYearOf(addMonths(today(), -1))) invalid('This day lies too far back');
    if (!kindOfDay(db, employee, day).IsWorkingDay) invalid('This day is free anyway');
    if (db.where('LeaveRequest', { EmployeeId, Date: dateOf(day) }).some(isLive))
      invalid('There is a request for this day already');
    // Waiting requests count too, or their approval could overdraw the balance.
    if (requestsOfYear(db, EmployeeId, Type, day).filter(isLive).length >= (allowances[Type] ?? Infinity))
      invalid(`No days of this leave are left (${Type})`);
    return {
      EmployeeId,
      Type,
      Date: dateOf(day),
      Reason: asText(input.Reason),
      ...(Type === 'Permission' && hours),
    };
  }

  /** Not every manager has an employee's file, and with it the menu's way to the requests: the alert leads there. */
  function askManager({ me }: Call, Title: string, Message: string) {
    const alert = { Title, Message, Type: 's', TypeId: '/HRMS/MyDashboard' };
    if (me.ReferrerId) sendAlert(api, me.ReferrerId, alert);
  }

  mutation('ApplyLeave', ({ Input: given }, call) => {
    const leave = leaveFor(self(call), asInput(given));
    askManager(call, 'Leave to approve', `${call.me.FullName} asks for ${leave.Type} on ${dayIn(leave)}`);
    return db.insert('LeaveRequest', { ...leave, Status: 'Pending' });
  });
  mutation('ApplyLeaveForEmployee', ({ Input: given }, call) => {
    const leave = leaveFor(member(asInput(given).EmployeeId, call), asInput(given));
    return db.insert('LeaveRequest', { ...leave, Status: 'Approved', ApprovedById: call.me.Id });
  });

  function stillPending<Row extends { Status?: string | null }>(
    row: Row | undefined,
    may: (row: Row) => boolean,
    waits = 'Pending',
  ) {
    if (!row || !may(row)) return refuse('ERR_PERMISSION');
    return row.Status === waits ? row : invalid('This request has been decided already');
  }

  mutation('CancelLeaveRequest', ({ Id }, call) => {
    const request = stillPending(db.get('LeaveRequest', asText(Id)), (row) => isOwn(row, call));
    return db.update('LeaveRequest', request.Id, { Status: 'Cancelled' });
  });

  // The team

  list('TeamLeaveRequests', 'LeaveRequest', {
    rows: (call) => inOrder(db.all('LeaveRequest').filter((row) => isBelow(row, call))),
  });

  query('MyTeamDayAttendances', (args, call) => {
    const on = { Date: dateOf(validDay(args.Date)) };
    const team = teamOf(call);
    const Attendances = db.where('Attendance', on).filter((row) => isBelow(row, call));
    return {
      Count: Attendances.length,
      Attendances,
      LeaveRequests: db.where('LeaveRequest', on).filter((row) => isBelow(row, call)),
      Employees: team.map((employee) => ({ ...employee, EmployeeId: employee.Id })),
      Holidays: db
        .where('Holiday', on)
        .filter((day) => team.some(({ CompanyId }) => CompanyId === day.CompanyId)),
    };
  });

  query('MyTeamMonthAttendances', (args, call) => {
    const days = new Set(daysOfMonth(args));
    const inMonth = (row: { Date?: string | null }) => days.has(dayIn(row));
    const team = teamOf(call);
    return {
      Count: team.length,
      Attendances: team.map(({ Id }) => ({
        EmployeeId: Id,
        Count: attendancesOf(Id).filter(inMonth).length,
      })),
      LeaveRequests: team.flatMap(({ Id }) => {
        const tallies = new Map<string, Draft<'LeaveTally'>>();
        for (const { Type, Status } of requestsOf(Id).filter(inMonth)) {
          const key = `${Type} ${Status}`;
          tallies.set(key, { EmployeeId: Id, Type, Status, Count: (tallies.get(key)?.Count ?? 0) + 1 });
        }
        return [...tallies.values()];
      }),
    };
  });

  query('TeamAttendances', ({ EmployeeId, Filters }, call) => {
    const { Id } = member(EmployeeId, call);
    const conditions = asList(asInput(Filters).Conditions).map(asText);
    const bound = (start: string) => conditions.find((text) => text.startsWith(start))?.slice(start.length);
    const [first = '', last = '9999'] = [bound('Date,>=,'), bound('Date,<=,')];
    const asked = (row: { Date?: string | null }) => dayIn(row) >= first && dayIn(row) <= last;
    const Attendances = attendancesOf(Id).filter(asked);
    return { Count: Attendances.length, Attendances, LeaveRequests: requestsOf(Id).filter(asked) };
  });

  // Overrides

  function overrideFrom(input: Input, call: Call) {
    const { Id: EmployeeId } = member(input.EmployeeId, call);
    const day = validDay(input.Date);
    if (day > today()) invalid('This day has not come yet');
    const from = momentOn(day, input.CheckInTime);
    const to = input.CheckOutTime ? momentOn(day, input.CheckOutTime) : null;
    if (to && to <= from) invalid('The check-out must be after the check-in');
    return {
      EmployeeId,
      Date: dateOf(day),
      RequestedCheckInTime: from,
      RequestedCheckOutTime: to,
      RequestedNotes: asText(input.Notes),
    };
  }

  function applyOverride(wish: Partial<Rec<'AttendanceOverrideRequest'>>, { me }: Call) {
    const { EmployeeId, RequestedCheckInTime: CheckInTime } = wish;
    const row = attendanceOn(EmployeeId, dayIn(wish));
    // It names the whole day, and takes away what it leaves out. Only a punch that came after it stays.
    const isPunchedSince = (timeOf(row?.CheckOutTime) ?? 0) > (timeOf(wish.RequestedAt) ?? Infinity);
    const since = isPunchedSince ? row : undefined;
    const CheckOutTime = wish.RequestedCheckOutTime ?? since?.CheckOutTime ?? null;
    const values = {
      CheckInTime,
      CheckOutTime,
      WorkHoursMinutes: minutesBetween(CheckInTime ?? '', CheckOutTime),
      Notes: wish.RequestedNotes || since?.Notes || '',
      OverrideDetails: `Approved by ${me.FullName}`,
    };
    return row
      ? db.update('Attendance', row.Id, values)
      : db.insert('Attendance', { EmployeeId, Date: wish.Date, ...values });
  }

  const decides = ({ RequestedById }: Rec<'AttendanceOverrideRequest'>, { me }: Call) =>
    db.get('User', RequestedById)?.ReferrerId === me.Id;

  list('MyOverrideRequests', 'AttendanceOverrideRequest', {
    where: (row, { me }) => row.RequestedById === me.Id,
  });
  list('PendingOverrideApprovals', 'AttendanceOverrideRequest', {
    where: (row, call) => row.Status === overrideWaits && decides(row, call),
  });

  mutation('OverrideAttendance', ({ Input: given }, call) =>
    call.reaches('Admin')
      ? applyOverride(overrideFrom(asInput(given), call), call)
      : refuse('ERR_PERMISSION'),
  );

  mutation('CreateAttendanceOverrideRequest', ({ Input: given }, call) => {
    const wish = overrideFrom(asInput(given), call);
    if (!call.me.ReferrerId) invalid('You have no manager who could approve this');
    if (
      db.find('AttendanceOverrideRequest', {
        EmployeeId: wish.EmployeeId,
        Date: wish.Date,
        Status: overrideWaits,
      })
    )
      invalid('An override for this day is waiting for approval already');
    const RequestedAt = new Date().toISOString();
    askManager(call, 'Attendance to approve', `${call.me.FullName} asks for an override on ${dayIn(wish)}`);
    return db.insert('AttendanceOverrideRequest', {
      ...wish,
      Status: overrideWaits,
      RequestedById: call.me.Id,
      RequestedAt,
    });
  });

  for (const [verb, Status] of Object.entries({ Approve: 'Approved', Reject: 'Rejected' })) {
    const decision = (Notes: unknown, { me }: Call) => ({
      Status,
      ApprovedById: me.Id,
      ApproverNotes: asText(Notes),
    });
    /** Whoever has asked hears of it, with the manager's reason. */
    const tell = (
      userId: string | null | undefined,
      word: string,
      what: string,
      notes: unknown,
      { me }: Call,
    ) => {
      const Message = [`${what}, by ${me.FullName}`, asText(notes)].filter(Boolean).join(': ');
      const alert = {
        Title: `${word} ${Status.toLowerCase()}`,
        Message,
        Type: 's',
        TypeId: '/HRMS/MyDashboard',
      };
      if (userId) sendAlert(api, userId, alert);
    };

    mutation(`${verb}LeaveRequest`, ({ Id, Notes }, call) => {
      const request = stillPending(db.get('LeaveRequest', asText(Id)), (row) => isBelow(row, call));
      tell(employeeOf(request)?.UserId, 'Leave', `${request.Type} on ${dayIn(request)}`, Notes, call);
      return db.update('LeaveRequest', request.Id, decision(Notes, call));
    });
    mutation(`${verb}AttendanceOverrideRequest`, ({ Id, Notes }, call) => {
      const asked = db.get('AttendanceOverrideRequest', asText(Id));
      const request = stillPending(asked, (row) => decides(row, call), overrideWaits);
      if (Status === 'Approved') applyOverride(request, call);
      const whose = db.get('User', employeeOf(request)?.UserId)?.FullName;
      tell(request.RequestedById, 'Override', `${whose}, ${dayIn(request)}`, Notes, call);
      const ReviewedAt = new Date().toISOString();
      return db.update('AttendanceOverrideRequest', request.Id, { ...decision(Notes, call), ReviewedAt });
    });
  }
}
