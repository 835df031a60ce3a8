import type { SessionRow } from '../../src/screens/training/documents';
import type { routes } from '../../src/screens/training/routes';
import type { Make, Rows } from '../rows';

const attempt =
  (Result?: string): Make<{ id: string }> =>
  (db, me) => ({
    id: db.where('QuizAttempt', { UserId: me.Id }).find((row) => (row.Result ?? undefined) === Result)!.Id,
  });

const session =
  (Type: string): Make<{ id: string; session: SessionRow }> =>
  (db, me) => {
    const lesson = db.find('CourseSession', { Type })!;
    const progress = db.find('SessionAttempt', { UserId: me.Id, SessionId: lesson.Id });
    return { id: lesson.CourseId!, session: { ...lesson, ...progress } as SessionRow };
  };

export const rows: Rows<typeof routes> = {
  Course: [{}, { as: 'examinee' }],
  Courses: { as: 'examinee' },
  Session: { params: (db) => ({ id: db.find('Course', { OrderNo: 2 })!.Id }) },
  SessionContent: [{ params: session('Video') }, { as: 'examinee', params: session('Quiz') }],
  OnlineTest: { as: 'examinee' },
  Test: { as: 'examinee', params: attempt(), forgets: 'saved' },
  TestResult: [{ as: 'examinee', params: attempt('F') }, { params: attempt('P') }],
  AnswerReview: { as: 'examinee', params: attempt('F') },
  Certificate: { params: (db) => ({ id: db.all('Quiz')[0]!.Id }) },
};
