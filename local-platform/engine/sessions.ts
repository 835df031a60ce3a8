import { createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';

interface Claims {
  id: string;
  username: string;
  role: string;
  /** The session: it survives a refresh and dies at logout. */
  sid: string;
  iat: number;
  exp: number;
}

type Person = { Id: string; UserName?: string | null; Role?: string | null };

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** Signs and checks the session tokens (JWT, HS256) and knows which sessions have ended. */
export class Sessions {
  #ended = new Set<string>();
  #issued = new Map<string, Set<string>>();

  constructor(readonly secret: string) {}

  #sign(text: string) {
    return createHmac('sha256', this.secret).update(text).digest('base64url');
  }

  issue(user: Person, sid: string = randomUUID()): string {
    const iat = Math.floor(Date.now() / 1000);
    const claims: Claims = {
      id: user.Id,
      username: user.UserName ?? '',
      role: user.Role ?? '',
      sid,
      iat,
      exp: iat + 24 * 3600,
    };
    const sessions = this.#issued.get(user.Id) ?? new Set();
    this.#issued.set(user.Id, sessions.add(sid));
    const text = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
    return `${text}.${this.#sign(text)}`;
  }

  check(token: string): Claims | undefined {
    const [head = '', payload = '', signature = ''] = token.split('.');
    const expected = Buffer.from(this.#sign(`${head}.${payload}`));
    const given = Buffer.from(signature);
    if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
    const claims = JSON.parse(Buffer.from(payload, 'base64url').toString('utf8')) as Claims;
    return claims.exp * 1000 > Date.now() && !this.#ended.has(claims.sid) ? claims : undefined;
  }

  /** The sessions that a user has opened since the start. */
  of(userId: string): string[] {
    return [...(this.#issued.get(userId) ?? [])];
  }

  hasEnded(sid: string): boolean {
    return this.#ended.has(sid);
  }

  end(sid: string): void {
    this.#ended.add(sid);
  }
}

const secretFile = path.join(__dirname, '..', '..', 'node_modules', '.cache', 'local-platform.secret');

/** Made once for this machine, so that whoever is signed in stays so when the platform starts again. */
export function keptSecret(): string {
  if (!fs.existsSync(secretFile)) {
    fs.mkdirSync(path.dirname(secretFile), { recursive: true });
    fs.writeFileSync(secretFile, randomBytes(32).toString('hex'), { mode: 0o600 });
  }
  return fs.readFileSync(secretFile, 'utf8');
}

export const bearer = (header: string | undefined) => /^Bearer (.+)$/i.exec(header ?? '')?.[1]?.trim() ?? '';
