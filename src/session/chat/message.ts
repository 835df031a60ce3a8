/** A conversation: what it is about, and the identifier of that lead, follow-up, task or task plan. */
export type Place = { type: string; typeId: string };

export const keyOf = ({ type, typeId }: Place): string => `${type}/${typeId}`;

/** Both come from links too, and become part of stored paths. */
export const isPlace = ({ type, typeId }: Place): boolean =>
  ['lead', 'followup', 'task'].includes(type) && /^[\w-]+$/.test(typeId);

/** One message of a conversation, as the server keeps it. */
export type ChatMessage = {
  /** Given by the server. */
  _id: string;
  username: string;
  userId?: string;
  fullName?: string | null;
  /** The text as typed; empty for a voice note. */
  message?: string | null;
  type: string;
  /** The lead, follow-up, task or task plan that the conversation belongs to. */
  typeId: string;
  /** User names of the conversation's people. */
  members?: string[];
  mentions?: string[];
  /** Stored name of the attached file. */
  file?: string | null;
  product?: string;
  contact?: string;
  createdAt: string;
  updatedAt?: string;
  /** Length of a voice note in seconds. */
  duration?: number;
  /** Set on the notice that the message with this `_id` was deleted. */
  isDel?: boolean;
};

/** A message on its way to the server. */
export type Unsent = Omit<ChatMessage, '_id'>;

/** Whether the server's message is the one that was sent. */
export const isSame = (sent: Unsent, message: ChatMessage): boolean =>
  sent.username === message.username &&
  sent.typeId === message.typeId &&
  (sent.file
    ? sent.file === message.file
    : !message.file && Date.parse(sent.createdAt) === Date.parse(message.createdAt));

/** One conversation of the inbox. */
export type ChatThread = {
  /** The conversation's `typeId`. */
  _id: string;
  /** User name of the last sender. */
  author?: string | null;
  /** The first element is the conversation's last message. */
  message: Partial<ChatMessage>[];
  createdAt?: string;
  type: string;
  read: boolean;
};

/** One notification of the inbox. */
export type AlertMessage = {
  _id: string;
  title?: string | null;
  message?: string | null;
  createdAt?: string;
  read?: boolean;
  /** What the notification is about; "s" for a link in `typeId`. */
  type?: string | null;
  typeId?: string | null;
};
