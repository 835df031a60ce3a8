import { Roles } from '@/utils/roles';

import type { Member } from './documents';

export type Entry = {
  /** The person as first met. */
  data: Member;
  /** Null until the direct reports were loaded. */
  children: readonly string[] | null;
  childrenTotal: number;
  expanded: boolean;
  loading: boolean;
  /** The first page could not be read. */
  failed?: boolean;
  loadingMore: boolean;
};

export type Entries = ReadonlyMap<string, Entry>;
export type Level = { count: number; members: readonly Member[] };
/** Reads a person's direct reports from an offset on, and throws when it cannot. */
export type ReadLevel = (parentId: string, skip: number) => Promise<Level>;

export const idOf = (member: Member) => member.UserId ?? '';
const sizeOf = (member: Member) => member.DescendantCount ?? 0;
const levelOf = (member: Member) => Roles[member.User?.Role ?? ''] ?? 0;

const entryOf = (data: Member): Entry => ({
  data,
  children: null,
  childrenTotal: 0,
  expanded: false,
  loading: false,
  loadingMore: false,
});

/** What is known of the people below one user. An entry that a change leaves alone keeps its identity. */
export class Tree {
  entries: Entries;
  private listeners = new Set<() => void>();

  constructor(
    root: Member,
    private readonly read: ReadLevel,
  ) {
    this.entries = new Map([[idOf(root), entryOf(root)]]);
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** Opens or closes a person's level; the first time, it is loaded. */
  loadChildren = async (member: Member) => {
    const id = idOf(member);
    const entry = this.entries.get(id) ?? entryOf(member);
    if (entry.loading) return;
    if (entry.children) return this.change(id, { expanded: !entry.expanded });
    this.change(id, { loading: true, failed: false }, [member]);
    await this.take(id, { loading: false }, { expanded: true });
    if (!this.entries.get(id)?.children) this.change(id, { failed: true });
  };

  loadMoreChildren = async (id: string) => {
    if (this.entries.get(id)?.loadingMore !== false) return;
    this.change(id, { loadingMore: true });
    await this.take(id, { loadingMore: false });
  };

  collapseAll = () =>
    this.publish(
      new Map(
        [...this.entries].map(([id, entry]) => [id, entry.expanded ? { ...entry, expanded: false } : entry]),
      ),
    );

  /** Adds the next page of a level. A failure leaves it as it was, to be asked for again. */
  private async take(id: string, always: Partial<Entry>, answered: Partial<Entry> = {}) {
    const held = this.entries.get(id)?.children ?? [];
    const level = await this.read(id, held.length).catch(() => undefined);
    const data = this.entries.get(id)?.data;
    if (!level || !data) return this.change(id, always);
    const own = level.members.find((member) => idOf(member) === id);
    const reports = level.members
      .filter((member) => member !== own)
      .sort((one, other) => sizeOf(other) - sizeOf(one) || levelOf(other) - levelOf(one));
    const children = [...new Set([...held, ...reports.map(idOf)])];
    this.change(
      id,
      {
        ...always,
        ...answered,
        children,
        // After a page with nobody new, "Load more" would bring the same page for ever.
        childrenTotal: children.length > held.length ? level.count : children.length,
        data: own ? { ...data, DescendantCount: own.DescendantCount } : data,
      },
      reports,
    );
  }

  private change(id: string, changes: Partial<Entry>, met: readonly Member[] = []) {
    const entries = new Map(this.entries);
    for (const member of met) if (!entries.has(idOf(member))) entries.set(idOf(member), entryOf(member));
    const entry = entries.get(id);
    if (entry) entries.set(id, { ...entry, ...changes });
    this.publish(entries);
  }

  private publish(entries: Entries) {
    this.entries = entries;
    this.listeners.forEach((listener) => listener());
  }
}

export type Line = {
  id: string;
  /** A person, or what stands in their open level. */
  kind: 'person' | 'loading' | 'failed' | 'nobody' | 'more';
  depth: number;
  member: Member;
  /** None for a search result that was never opened. */
  entry?: Entry;
};

/** The open parts of the tree below some people as one list, so that only the lines in sight need be drawn. */
export function linesOf(entries: Entries, tops: readonly Member[]): Line[] {
  const lines: Line[] = [];
  function add(member: Member, above: readonly string[]) {
    const path = [...above, idOf(member)];
    const entry = entries.get(idOf(member));
    const push = (kind: Line['kind'], depth: number) =>
      lines.push({ id: `${path.join('/')} ${kind}`, kind, depth, member, entry });
    push('person', above.length);
    if (entry?.loading) push('loading', path.length);
    if (entry?.failed) push('failed', path.length);
    if (!entry?.expanded || !entry.children) return;
    for (const id of entry.children) {
      const child = entries.get(id);
      if (child && !path.includes(id)) add(child.data, path);
    }
    if (!entry.children.length) push('nobody', path.length);
    else if (entry.children.length < entry.childrenTotal) push('more', path.length);
  }
  for (const top of tops) add(top, []);
  return lines;
}
