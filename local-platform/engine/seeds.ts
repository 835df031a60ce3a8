import { dayMs, dayOf } from './clock';
import type { FileShelf } from './files';
import { cities, familyNames, femaleNames, maleNames, streets } from './people';
import type { Db } from './store';

export interface Person {
  FullName: string;
  Sex: 'M' | 'F';
  Mobile: string;
  Email: string;
  DoB: string;
  Pan: string;
  Address: string;
  District: string;
  State: string;
  Pincode: string;
}

const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ';

// Each start draws a million numbers, and in Jest it takes long to find a global.
const { floor, imul } = Math;

export const hash = (text: string) => {
  let value = 2_166_136_261;
  for (const character of text) value = imul(value ^ (character.codePointAt(0) ?? 0), 16_777_619);
  return value >>> 0;
};

/**
 * What `data/<feature>.ts` makes its records with. Every feature has a row of chance of its own, so new records in
 * one leave the others as they were.
 */
export class Seeds {
  #state: number;

  constructor(
    readonly db: Db,
    readonly files: FileShelf,
    seed: string,
    readonly testMode = false,
  ) {
    this.#state = hash(seed);
  }

  /** From 0 up to, not including, 1. */
  chance(): number {
    this.#state = (this.#state + 0x6d2b79f5) >>> 0;
    let value = this.#state;
    value = imul(value ^ (value >>> 15), value | 1);
    value ^= value + imul(value ^ (value >>> 7), value | 61);
    return ((value ^ (value >>> 14)) >>> 0) / 4_294_967_296;
  }

  /** Whether something happens that does so in this share of cases. */
  often(share: number): boolean {
    return this.chance() < share;
  }

  /** A whole number from the lowest to the highest, both included. */
  number(lowest: number, highest: number): number {
    return lowest + floor(this.chance() * (highest - lowest + 1));
  }

  /** An amount in whole steps, as people ask for: 250000, not 251373. */
  amount(lowest: number, highest: number, step = 1000): number {
    return this.number(Math.ceil(lowest / step), floor(highest / step)) * step;
  }

  pick<Item>(list: readonly Item[]): Item {
    if (!list.length) throw new Error('Nothing to pick from');
    return list[this.number(0, list.length - 1)] as Item;
  }

  digits(length: number): string {
    return Array.from({ length }, () => this.number(0, 9)).join('');
  }

  capitals(length: number): string {
    return Array.from({ length }, () => this.pick(Array.from(letters))).join('');
  }

  id(): string {
    const hex = (length: number) => {
      let text = '';
      while (text.length < length) text += '0123456789abcdef'.charAt(this.number(0, 15));
      return text;
    };
    return `${hex(8)}-${hex(4)}-4${hex(3)}-a${hex(3)}-${hex(12)}`;
  }

  /** A moment before now, or after it for a negative number, as ISO text. */
  daysAgo(days: number): string {
    return new Date(Date.now() - days * dayMs).toISOString();
  }

  /** The same as a calendar day, "YYYY-MM-DD". */
  dayAgo(days: number): string {
    return dayOf(Date.now() - days * dayMs);
  }

  person(sex: 'M' | 'F' = this.often(0.5) ? 'M' : 'F'): Person {
    const given = this.pick(sex === 'M' ? maleNames : femaleNames);
    const family = this.pick(familyNames);
    const city = this.pick(cities);
    return {
      FullName: `${given} ${family}`,
      Sex: sex,
      Mobile: `${this.pick(['98', '97', '94', '90', '88', '79', '63'])}${this.digits(8)}`,
      Email: `${given}.${family}${this.number(1, 99)}@example.in`.toLowerCase(),
      DoB: this.dayAgo(this.number(22 * 365, 62 * 365)),
      Pan: `${this.capitals(3)}P${family[0]}${this.digits(4)}${this.capitals(1)}`,
      Address: `${this.number(1, 240)}, ${this.pick(streets)}`,
      District: city.district,
      State: city.state,
      Pincode: city.pincode,
    };
  }
}
