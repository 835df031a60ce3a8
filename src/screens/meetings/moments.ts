import dayjs from 'dayjs';

export const DAY = 'DD MMM YYYY';
export const TIME = 'hh:mm a';

/** The day of one moment at the hour and minute of another. */
export const onDayAt = (day: Date, time: Date): Date =>
  dayjs(day).hour(time.getHours()).minute(time.getMinutes()).startOf('minute').toDate();
