import { runInThisContext } from 'node:vm';

/**
 * The moment at which the walks begin, for the platform, for every phone and for the walks themselves. It is the same
 * on every day, unless `WALK_CLOCK` names another: `WALK_CLOCK=2028-02-29T12:00+05:30`. From there time runs as usual.
 */
const moment = process.env.WALK_CLOCK || '2026-12-26T11:00+05:30';

const ahead = Date.parse(moment) - Date.now();
if (Number.isNaN(ahead)) throw new Error(`WALK_CLOCK is no moment: "${moment}"`);

/** A phone's page or engine runs this first. Timers and measured times stay as they are. */
export const moveClock = `{
  const now = Date.now;
  Date.now = () => now() + ${ahead};
  globalThis.Date = new Proxy(Date, {
    construct: (real, given, target) => Reflect.construct(real, given.length ? given : [real.now()], target),
    apply: (real) => new real(real.now()).toString(),
  });
}`;

// The platform runs in the same process as the walk.
runInThisContext(moveClock);
// The users' zone, wherever the walks run.
process.env.TZ = 'Asia/Kolkata';
