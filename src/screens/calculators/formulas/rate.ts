/** Payments are negative, receipts positive. */
export type Flow = { amount: number; time: number };

const YEAR = 365 * 24 * 60 * 60 * 1000;

/**
 * The rate for one unit of time at which payments and the receipts after them balance; -1 when nothing comes back.
 * There is none when nothing was paid in, no time has passed or the rate is beyond all numbers.
 */
export function findRate(flows: readonly Flow[]): number | undefined {
  const first = flows[0]?.time ?? 0;
  const last = flows.at(-1)?.time ?? 0;
  if (last <= first || !flows.some(({ amount }) => amount < 0)) return undefined;

  // The search runs over the logarithm of 1 + rate. Valued at the right end, no flow can grow beyond all numbers.
  const gainsAt = (growth: number) => {
    const valuedAt = growth < 0 ? last : first;
    return (
      flows.reduce((worth, { amount, time }) => worth + amount * Math.exp(growth * (valuedAt - time)), 0) > 0
    );
  };
  let low = -40;
  let high = 700;
  if (!gainsAt(low)) return -1;
  if (gainsAt(high)) return undefined;
  while (high - low > 1e-11) {
    const middle = (low + high) / 2;
    if (gainsAt(middle)) low = middle;
    else high = middle;
  }
  return Math.expm1(low);
}

/** The yearly rate of flows whose times are in milliseconds, as a fraction. */
export const calculateXIRR = (flows: readonly Flow[]): number | undefined =>
  findRate(flows.map(({ amount, time }) => ({ amount, time: time / YEAR })));
