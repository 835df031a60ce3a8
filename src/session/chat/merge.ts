type Timed = { createdAt?: string };

export const timeOf = ({ createdAt }: Timed): number => Date.parse(createdAt ?? '') || 0;

/** Puts entries into a list by their times; both begin with the newest. What is held keeps its order. */
export function insertByTime<Entry extends Timed>(held: readonly Entry[], fresh: readonly Entry[]): Entry[] {
  const merged = [...held];
  let at = 0;
  for (const entry of fresh) {
    const time = timeOf(entry);
    for (let other = merged[at]; other && timeOf(other) >= time; other = merged[at]) at += 1;
    merged.splice(at, 0, entry);
    at += 1;
  }
  return merged;
}
