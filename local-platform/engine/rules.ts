import type { FileShelf } from './files';
import type { Draft, Rec, Row, TypeName } from './records';
import type { Sessions } from './sessions';
import type { Db } from './store';
import type { Input } from './values';
import type { Reply, WebRequest } from './web';

/** Who asks. Everything here comes from the session's token, nothing from what the app says about itself. */
export interface Call {
  me: Rec<'User'>;
  /** The user and everybody below in the referral tree. */
  branch: ReadonlySet<string>;
  /** Whether an identifier names the user or somebody below; always true for administrators. */
  isMine: (userId: unknown) => boolean;
  /** Whether the user's role reaches another on the ladder. */
  reaches: (role: string) => boolean;
  /** Customers share a level with partners, so `reaches` does not tell them apart. */
  isCustomer: boolean;
  /** The session behind the token. */
  session: string;
}

export interface Upload {
  name: string;
  type: string;
  body: Buffer;
}

export type Arguments = Record<string, unknown>;

/** All rules of a record type, gathered from every feature that has some. */
export interface RecordRules {
  owners: string[];
  readers: string[];
  seeColumns: Record<string, (row: Row, call: Call) => boolean>;
  see: ((row: Row, call: Call) => boolean)[];
  edit: ((row: Row, call: Call) => boolean)[];
  readOnly: Set<string>;
  writable: Set<string>;
  parts: string[];
  fields: Record<string, (row: Row, args: Arguments, call: Call) => unknown>;
  inFilters: Record<string, (row: Row) => unknown>;
  check: ((values: Input, call: Call, old?: Row) => void)[];
  saved: ((row: Row, call: Call, old?: Row) => void)[];
  removed: ((row: Row, call: Call) => void)[];
}

/** What a feature may say about a record type. Each part is optional and adds to what other features say. */
interface RecordOptions<T extends TypeName> {
  /**
   * Columns that name the users a record belongs to ("OwnerId", "Lead.OwnerId"). Those users and everybody above
   * them find the record, in lists and behind relations, and may change it. Without owners everybody finds it and only
   * administrators may change it.
   */
  owners?: string[];
  /** Like `owners`, for users who only read the record, and only behind a relation or by naming it. */
  readers?: string[];
  /** Columns that are empty, in filters too, for those who see the record but fail their rule. */
  seeColumns?: Record<string, (row: Rec<T>, call: Call) => boolean>;
  /** Who sees a record at all, also through relations. */
  see?: (row: Rec<T>, call: Call) => boolean;
  /** Who may add, change and delete a record, in place of its owners. */
  edit?: (row: Rec<T>, call: Call) => boolean;
  /** Columns that no input may set. */
  readOnly?: string[];
  /** The only columns and related records that an input may set, where most are not its business. */
  writable?: string[];
  /** Records that are deleted with this one: "Followup.LeadId". */
  parts?: `${TypeName}.${string}`[];
  /** Fields that are worked out and not stored. */
  fields?: Record<string, (row: Rec<T>, args: Arguments, call: Call) => unknown>;
  /** Names that mean something else in `Filters` than in a selection. */
  inFilters?: Record<string, (row: Rec<T>) => unknown>;
  /** Before saving: refuse, or complete the values. `old` is there when a record changes. */
  check?: (values: { -readonly [K in keyof Draft<T>]: Draft<T>[K] }, call: Call, old?: Rec<T>) => void;
  /** After saving; `old` is a copy from before the change. */
  saved?: (row: Rec<T>, call: Call, old?: Rec<T>) => void;
  removed?: (row: Rec<T>, call: Call) => void;
}

export interface ListOptions<T extends TypeName> {
  /** Where the rows come from, in place of all records of the type that the user may see. */
  rows?: (call: Call, args: Arguments) => readonly Draft<T>[];
  /** A further condition on the rows. */
  where?: (row: Rec<T>, call: Call, args: Arguments) => boolean;
  /** Rows that come before the page and are not counted. */
  onTop?: (call: Call, args: Arguments) => readonly Draft<T>[];
  /** Further fields of the answer, worked out from the matching rows of all pages. */
  totals?: (rows: readonly Rec<T>[]) => object;
  /** For a field that answers one record: finding none is `ERR_NO_RECORDS`. */
  required?: boolean;
  /** Open to visitors without an account. */
  open?: boolean;
}

