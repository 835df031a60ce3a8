import { createHash } from 'node:crypto';

import { timeOf } from '../engine/clock';
import { secretName } from '../engine/files';
import { refuse } from '../engine/refusal';
import type { Api, Upload } from '../engine/rules';
import { asInput, asText } from '../engine/values';
import { assigneesOf, isCampaign, statusIdOf } from './tasks.occurrences';

/** In metres: a position that is vaguer proves no place by itself. */
const trustedAccuracy = 30;

/** Earning goals, and the evidence that moves their assignments on. */
export function campaigns({ db, files, list, mutation, record }: Api) {
  record('PospGoal', { owners: ['UserId'], edit: () => false });
  record('PospPlanItem', {
    see: ({ PlanId }, call) => call.isMine(db.get('PospGoal', db.get('PospPlan', PlanId)?.GoalId)?.UserId),
    edit: () => false,
  });
  record('PospPlan', { see: ({ GoalId }, call) => call.isMine(db.get('PospGoal', GoalId)?.UserId) });
  // The app names no user when it asks for the newest plan.
  list('PospPlans', 'PospPlan', {
    where: ({ GoalId }, { me }) => db.get('PospGoal', GoalId)?.UserId === me.Id,
  });
  record('MilestoneEvidence', {
    owners: ['SubmittedById'],
    edit: () => false,
    fields: { PhotoUrl: ({ PhotoS3Key }) => files.addressOf(`store/${PhotoS3Key}`) },
  });

  mutation('SubmitMilestoneEvidence', ({ Input, Photo }, { me }) => {
    const input = asInput(Input);
    const assignment = db.get('TaskSchedule', input.TaskScheduleId) ?? refuse('ERR_NO_RECORDS');
    if (!isCampaign(assignment)) refuse('ERR_INVALID_INPUT', 'This is a task plan and takes no evidence');
    if (!assigneesOf(assignment).includes(me.Id)) refuse('ERR_PERMISSION');
    const [TargetCount, before] = [assignment.TargetCount ?? 0, assignment.ProgressCount ?? 0];
    if (before >= TargetCount) refuse('ERR_INVALID_INPUT', 'The target of this assignment has been reached');
    const photo = Photo as Upload | undefined;
    if (!photo?.body?.length) return refuse('ERR_DOC_MISSING');
    const [GpsLat, GpsLng, accuracy] = [
      Number(input.GpsLat),
      Number(input.GpsLng),
      Number(input.GpsAccuracyM),
    ];
    if (Math.abs(GpsLat) > 90 || Math.abs(GpsLng) > 180 || timeOf(input.CapturedAt) === undefined) {
      refuse('ERR_INVALID_INPUT', 'The place or time of the photo cannot be read');
    }

    const $digest = createHash('sha256').update(photo.body).digest('hex');
    const isExact = accuracy > 0 && accuracy <= trustedAccuracy;
    const flags = [
      ...(isExact ? [] : ['LowAccuracy']),
      ...(db.find('MilestoneEvidence', { $digest }) ? ['RepeatedPhoto'] : []),
    ];
    const AutoApproved = !flags.length;
    const PhotoS3Key = `evidence/${assignment.Id}/${secretName()}.jpg`;
    files.put(PhotoS3Key, photo);
    const Evidence = db.insert('MilestoneEvidence', {
      TaskScheduleId: assignment.Id,
      SubmittedById: me.Id,
      PhotoS3Key,
      GpsLat,
      GpsLng,
      GpsConfidence: isExact ? 'high' : 'low',
      GpsSource: 'gps',
      CapturedAt: asText(input.CapturedAt),
      ReviewStatus: AutoApproved ? 'Approved' : 'Pending',
      FraudFlagsJsonb: flags,
      $digest,
    });

    const ProgressCount = before + Number(AutoApproved);
    const AssignmentCompleted = ProgressCount >= TargetCount;
    if (AutoApproved) {
      db.update('TaskSchedule', assignment.Id, {
        ProgressCount,
        ActualCommission: ((assignment.ProjectedCommission ?? 0) * ProgressCount) / TargetCount,
        StatusId: statusIdOf(db, AssignmentCompleted ? 'Completed' : 'Progress'),
      });
    }
    return { Evidence, ProgressCount, TargetCount, AssignmentCompleted, AutoApproved };
  });
}
