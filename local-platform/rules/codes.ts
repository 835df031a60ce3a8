import { randomInt, randomUUID } from 'node:crypto';

import { minuteMs } from '../engine/clock';
import { asText } from '../engine/values';

const codeLife = 5 * minuteMs;
const lockTime = 10 * minuteMs;
const maxAttempts = 5;
const maxSent = 10;

interface Pending {
  code: string;
  until: number;
  attempts: number;
  /** When codes were sent to the number lately. */
  sent: number[];
}

type Verdict = 'right' | 'wrong' | 'missing' | 'locked';

/** One-time passwords that wait for their number, and numbers that proved theirs. */
export class Codes {
  #pending = new Map<string, Pending>();
  #verified = new Map<string, { mobile: string; until: number }>();

  isPending(mobile: string): boolean {
    return (this.#pending.get(mobile)?.until ?? 0) > Date.now();
  }

  last(mobile: string): string | undefined {
    return this.#pending.get(mobile)?.code;
  }

  expire(mobile: string): void {
    const pending = this.#pending.get(mobile);
    if (pending) pending.until = 0;
  }

  /** A new code, or nothing when the number has had too many. */
  send(mobile: string): string | undefined {
    const known = this.#pending.get(mobile);
    const sent = (known?.sent ?? []).filter((time) => time > Date.now() - codeLife);
    if (sent.length >= maxSent) return undefined;
    const code = String(randomInt(10_000)).padStart(4, '0');
    const isLocked = (known?.attempts ?? 0) >= maxAttempts && (known?.until ?? 0) > Date.now();
    if (isLocked && known) known.sent = [...sent, Date.now()];
    else
      this.#pending.set(mobile, {
        code,
        until: Date.now() + codeLife,
        attempts: 0,
        sent: [...sent, Date.now()],
      });
    return code;
  }

  check(mobile: string, code: string): Verdict {
    const pending = this.#pending.get(mobile);
    if (!pending || pending.until <= Date.now()) return 'missing';
    if (pending.attempts >= maxAttempts) return 'locked';
    if (pending.code !== code) {
      pending.attempts += 1;
      if (pending.attempts >= maxAttempts) pending.until = Date.now() + lockTime;
      return 'wrong';
    }
    pending.until = 0;
    return 'right';
  }

  /** The identifier by which a registration shows that its number was verified. */
  verify(mobile: string): string {
    const id = randomUUID();
    this.#verified.set(id, { mobile, until: Date.now() + 3 * codeLife });
    return id;
  }

  verifiedMobile(id: unknown): string | undefined {
    const verified = this.#verified.get(asText(id));
    return verified && verified.until > Date.now() ? verified.mobile : undefined;
  }

  forget(id: unknown): void {
    this.#verified.delete(asText(id));
  }
}
