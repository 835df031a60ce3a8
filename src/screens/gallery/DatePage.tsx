import dayjs from 'dayjs';
import { useState } from 'react';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { DayCalendar } from '@/components/forms/date/DayCalendar';
import { TimePickerComponent, type TimeValue } from '@/components/forms/fields/TimePickerComponent';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { DateRange } from '@/components/ui/DateRange';
import { HeaderButton } from '@/components/ui/HeaderButton';

import { Sample } from './Sample';

const write = (day: Date) => dayjs(day).format('DD MMM');

export function DatePage() {
  const { control } = usePlatformForm<{ Start: TimeValue; End: TimeValue }>({ mode: 'all' });
  const [day, setDay] = useState(() => dayjs().subtract(3, 'day').toDate());
  return (
    <>
      <Ranges />
      <Sample name="DayCalendar">
        <DayCalendar value={day} onSet={setDay} />
      </Sample>
      <Sample name="TimePickerComponent">
        <TimePickerComponent control={control} name="Start" label="Start Time" defaultValue="09:05" />
        <TimePickerComponent control={control} name="End" label="End Time" timeMode="12" required />
      </Sample>
      <Moment />
    </>
  );
}

function Moment() {
  const [moment, setMoment] = useState(() => new Date());
  const [mode, setMode] = useState<'date' | 'time'>();
  return (
    <Sample name="DatePanel: a calendar, then the 12-hour clock">
      <HeaderButton
        text={dayjs(moment).format('DD MMM, hh:mm A')}
        icon="calendar-alt"
        clickEvt={() => setMode('date')}
      />
      {mode && (
        <DatePanel
          key={mode}
          mode={mode}
          display="calendar"
          is24Hour={false}
          value={moment}
          onSet={(chosen) => {
            setMoment(chosen);
            setMode(mode === 'date' ? 'time' : undefined);
          }}
          onDismiss={() => setMode(undefined)}
        />
      )}
    </Sample>
  );
}

function Ranges() {
  const [range, setRange] = useState(() => ({
    startDate: dayjs().subtract(12, 'day').toDate(),
    endDate: dayjs().toDate(),
  }));
  const [open, setOpen] = useState<'past' | 'future'>();
  return (
    <Sample name="DateRange">
      <HeaderButton
        text={`${write(range.startDate)} - ${write(range.endDate)}`}
        icon="calendar-alt"
        clickEvt={() => setOpen('past')}
      />
      <HeaderButton text="Expiry date" icon="calendar-alt" clickEvt={() => setOpen('future')} />
      <DateRange
        open={open === 'past'}
        setOpen={() => setOpen(undefined)}
        defStartDate={range.startDate}
        defEndDate={range.endDate}
        onDateChange={(chosen) => {
          setRange(chosen);
          setOpen(undefined);
        }}
      />
      <DateRange
        open={open === 'future'}
        setOpen={() => setOpen(undefined)}
        minDate={dayjs().toDate()}
        maxDate={dayjs().add(1, 'year').toDate()}
        onDateChange={() => setOpen(undefined)}
      />
    </Sample>
  );
}
