import { setTimeout as wait } from 'node:timers/promises';

import { asText, isInput, type Input } from './values';
import { Reply } from './web';

interface Fault {
  /** A path such as "sendOtp", a GraphQL root field such as "MyLeads", or "*" for every call. */
  call: string;
  times: number;
  kind: 'delay' | 'drop' | 'fail';
  /** The call is carried out first: only its answer is late, lost or replaced. */
  after: boolean;
  /** How long an answer is held back. */
  ms: number;
  /** The status of a failing plain call; with it a GraphQL request fails as a whole. */
  status?: number;
  /** The message of a failing GraphQL call. */
  error: string;
  /** What a failing plain call answers. */
  answer?: object;
}

/** Faults that a test has asked for. */
export class Faults {
  /** Takes no calls at all, as if the server were gone. */
  offline = false;
  #faults: Fault[] = [];

  add(kind: Fault['kind'], { call = '*', times = 1, after, ms, status, error, answer }: Input): void {
    this.#faults.push({
      kind,
      after: Boolean(after),
      call: asText(call),
      times: Number(times),
      ms: Number(ms ?? 1000),
      status: status ? Number(status) : undefined,
      error: asText(error) || 'ERR_SERVER',
      answer: isInput(answer) ? answer : undefined,
    });
  }

  clear(): void {
    this.#faults = [];
    this.offline = false;
  }

  /** Runs a call through the faults that name it. Gives its answer, or what to answer instead: nothing for "drop". */
  async around<Answer>(
    names: string[],
    isGraph: boolean,
    run: () => Answer | Promise<Answer>,
  ): Promise<Answer | Reply | 'drop'> {
    const instead = await this.#meet(names, isGraph, false);
    if (instead) return instead;
    const answer = await run();
    return (await this.#meet(names, isGraph, true)) ?? answer;
  }

  async #meet(names: string[], isGraph: boolean, ran: boolean): Promise<Reply | 'drop' | undefined> {
    this.#faults = this.#faults.filter(({ times }) => times > 0);
    const met = this.#faults.filter(
      ({ call, after }) => after === ran && (call === '*' || names.includes(call)),
    );
    for (const fault of met) {
      fault.times -= 1;
      if (fault.kind === 'drop') return 'drop';
      if (fault.kind === 'fail') return this.#failure(fault, isGraph);
      await wait(fault.ms);
    }
    return undefined;
  }

  #failure({ status, error, answer }: Fault, isGraph: boolean): Reply {
    if (!isGraph || status) return new Reply(status ?? 500, answer ?? { result: 'FAILURE', reason: error });
    return new Reply(200, { data: null, errors: [{ message: error }] });
  }
}
