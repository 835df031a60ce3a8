const SECURE = /^(https|wss):/i;
const LOOPBACK = /^(http|ws):\/\/(localhost|127(\.\d{1,3}){3}|\[::1\])(:\d+)?([/?#]|$)/i;

/** Whether session data may travel to an address: plain http and ws are for development and this machine only. */
export const isSafeAddress = (address: string, release = !__DEV__): boolean =>
  !release || SECURE.test(address) || LOOPBACK.test(address);

export function assertSafeAddress(address: string): void {
  if (!isSafeAddress(address)) throw new Error('Refused: this build talks to encrypted addresses only');
}
