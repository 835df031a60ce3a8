import { Loaded } from '@/components/ui/Loaded';

import { dashboardTone, monthPageTone } from '../days';
import { Legend, MonthGrid } from '../MonthGrid';
import { fmtTime } from '../time';
import { tones } from '../tones';
import type { MyMonth } from './useMyMonth';

const worked = { Present: tones.present, Absent: tones.absent, Leave: tones.leave };
const free = { Holiday: tones.holiday, Weekend: tones.weekend };

const versions = {
  dashboard: { toneOf: dashboardTone, legend: { ...worked, WFH: tones.home, ...free }, namesHolidays: false },
  monthPage: { toneOf: monthPageTone, legend: { ...worked, ...free }, namesHolidays: true },
};

type Props = { version: keyof typeof versions; month: string; today: string; mine: MyMonth };

export function OwnCalendar({ version, month, today, mine }: Props) {
  const { toneOf, legend, namesHolidays } = versions[version];
  const cellOf = (date: string) => {
    const day = mine.dayAt(date);
    const notes = [
      { text: fmtTime(day.attendance?.CheckInTime), color: tones.present.ink },
      { text: namesHolidays ? day.entry?.HolidayName?.split(' ')[0] : null, color: tones.holiday.ink },
    ];
    return { tone: toneOf(day, date, today), notes };
  };
  return (
    <Loaded block read={mine.days}>
      <MonthGrid month={month} today={today} cellOf={cellOf} />
      <Legend items={legend} />
    </Loaded>
  );
}
