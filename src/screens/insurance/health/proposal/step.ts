import type { StepProps } from '@/components/forms/wizard/AnimatedMultiStep';

import type { HealthRecord, StoredMember } from '../../shared/healthDocuments';

/** What every step of the proposal is told. */
export type Proposal = {
  health: HealthRecord;
  /** Reads the record again, for what the answer of a save does not carry. */
  refetch: () => Promise<unknown>;
  /** The same, for the save of what stands in it. */
  readAgain: () => Promise<unknown>;
  Insurer: string;
  Product: string;
};

/** Each step saves its own part, and the record tells the others. */
export type ProposalStepProps = StepProps<object, Proposal>;

export const insuredOf = ({ Members }: HealthRecord) => (Members ?? []).filter(({ Insure }) => Insure);

/** "Uma Rao (Spouse)". */
export const nameAndRelation = ({ Name, Relation }: StoredMember, t: (text: string) => string) =>
  `${Name ?? ''} (${t(Relation ?? '')})`.trim();

/** A member as it was read, for sending back. */
export const withoutTypeName = ({ __typename: _type, ...member }: StoredMember & { __typename?: string }) =>
  member;
