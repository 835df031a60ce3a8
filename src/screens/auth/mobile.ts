export const isMobile = (text: string): boolean => /^[6-9]\d{9}$/.test(text);

/** The ten digits of a number that the phone gives with its country code. */
export const withoutCountry = (number: string): string => number.replace(/\D/g, '').slice(-10);
