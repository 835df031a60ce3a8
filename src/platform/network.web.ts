import type * as phone from './network';

export const isOffline: typeof phone.isOffline = async () => !navigator.onLine;
