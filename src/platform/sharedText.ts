export type SharedText = { title?: string; message?: string; url?: string };

/** Message and address as one text, for receivers that take no more. */
export const wholeText = ({ message = '', url = '' }: SharedText): string =>
  message.includes(url) ? message : `${message} ${url}`.trim();
