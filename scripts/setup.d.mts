export const root: string;
export function installPackages(): void;
export function findChromium(options?: { install?: boolean }): string;
