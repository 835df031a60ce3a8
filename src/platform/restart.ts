import { reloadAppAsync } from 'expo';

/** Starts the app afresh. */
export const restart = (): Promise<void> => reloadAppAsync();
