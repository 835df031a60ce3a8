import dayjs from 'dayjs';

/** Between the clock of what answers and that of what stores. */
const TOLERANCE = 120_000;
/** How far a phone's own clock is trusted, as long as no answer has named the time. */
const DOUBTED = 3_600_000;

let ahead: number | undefined;

/** A phone's clock may be wrong by hours. Each answer of the server names its time. */
export function noteServerTime(date: string | null | undefined) {
  const time = Date.parse(date ?? '');
  if (time) ahead = time - Date.now();
}

/** The earliest time that the server can give to what is sent now. */
export const earliestNow = () => Date.now() + (ahead === undefined ? -DOUBTED : ahead - TOLERANCE);

/** Whether a record was made by then. Lists that tell no time leave it open. */
export const isSince = (CreatedAt: string | null | undefined, since: number) =>
  !CreatedAt || !(dayjs(CreatedAt).valueOf() < since);
