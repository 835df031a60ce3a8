import { getItem, removeItem, setItem } from '@/utils/storage';
import { ENTRIES_LAST } from '@/utils/unsent';

/** A save of which nobody knows whether the server carried it out. */
export type Doubt = {
  /** The variables that it was sent with; missing once a correction was tried, which may stand or not. */
  sent?: object;
  noted?: unknown;
  /** The form that sent it. It does not outlive the app. */
  form?: symbol;
  /** The record, once it is known to stand. */
  found?: unknown;
  /** Since when it is doubted. */
  at?: number;
};

/** What moves money. Such a save is noted on the phone also before its answer comes, and its doubt stays. */
const MONEY = /^\w*(Transact|CancelScheme|Payeezz|Invoice|CreditNote|Payout|BookPlots)/;
const STORE = 'unansweredSaves';

const doubted = new Map<string, Doubt>();
const underWay = new Map<string, Doubt>();
let read: Promise<void> | undefined;

async function readStored() {
  const kept = await getItem<Record<string, Doubt>>(STORE);
  // The others last as long as the entries of a form, which could else be sent again unnoticed.
  for (const [name, doubt] of Object.entries(kept ?? {}))
    if (MONEY.test(name) || Date.now() - (doubt.at ?? 0) < ENTRIES_LAST) doubted.set(name, doubt);
}

function store() {
  const kept = [...[...underWay].filter(([name]) => MONEY.test(name)), ...doubted];
  void (kept.length ? setItem(STORE, Object.fromEntries(kept)) : removeItem(STORE));
}

/** Each save stands here under its mutation's name and its subject. */
export const doubts = {
  /** Settles once those of the last run are back. */
  ready: () => (read ??= readStored()),
  get: (name: string) => doubted.get(name),
  keep(name: string, doubt: Doubt) {
    doubted.set(name, { ...doubt, at: Date.now() });
    store();
  },
  end(name: string) {
    if (doubted.delete(name)) store();
  },
  /** Moves the doubt of a form to the name of what the form says now: the customer's number may have been corrected. */
  follow(mutation: string, form: symbol, name: string) {
    if (doubted.has(name)) return;
    for (const [before, doubt] of doubted) {
      if (doubt.form !== form || !before.startsWith(`${mutation} `)) continue;
      this.end(before);
      this.keep(name, doubt);
      return;
    }
  },
  /** Notes a save that goes out. The returned function takes the note back. */
  begin(name: string, doubt: Doubt) {
    underWay.set(name, doubt);
    if (MONEY.test(name)) store();
    return () => {
      if (underWay.get(name) !== doubt) return;
      underWay.delete(name);
      if (MONEY.test(name)) store();
    };
  },
  /** For the end of a session: what one user sent is nothing to the next. */
  forget(): Promise<void> {
    doubted.clear();
    underWay.clear();
    return removeItem(STORE);
  },
};
