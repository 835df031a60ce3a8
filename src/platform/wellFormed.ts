/**
 * An address as every phone reads it. A browser writes out by itself what an address may not hold, such as the blanks
 * and brackets of a file's name. Android's downloads refuse the whole address, and so do iPhones before iOS 17.
 */
export const wellFormed = (address: string): string =>
  address.replace(/[^!-~\ud800-\udfff]|["<>^`{|}[\]]|%(?![\dA-Fa-f]{2})/gu, encodeURIComponent);
