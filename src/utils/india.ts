/** Milliseconds. India has one time, the whole year round. */
export const INDIA_AHEAD_OF_UTC = 19_800_000;

const fields = ['FullYear', 'Month', 'Date', 'Hours', 'Minutes', 'Seconds', 'Milliseconds'] as const;

const asInIndia = (date: Date) => new Date(date.getTime() + INDIA_AHEAD_OF_UTC);

/**
 * The business keeps India's days and hours, wherever its people are: a task at 10:00 is at 10:00 for the whole team. So
 * on a phone that keeps another time `Date` counts as it does in India, and with it all that the app and its libraries
 * read, show and send. Moments stay what they are.
 */
export function keepIndianTime(): void {
  const Phone = Date;
  const { prototype, parse, UTC } = Phone;
  if (new Phone().getTimezoneOffset() * 60_000 === -INDIA_AHEAD_OF_UTC) return;

  for (const field of fields) {
    prototype[`get${field}`] = function () {
      return asInIndia(this)[`getUTC${field}`]();
    };
    prototype[`set${field}`] = function (...values: [number]) {
      const date = asInIndia(this);
      date[`setUTC${field}`](...values);
      return this.setTime(date.getTime() - INDIA_AHEAD_OF_UTC);
    };
  }
  prototype.getDay = function () {
    return asInIndia(this).getUTCDay();
  };
  prototype.getTimezoneOffset = () => -INDIA_AHEAD_OF_UTC / 60_000;

  // A time without a zone is the phone's.
  Phone.parse = (text) => parse(/^\d{4}-\d\d-\d\d[T ][\d:.]+$/.test(text) ? `${text}+05:30` : text);
  const momentOf = (given: unknown[]): unknown[] => {
    if (given.length > 1) return [Number(Reflect.apply(UTC, undefined, given)) - INDIA_AHEAD_OF_UTC];
    return typeof given[0] === 'string' ? [Phone.parse(given[0])] : given;
  };
  globalThis.Date = new Proxy(Phone, {
    construct: (_phone, given: unknown[]) => Reflect.construct(Phone, momentOf(given)) as Date,
  });
  prototype.constructor = globalThis.Date;
}
