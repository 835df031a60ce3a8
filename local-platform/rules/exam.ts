import { randomInt } from 'node:crypto';

import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText } from '../engine/values';
import { finishStage } from './partners';
import { isCallers } from './training';

/** A new attempt with its sheet of unanswered questions. */
export function openAttempt(db: Db, UserId: string, QuizId: string): Rec<'QuizAttempt'> {
  const attempt = db.insert('QuizAttempt', { UserId, QuizId, CurQuestion: 0 });
  for (const { Id } of db.where('QuizQuestion', { QuizId }))
    db.insert('UserQuestion', { UserId, AttemptId: attempt.Id, QuestionId: Id });
  return attempt;
}

/** Counts the right answers and closes the attempt. */
export function grade(db: Db, attempt: Rec<'QuizAttempt'>, EndTime = new Date().toISOString()) {
  const sheet = db.where('UserQuestion', { AttemptId: attempt.Id });
  const right = sheet.filter((row) => row.UserAnswerId === db.get('QuizQuestion', row.QuestionId)?.$right);
  const Percentage = Math.round((right.length / sheet.length) * 10_000) / 100;
  const passed = Percentage >= (db.get('Quiz', attempt.QuizId)?.MinPassPercentage ?? 100);
  return db.update('QuizAttempt', attempt.Id, { Percentage, Result: passed ? 'P' : 'F', EndTime });
}

export default function exam({ db, mutation, query, record }: Api) {
  const passOf = (QuizId: unknown, { me }: Call) =>
    db.find('QuizAttempt', { UserId: me.Id, QuizId: asText(QuizId), Result: 'P' });
  const sheetOf = ({ Id }: Rec<'QuizAttempt'>) => db.where('UserQuestion', { AttemptId: Id });

  function ownAttempt(id: unknown, call: Call) {
    const attempt = db.get('QuizAttempt', asText(id));
    return attempt && isCallers(attempt, call) ? attempt : refuse('ERR_PERMISSION');
  }

  function appoint(user: Rec<'User'>, QuizId: string | null | undefined) {
    finishStage(db, user.Id, 'Quiz');
    const file = db.find('PosInsurance', { UserId: user.Id });
    if (file) db.update('PosInsurance', file.Id, { Result: 'P' });
    for (const { Id, SessionId } of db.where('SessionAttempt', { UserId: user.Id })) {
      if (db.get('CourseSession', SessionId)?.QuizId === QuizId)
        db.update('SessionAttempt', Id, { Completed: true });
    }
    if (!user.PosId) db.update('User', user.Id, { PosId: freePosId() });
  }

  function freePosId(): string {
    const PosId = `TW${randomInt(100_000, 1_000_000)}`;
    return db.find('User', { PosId }) ? freePosId() : PosId;
  }

  record('Quiz', {
    fields: { QuizId: ({ Id }) => Id, Result: ({ Id }, _args, call) => Boolean(passOf(Id, call)) },
  });
  record('QuizAttempt', { see: isCallers });
  record('UserQuestion', {
    see: isCallers,
    fields: {
      Question({ QuestionId, AttemptId }) {
        const { Id, Question, Answers, $right } = db.get('QuizQuestion', QuestionId)!;
        const isGraded = ['P', 'F'].includes(db.get('QuizAttempt', AttemptId)?.Result ?? '');
        const marked = Answers?.map((one) => ({ ...one, IsCorrect: isGraded ? one.Id === $right : null }));
        return { Id, Question, Answers: marked };
      },
    },
  });

  query('MyQuizs', () => db.all('Quiz'));

  mutation('NewMyAttempt', ({ QuizId }, { me, isCustomer }) => {
    const quiz = db.get('Quiz', asText(QuizId)) ?? refuse('ERR_NO_RECORDS');
    if (isCustomer) return refuse('ERR_PERMISSION');
    if (me.Status === 'Kyc') return refuse('ERR_KYC_PENDING', 'Your KYC must be verified before the test');
    if (me.Status === 'Course') return refuse('ERR_COURSE_PENDING', 'Please finish the training first');
    const open = db.where('QuizAttempt', { UserId: me.Id, QuizId: quiz.Id }).find(({ Result }) => !Result);
    return { Id: (open ?? openAttempt(db, me.Id, quiz.Id)).Id, Existing: Boolean(open) };
  });

  query('GetUserQuestions', ({ AttemptId }, call) => {
    const attempt = ownAttempt(AttemptId, call);
    const TimeLimit = db.get('Quiz', attempt.QuizId)?.TimeLimitMins;
    return { CurQuestion: attempt.CurQuestion, TimeLimit, UserQuestions: sheetOf(attempt) };
  });

  mutation('UpdateUserQuestionAnswer', ({ Input }, call) => {
    const { Id, AttemptId, UserAnswerId, CurQuestion } = asInput(Input);
    const attempt = ownAttempt(AttemptId, call);
    if (attempt.Result) return refuse('ERR_ATTEMPT_CLOSED', 'This test has been submitted already');
    const row = sheetOf(attempt).find((one) => one.Id === Id);
    const answer = db.get('QuizQuestion', row?.QuestionId)?.Answers?.find((one) => one.Id === UserAnswerId);
    if (!row || !answer) return refuse('ERR_INVALID_INPUT');
    db.update('UserQuestion', row.Id, { UserAnswerId: answer.Id });
    db.update('QuizAttempt', attempt.Id, { CurQuestion: Math.trunc(Number(CurQuestion)) || 0 });
    return 'Success';
  });

  mutation('UpdateMyResult', ({ AttemptId }, call) => {
    const attempt = ownAttempt(AttemptId, call);
    if (attempt.Result) return attempt.Result;
    const { Result } = grade(db, attempt);
    if (Result === 'P') appoint(call.me, attempt.QuizId);
    return Result;
  });

  mutation('QuitMyAttempt', ({ AttemptId }, call) => {
    const { Id, Result } = ownAttempt(AttemptId, call);
    const quit = { Result: 'Q', Percentage: 0, EndTime: new Date().toISOString() };
    return Result ?? db.update('QuizAttempt', Id, quit).Result;
  });

  query('GetMyResult', ({ AttemptId }, call) => {
    const attempt = ownAttempt(AttemptId, call);
    const { MinPassPercentage } = db.get('Quiz', attempt.QuizId) ?? {};
    // One that still runs has no answers to review.
    const Result = attempt.Result ?? 'Q';
    return { ...attempt, Result, MinPassPercentage, TotalQuestions: sheetOf(attempt).length };
  });

  query('GetMyCertificate', ({ QuizId }, call) => {
    const { Result, EndTime } = passOf(QuizId, call) ?? refuse('ERR_NO_RECORDS');
    const { Id, FullName, Email, PosId } = call.me;
    const { Address, District, State } = db.find('Profile', { UserId: Id }) ?? {};
    return { Name: FullName, Email, PosId, Result, Address, District, State, CertificateDate: EndTime };
  });
}
