import { palette } from '@/theme/palette';
import { AMBER, GREEN } from '@/theme/workspace';

export const PIPELINE_STAGES = ['Kyc', 'Course', 'Quiz', 'Active'] as const;
type Stage = (typeof PIPELINE_STAGES)[number];
type Status = string | null | undefined;

export const STAGE_META: Record<Stage, { text: string; color: string; bg: string }> = {
  Kyc: { text: 'KYC Pending', color: AMBER, bg: palette.amber50 },
  Course: { text: 'Course Pending', color: '#4f6ef7', bg: '#eef0fb' },
  Quiz: { text: 'Quiz Pending', color: palette.violet500, bg: '#f4f0fd' },
  Active: { text: 'Active LP', color: GREEN, bg: '#e8f9ef' },
};

/** What is no stage reads as the first one. */
export const metaOf = (status: Status) =>
  STAGE_META[PIPELINE_STAGES.find((stage) => stage === status) ?? 'Kyc'];

/** In the order of the stages. What is no stage is counted nowhere. */
export const stageCounts = (recruits: readonly { Status: Status }[]) =>
  PIPELINE_STAGES.map((stage) => recruits.filter(({ Status }) => Status === stage).length);

// No screen uses what follows.

export const nextStage = (status: Status): Stage | null =>
  PIPELINE_STAGES.find((_, at) => at > 0 && PIPELINE_STAGES[at - 1] === status) ?? null;
