import type { Core } from './core';
import type { Faults } from './faults';
import type { TypeName } from './records';
import { asText, type Input } from './values';
import { Reply } from './web';

interface Platform {
  core: () => Core;
  faults: Faults;
  reset: () => void;
}

/** What a test may do to the platform: POST "/test/<name>" with a JSON body. */
export function testControls({ core, faults, reset }: Platform) {
  const userOf = ({ mobile }: Input) => {
    const user = core().db.find('User', { Mobile: asText(mobile) });
    if (!user) throw new SyntaxError(`Nobody has the number ${asText(mobile)}`);
    return user;
  };

  const controls: Record<string, (body: Input) => object | void> = {
    session: (body) => ({ token: core().sessions.issue(userOf(body)) }),
    endSessions: (body) => core().endSessionsOf(userOf(body).Id),
    delay: (body) => faults.add('delay', body),
    drop: (body) => faults.add('drop', body),
    fail: (body) => faults.add('fail', body),
    offline: ({ on = true }) => {
      faults.offline = Boolean(on);
      if (faults.offline) core().sockets.close();
    },
    push: (body) => core().sockets.sendTo(userOf(body).Id, asText(body.name), body.data),
    /** Adds a record, or changes the one that has the `Id`. */
    record: ({ type, values }) => {
      const { db } = core();
      const given = values as { Id?: string };
      const known = given.Id !== undefined && db.get(type as TypeName, given.Id);
      return known ? db.update(type as TypeName, known.Id, given) : db.insert(type as TypeName, given);
    },
    reset,
  };

  return (name: string, body: Input): Reply | object => {
    const control = Object.hasOwn(controls, name) ? controls[name] : core().controls.get(name);
    return control ? (control(body) ?? {}) : new Reply(404, { reason: `There is no control "${name}"` });
  };
}
