import { timeOfDay, dayOf } from '../engine/clock';
import { page } from '../engine/pages';
import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText } from '../engine/values';
import { finishStage } from './partners';

const certificationCourse = 'POSP Certification Training';

export const isCallers = ({ UserId }: { UserId?: string | null }, { me }: Call) => UserId === me.Id;

/** The user's attempt at a course, with one at each of its sessions; made when there is none. */
export function enrol(db: Db, UserId: string, { Id: CourseId, NoOfMins }: Rec<'Course'>) {
  const known = db.find('CourseAttempt', { UserId, CourseId });
  if (known) return known;
  const fresh = { UserId, CourseId, CompletedMins: 0, Completed: false };
  for (const session of db.where('CourseSession', { CourseId }))
    db.insert('SessionAttempt', {
      ...fresh,
      SessionId: session.Id,
      NoOfMins: session.NoOfMins,
      CurPageTime: 0,
    });
  return db.insert('CourseAttempt', { ...fresh, NoOfMins });
}

/** Sets how far a session has come, and adds its course up again. */
export function setProgress(db: Db, attempt: Rec<'SessionAttempt'>, seconds: number, CurPageTime: number) {
  const { UserId, CourseId } = attempt;
  const length = attempt.NoOfMins ?? 0;
  const done = Math.min(seconds, length);
  db.update('SessionAttempt', attempt.Id, { CompletedMins: done, CurPageTime, Completed: done === length });
  const course = db.find('CourseAttempt', { UserId, CourseId })!;
  const sessions = db.where('SessionAttempt', { UserId, CourseId });
  const CompletedMins = sessions.reduce((sum, session) => sum + (session.CompletedMins ?? 0), 0);
  return db.update('CourseAttempt', course.Id, {
    CompletedMins,
    Completed: CompletedMins === course.NoOfMins,
  });
}

/** The course may be taken before the papers are verified: then it counts from the verification on. */
export function countCourse(db: Db, UserId: string): void {
  const CourseId = db.find('Course', { Name: certificationCourse })?.Id;
  if (db.find('CourseAttempt', { UserId, CourseId })?.Completed) finishStage(db, UserId, 'Course');
}

const wholeSeconds = (value: unknown) => Math.max(0, Math.round(Number(value)) || 0);

export default function training({ db, files, call, mutation, query, record }: Api) {
  const attemptAt = (course: Rec<'Course'>, { me }: Call) =>
    db.find('CourseAttempt', { UserId: me.Id, CourseId: course.Id });
  const courseOf = (id: unknown) => db.get('Course', asText(id)) ?? refuse('ERR_NO_RECORDS');

  record('Course', {
    fields: {
      CourseAttempt: (course, _args, caller) => attemptAt(course, caller) ?? null,
      CompletedMins: (course, _args, caller) => attemptAt(course, caller)?.CompletedMins ?? 0,
    },
  });
  record('CourseAttempt', { see: isCallers });
  record('SessionAttempt', { see: isCallers });
  record('Training', {
    writable: ['Participants'],
    fields: { MeetingLink: ({ Id }) => files.addressOf(`meet/${Id}`) },
  });

  query('MyCourses', () => db.all('Course'));

  mutation('MyCourseAttempt', ({ Input }, { me }) => enrol(db, me.Id, courseOf(asInput(Input).CourseId)));

  query('MySessions', ({ CourseId }, { me }) =>
    db.where('SessionAttempt', { UserId: me.Id, CourseId: courseOf(CourseId).Id }).map((attempt) => {
      const { Title, Type, Url, QuizId } = db.get('CourseSession', attempt.SessionId) ?? {};
      return { ...attempt, Title, Type, Url, QuizId };
    }),
  );

  mutation('UpdateMySessionAttempt', ({ Input }, caller) => {
    const report = asInput(Input);
    const attempt = db.get('SessionAttempt', asText(report.Id));
    if (!attempt || !isCallers(attempt, caller)) return refuse('ERR_PERMISSION');
    const kind = db.get('CourseSession', attempt.SessionId)?.Type;
    if (kind === 'Quiz') return refuse('ERR_INVALID_INPUT');
    const [before, place] = [attempt.CompletedMins ?? 0, wholeSeconds(report.CurPageTime)];
    // Each report of a video holds all that was seen since it was opened: adding them would count that again and again.
    const seconds = kind === 'Video' ? Math.max(before, place) : before + wholeSeconds(report.CompletedMins);
    const { Completed, UserId, CourseId } = setProgress(db, attempt, seconds, place);
    countCourse(db, caller.me.Id);
    return { Completed, SessionAttempts: db.where('SessionAttempt', { UserId, CourseId }) };
  });

  call('GET meet/', ({ path }) => {
    const live = db.get('Training', path.split('/').filter(Boolean).at(-1));
    const site = 'Online meeting';
    if (!live?.StartTime) return page({ site, title: 'No such meeting', outcome: 'failure', status: 404 });
    return page({
      site,
      title: live.Title ?? '',
      text: 'This page stands for the meeting room. The host will let you in.',
      facts: { Host: live.ConductingPerson, Day: dayOf(live.StartTime), Time: timeOfDay(live.StartTime) },
    });
  });
}
