import { getPosition, type Position } from '@/platform/position';
import { i18n } from '@/translations';

import type { Verdict } from './documents';

/** `accuracy` is in metres. */
export type Fix = { confidence: 'high' | 'low' | 'none'; lat: number; lng: number; accuracy: number };

export function fixOf(position: Position | undefined): Fix {
  if (!position) return { confidence: 'none', lat: 0, lng: 0, accuracy: 0 };
  const { latitude: lat, longitude: lng, accuracy } = position;
  return { confidence: accuracy > 0 && accuracy <= 30 ? 'high' : 'low', lat, lng, accuracy };
}

/** Asks for the permission and the position. Never fails. */
export async function fetchGps(): Promise<Fix> {
  const { position } = await getPosition({
    title: i18n.t('Location required'),
    message: i18n.t('{{brand}} needs your location to verify where evidence is being submitted from.'),
    allow: i18n.t('Allow'),
    deny: i18n.t('Deny'),
  });
  return fixOf(position);
}

export const evidenceInput = (TaskScheduleId: string, { lat, lng, accuracy }: Fix, takenAt: Date) => ({
  TaskScheduleId,
  TaskMilestoneId: null,
  GpsLat: lat,
  GpsLng: lng,
  GpsAccuracyM: accuracy,
  GpsPermission: true,
  CapturedAt: takenAt.toISOString(),
  LinkedLeadId: null,
  LinkedKycUserId: null,
  LinkedMotorPolicyId: null,
  LinkedMfFolioId: null,
});

/** What to tell the user of the server's answer; nothing when it has stored no evidence. */
export function newsOf(verdict: Verdict | undefined) {
  if (!verdict?.Evidence) return undefined;
  const progress = `${verdict.ProgressCount ?? 0}/${verdict.TargetCount ?? 0}`;
  const news = (title: string, body: string) => ({
    title: i18n.t(title, { progress }),
    body: i18n.t(body),
  });
  if (verdict.AssignmentCompleted) {
    return news('{{progress}} done — assignment completed!', "You'll get a push when your Leader sees it.");
  }
  return verdict.AutoApproved === false
    ? news(
        'Submitted — pending review ({{progress}})',
        'Your Leader will see this in their queue and approve or reject it.',
      )
    : news('Submitted and counted ({{progress}})', 'GPS + replay checks passed — auto-approved.');
}
