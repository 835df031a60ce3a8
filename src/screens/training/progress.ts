import { serverConfig } from '@/settings';
import { secondsToTime } from '@/utils/format';
import type { Me } from '@/utils/me';

type Seconds = number | null | undefined;

export const CERTIFICATION_COURSE = 'POSP Certification Training';
export const PICTURES = 'pos/course';

export const coursePicture = (id: string) => `${serverConfig.uploadUrl}training/course/${id}/Img`;

export const secondsToMin = (seconds: number) => ({
  minute: Math.floor(seconds / 60),
  seconds: seconds % 60,
});

/** A share in whole percent, at most 100. */
export const getPer = (part: Seconds, whole: Seconds): number =>
  Math.min(100, Math.round(((part ?? NaN) / (whole ?? NaN)) * 100) || 0);

/** "1h 2m 5s", without the parts that are zero. */
export function shortDuration(seconds: Seconds): string {
  const parts = Object.entries(secondsToTime(seconds ?? 0)).filter(([, count]) => count > 0);
  return parts.map(([unit, count]) => `${count}${unit}`).join(' ') || '0s';
}

/** Until a partner is certified, only the course that certifies is open. */
export const isLocked = (name: string | null, me: Pick<Me, 'Status' | 'PosInsurance'> | null): boolean =>
  me?.PosInsurance?.OtherPos === false && me.Status !== 'Active' && name !== CERTIFICATION_COURSE;

export type Filter = 'All' | 'Latest' | 'In progress' | 'Completed';

export function isUnder(
  filter: Filter,
  course: { NoOfMins: Seconds; CourseAttempt?: { CompletedMins: Seconds } | null },
): boolean {
  const [length, done] = [course.NoOfMins ?? 0, course.CourseAttempt?.CompletedMins ?? 0];
  if (filter === 'All') return true;
  if (length <= 0 || done <= 0) return false;
  return filter === (done >= length ? 'Completed' : 'In progress');
}

/** The quiz that counts: the first, with the values of the last row that has its `Id`. */
export const firstQuiz = <Quiz extends { Id: string }>(rows: readonly Quiz[] | null | undefined) =>
  rows?.findLast(({ Id }) => Id === rows[0]?.Id);
