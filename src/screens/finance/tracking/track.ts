type Status = {
  Name?: string | null;
  StatusGroup?: string | null;
  ExactLevel?: number | null;
  Neg?: boolean | null;
};

export type TrackStep = {
  title: string;
  isCompleted: boolean;
  isActive: boolean;
  /** The lead's status, on the active step. */
  description?: string;
  negStatus?: boolean;
};

/** Whether an application stands refused: one that was approved in the end keeps the reason of an earlier refusal. */
export const isRefused = (statuses: readonly Status[], statusName?: string | null): boolean =>
  statuses.find(({ Name }) => Name === statusName)?.Neg ?? true;

/** The groups of statuses as the steps of an application. A group without a level comes last. */
export function trackSteps(statuses: readonly Status[], statusName?: string | null): TrackStep[] {
  const groups = new Map<string, Status[]>();
  for (const status of statuses) {
    const title = status.StatusGroup || 'Others';
    groups.set(title, [...(groups.get(title) ?? []), status]);
  }
  const levelOf = (members: Status[]) =>
    Math.min(...members.map(({ ExactLevel }) => ExactLevel ?? Number.MAX_SAFE_INTEGER));
  const ordered = [...groups]
    .map(([title, members], place) => ({
      title,
      place,
      level: levelOf(members),
      held: members.find(({ Name }) => Name && Name === statusName),
    }))
    .sort((one, other) => one.level - other.level || one.place - other.place);
  const current = ordered.findIndex(({ held }) => held);
  return ordered.map(({ title, held }, index) => ({
    title,
    isCompleted: index < current,
    isActive: index === current,
    ...(index === current && { description: held?.Name ?? '', negStatus: Boolean(held?.Neg) }),
  }));
}
