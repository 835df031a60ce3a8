import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

// Cheap on purpose: forty people get a password at each start, and none of them exists.
const cost = { N: 1024 };

export function hashPassword(password: string): string {
  const salt = randomBytes(12).toString('hex');
  return `${salt}.${scryptSync(password, salt, 32, cost).toString('hex')}`;
}

export function isPassword(password: string, hash: unknown): boolean {
  const [salt = '', known = ''] = typeof hash === 'string' ? hash.split('.') : [];
  return known !== '' && timingSafeEqual(scryptSync(password, salt, 32, cost), Buffer.from(known, 'hex'));
}
