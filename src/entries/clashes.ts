import { isAlike } from '@/utils/alike';
import { getValForKey } from '@/utils/string';

import type { Clash, Wording } from './wording';

/** What a form shows of its record, and what stands in it now. */
type Versions = { before: object; now: object };

/** What the user has last made of each record. The answer may come when its form is open again, and its approval on another day. */
const own = new Map<string, Versions | undefined>();

/**
 * What stands in a form against its record. The form takes in a newer record wherever its user has entered nothing. Where he
 * has, he is to read once what stands there by now: his save will undo it.
 */
export class Clashes {
  /** What its user has put in since the record was last his own: it is his, also where it equals the record. */
  readonly entered = new Set<string>();
  /** How the entries read, by their names. Each field says it of its own. */
  readonly wordings = new Map<string, Wording>();
  private readonly untold = new Map<string, { was: unknown; theirs: unknown }>();

  constructor(
    private readonly read: () => Versions,
    /** The record as the user knew it when the phone ended the app. */
    private known?: object,
  ) {}

  /** The form has been drawn, perhaps with a newer record. */
  look() {
    const { before: theirs, now: mine } = this.read();
    const { known } = this;
    this.known = theirs;
    if (!known || known === theirs) return;
    for (const name of this.namesIn(theirs)) {
      const value = getValForKey(theirs, name);
      const was = getValForKey(known, name);
      if (isAlike(value, was)) continue;
      const entry = getValForKey(mine, name);
      // A chosen day holds the hour of its choice as well: what its field shows is what counts.
      const write = entry instanceof Date && this.wordings.get(name)?.write;
      if (write ? write(value as never) === write(entry as never) : isAlike(value, entry))
        this.untold.delete(name);
      else this.untold.set(name, { was, theirs: value });
    }
  }

  /** What somebody else has put under the user's entries, each once. `record` names the one that the form is about. */
  take(record: string): Clash[] {
    this.look();
    const sent = own.get(this.keyOf(record));
    const clashes = [...this.untold].flatMap(([name, { was, theirs }]) => {
      const isOwn =
        sent &&
        isAlike(was, getValForKey(sent.before, name)) &&
        isAlike(theirs, getValForKey(sent.now, name));
      return isOwn ? [] : [{ name, wording: this.wordings.get(name), theirs }];
    });
    this.untold.clear();
    return clashes;
  }

  /** What stands in the form goes out. Whoever hears that the server has refused it calls the answer. */
  send(record: string) {
    const key = this.keyOf(record);
    const last = own.get(key);
    own.set(key, this.read());
    return () => void own.set(key, last);
  }

  /** The names of the entries. Some fields stand together under one, as those about a person do. */
  private namesIn = (record: object) =>
    Object.keys(record).flatMap((name) => {
      const inner = [...this.wordings.keys()].filter((field) => field.startsWith(`${name}.`));
      return inner.length ? inner : [name];
    });

  private keyOf = (record: string) => [record, ...Object.keys(this.read().before)].join(' ');
}
