type Timed = { createdAt?: string };

export const timeOf = ({ createdAt }: Timed): number => Date.parse(createdAt ?? '') || 0;

/** Puts entries into a list that begins with the newest, each by its time. What is held keeps its order. */
export function insertByTime<Entry extends Timed>(held: readonly Entry[], fresh: readonly Entry[]): Entry[] {
  const merged = [...held];
  for (const entry of fresh) {
    const at = merged.findIndex((other) => timeOf(other) < timeOf(entry));
    merged.splice(at < 0 ? merged.length : at, 0, entry);
  }
  return merged;
}
