export type SharedText = { title?: string; message?: string; url?: string };

/** All of it as one text. Chats show nothing else: a title beside it is a subject, which only a mail has. */
export function wholeText({ title = '', message = '', url = '' }: SharedText): string {
  const titled = message.includes(title) ? message : `${title}\n${message.replace(/^\n/, '')}`;
  return titled.includes(url) ? titled : `${titled} ${url}`.trim();
}
