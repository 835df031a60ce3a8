import { execFileSync } from 'node:child_process';

/** What a phone makes of days and hours, whatever it keeps for the time. */
const script = `
  require('./src/utils/india.ts').keepIndianTime();
  const dayjs = require('dayjs');
  const moment = new Date('2025-05-31T20:30:00.000Z');
  const later = new Date(moment);
  later.setHours(9, 15);
  console.log(JSON.stringify({
    shown: dayjs(moment).format('DD MMM YYYY, HH:mm'),
    sent: moment,
    day: [moment.getFullYear(), moment.getMonth(), moment.getDate(), moment.getDay()],
    built: new Date(2025, 5, 1, 10),
    written: [...['2025-06-01T10:00', '2025-06-01 10:00'].map((text) => new Date(text)), new Date('2025-06-01'), new Date(0)],
    changed: later,
    startOfDay: dayjs(moment).startOf('day'),
    // Clocks change in New York between the two.
    days: dayjs('2025-03-10').diff('2025-03-08', 'hour'),
    isDate: [moment instanceof Date, moment.constructor === Date, Date() === String(new Date())],
    isNone: new Date('soon').getHours(),
  }));
`;

test.each(['Asia/Kolkata', 'Asia/Dubai', 'Asia/Singapore', 'America/New_York'])(
  'a phone that keeps the time of %s counts in days and hours of India',
  (TZ) => {
    const printed = execFileSync(process.execPath, ['--import', 'tsx', '--eval', script], {
      env: { ...process.env, TZ },
      encoding: 'utf8',
    });
    expect(JSON.parse(printed)).toEqual({
      shown: '01 Jun 2025, 02:00',
      sent: '2025-05-31T20:30:00.000Z',
      day: [2025, 5, 1, 0],
      built: '2025-06-01T04:30:00.000Z',
      written: [
        '2025-06-01T04:30:00.000Z',
        '2025-06-01T04:30:00.000Z',
        '2025-06-01T00:00:00.000Z',
        '1970-01-01T00:00:00.000Z',
      ],
      changed: '2025-06-01T03:45:00.000Z',
      startOfDay: '2025-05-31T18:30:00.000Z',
      days: 48,
      isDate: [true, true, true],
      isNone: null,
    });
  },
);