export type Answer = (args: Arguments, call: Call) => unknown;
/** Sends a named frame to the connection that asked, and to none of the user's others. */
export type SocketAnswer = (name: string, data?: unknown) => void;
export type SocketHandler = (data: Input, call: Call, answer: SocketAnswer) => void;
export type Control = (body: Input) => object | void;
export type WebHandler = (request: WebRequest) => Reply | object | Promise<Reply | object>;

/** What `rules/<feature>.ts` is given. */
export interface Api {
  db: Db;
  files: FileShelf;
  /** Rules for all records of a type. */
  record: <T extends TypeName>(type: T, options: RecordOptions<T>) => void;
  /** A special source or condition for one root field that answers a list. */
  list: <T extends TypeName>(field: string, type: T, options: ListOptions<T>) => void;
  /** Root fields that no convention serves. */
  query: (field: string, answer: Answer) => void;
  mutation: (field: string, answer: Answer) => void;
  /** Runs a document as a user and gives its data. */
  run: (document: string, call: Call) => Promise<Record<string, unknown>>;
  /** Saves as the generic mutations do, with all rights and rules. */
  save: <T extends TypeName>(type: T, input: unknown, call: Call) => Rec<T>;
  remove: <T extends TypeName>(type: T, id: unknown, call: Call) => Rec<T>;
  /** A named frame from the app; JSON texts are parsed already. */
  onSocket: (name: string, handler: SocketHandler) => void;
  /** Sends a named frame to every open connection of a user. */
  sendTo: (userId: string, name: string, data?: unknown) => void;
  /** A plain HTTP call, such as "GET getReferrerName"; an address that ends in "/" takes everything below it. */
  call: (address: `${'GET' | 'POST'} ${string}`, handler: WebHandler) => void;
  /** For sign-in: makes and checks session tokens. */
  sessions: Sessions;
  /** A control of the feature's own for tests: POST "/test/<name>". */
  control: (name: string, control: Control) => void;
  /** Ends a session everywhere: its token is refused and its connections close. */
  endSession: (session: string) => void;
  /** Whose token this is, for pages that bring it in their address. */
  enter: (token: string) => Call | undefined;
  /** Acts as a user where no token is at hand, such as in a timer. */
  callFor: (user: Rec<'User'>) => Call;
  /** Runs again and again until the platform stops; not in test mode. */
  every: (seconds: number, task: () => void) => void;
  /** Shown where the platform runs. */
  print: (line: string) => void;
  testMode: boolean;
}

export const noRules = (): RecordRules => ({
  owners: [],
  readers: [],
  seeColumns: {},
  see: [],
  edit: [],
  readOnly: new Set(['Id', 'CreatedAt', 'UpdatedAt']),
  writable: new Set(),
  parts: [],
  fields: {},
  inFilters: {},
  check: [],
  saved: [],
  removed: [],
});

export function addRules<T extends TypeName>(rules: RecordRules, options: RecordOptions<T>): void {
  rules.owners.push(...(options.owners ?? []));
  rules.readers.push(...(options.readers ?? []));
  Object.assign(rules.seeColumns, options.seeColumns);
  rules.parts.push(...(options.parts ?? []));
  for (const column of options.readOnly ?? []) rules.readOnly.add(column);
  for (const column of options.writable ?? []) rules.writable.add(column);
  Object.assign(rules.fields, options.fields);
  Object.assign(rules.inFilters, options.inFilters);
  for (const hook of ['see', 'edit', 'check', 'saved', 'removed'] as const) {
    // A rule written for one type only ever sees rows of that type.
    if (options[hook]) (rules[hook] as unknown[]).push(options[hook]);
  }
}
