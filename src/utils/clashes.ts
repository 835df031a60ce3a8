import { isAlike } from './alike';
import { getValForKey } from './string';

/** What a form shows of its record, and what stands in it now. `labels` are those of its fields, by their names. */
type Versions = { before: object; now: object; labels?: ReadonlyMap<string, string> };

/** An entry of the user's under which somebody else has put another value. */
export type Clash = { name: string; label?: string; theirs: unknown };

/** The names of the entries. Some fields stand together under one, as those about a person do. */
const namesIn = ({ before, labels }: Versions) =>
  Object.keys(before).flatMap((name) => {
    const inner = [...(labels?.keys() ?? [])].filter((field) => field.startsWith(`${name}.`));
    return inner.length ? inner : [name];
  });

/** What the user has last sent of each record. The answer may come when its form is open again, and its approval on another day. */
const own = new Map<string, object>();

/**
 * What stands in a form against its record. The form takes in a newer record wherever its user has entered nothing. Where he
 * has, he is to read once what stands there by now: his save will undo it.
 */
export class Clashes {
  private readonly untold = new Map<string, unknown>();

  constructor(
    private readonly read: () => Versions,
    /** The record as the user knew it when the phone ended the app. */
    private known?: object,
  ) {}

  /** The form has been drawn, perhaps with a newer record. */
  look() {
    const versions = this.read();
    const [theirs, mine, known] = [versions.before, versions.now, this.known];
    this.known = theirs;
    if (!known || known === theirs) return;
    for (const name of namesIn(versions)) {
      const value = getValForKey(theirs, name);
      if (isAlike(value, getValForKey(known, name))) continue;
      if (isAlike(value, getValForKey(mine, name))) this.untold.delete(name);
      else this.untold.set(name, value);
    }
  }

  /** What somebody else has put under the user's entries, each once. `record` names the one that the form is about. */
  take(record: string): Clash[] {
    this.look();
    const { labels } = this.read();
    const sent = own.get(this.keyOf(record)) ?? {};
    const clashes = Array.from(this.untold, ([name, theirs]) => ({ name, label: labels?.get(name), theirs }));
    this.untold.clear();
    return clashes.filter(({ name, theirs }) => !isAlike(theirs, getValForKey(sent, name)));
  }

  /** What stands in the form goes out. The function that is given back is called when it was refused. */
  send(record: string) {
    const key = this.keyOf(record);
    const before = own.get(key);
    own.set(key, this.read().now);
    return () => void (before ? own.set(key, before) : own.delete(key));
  }

  private keyOf = (record: string) => [record, ...Object.keys(this.read().before)].join(' ');
}
