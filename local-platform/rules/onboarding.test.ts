import { userOf } from '../data/users';
import { ask, db, sharePlatform } from '../testing';
import { reviewKyc } from './onboarding';

sharePlatform();

const user = (key: string) => userOf(db(), key);
const own = (key: string) => ({ UserId: user(key).Id });
const stagesOf = (key: string) => [user(key).Status, db().find('PosInsurance', own(key))?.Status];

describe('papers', () => {
  const picture = { name: 'card', type: 'image/png', body: Buffer.from('card') };
  const hand = (key: string, Field: string, Kyc: object, File1?: object) =>
    ask(
      key,
      'mutation($Kyc: Map, $File1: Upload, $Field: String!) { UpdateMyKyc(Kyc: $Kyc, File1: $File1, Field: $Field) { Kyc { Status } } }',
      { Kyc, Field, File1 },
    );

  test.each([
    ['newpartner', 'Pan', { Pan: 'ABC' }, picture, 'INVALID_PAN_NUMBER'],
    ['newpartner', 'Pan', { Pan: 'ABCPD1234E' }, undefined, 'ERR_DOC_MISSING'],
    ['newpartner', 'Pan', { Pan: 'ABCPD1234E' }, { ...picture, type: 'text/html' }, 'ERR_INVALID_FILE'],
    ['newpartner', 'Aadhaar', { Aadhaar: '234567890123' }, picture, 'ERR_DOC_MISSING'],
    ['partner', 'Pan', { Pan: 'ABCPD1234E' }, picture, 'ERR_KYC_VERIFIED'],
  ])('%s: %s %j is refused', async (key, Field, Kyc, file, code) => {
    expect(await hand(key, Field, Kyc, file)).toMatch(code);
  });

  test('a rejection stands until the PAN is sent anew', async () => {
    const review = () => {
      reviewKyc(db(), user('rejectedkyc').Id);
      return db().find('Kyc', own('rejectedkyc'))?.Status;
    };
    await hand('rejectedkyc', 'Education', { Education: 'HSC', Status: 'VERIFIED' });
    expect(review()).toBe('REJECTED');
    expect(await hand('rejectedkyc', 'Pan', { Pan: 'abcpd1234z' })).toEqual({ Kyc: { Status: 'SUBMITTED' } });
    expect(review()).toBe('REJECTED');
    await hand('rejectedkyc', 'Pan', { Pan: 'ABCPD1234E' });
    expect([review(), ...stagesOf('rejectedkyc')]).toEqual(['VERIFIED', 'Course', 'Course']);
  });

  test('only a customer with papers becomes a partner', async () => {
    const convert = (key: string) => ask(key, 'mutation { ConvertUserToPos { Role Status } }');
    db().update('Kyc', db().find('Kyc', own('user'))!.Id, { Status: 'NOT_SUBMITTED' });
    expect(await convert('user')).toMatch('ERR_KYC_PENDING');
    expect(await convert('waiting')).toEqual({ Role: 'POS', Status: 'Course' });
  });

  test('everybody accepts the terms for themselves, staff too', async () => {
    const accept = (key: string) => ask('tl', `mutation { AcceptMyTerms(UserId: "${user(key).Id}") }`);
    expect([await accept('newpartner'), await accept('tl')]).toEqual(['ERR_PERMISSION', 'Success']);
    expect(db().find('PosInsurance', own('tl'))?.TermsAgreed).toBe(true);
  });
});

describe('training', () => {
  const start = (key: string) =>
    ask<{ Id: string; Existing: boolean }>(
      key,
      `mutation { NewMyAttempt(QuizId: "${db().all('Quiz')[0]?.Id}") { Id Existing } }`,
    );

  test('a PDF adds its seconds, a video counts its furthest place, and the whole course opens the test', async () => {
    const CourseId = db().find('Course', { OrderNo: 1 })!.Id;
    await ask('learner', `mutation { MyCourseAttempt(Input: { CourseId: "${CourseId}" }) { Id } }`);
    const [video, first, second] = db()
      .where('SessionAttempt', { ...own('learner'), CourseId })
      .map(({ Id }) => Id);
    const report = async (
      Id: string | undefined,
      CompletedMins: number,
      CurPageTime: number,
      key = 'learner',
    ) => {
      await ask(key, 'mutation($Input: Map) { UpdateMySessionAttempt(Input: $Input) { Completed } }', {
        Input: { Id, CompletedMins, CurPageTime },
      });
      return db().get('SessionAttempt', Id)?.CompletedMins;
    };
    expect([await report(video, 2, 2), await report(video, 3, 3), await report(video, -2, 1)]).toEqual([
      2, 3, 3,
    ]);
    expect([await report(first, 2, 1), await report(first, 2, 1), await report(first, 2, 1, 'bl')]).toEqual([
      2, 4, 4,
    ]);
    expect(await start('learner')).toMatch('ERR_COURSE_PENDING');
    expect([await report(video, 90, 90), await report(first, 9, 1), await report(second, 9, 1)]).toEqual([
      8, 6, 4,
    ]);
    expect(stagesOf('learner')).toEqual(['Quiz', 'Quiz']);
  });

  test('an attempt is its owner’s, hides the right answers while open, and is graded once', async () => {
    const { Id, Existing } = await start('examinee');
    expect(Existing).toBe(true);
    const sheet = `{ GetUserQuestions(AttemptId: "${Id}") { UserQuestions { Question { Answers { IsCorrect } } } } }`;
    const marked = async () => JSON.stringify(await ask('examinee', sheet)).match(/true/g)?.length ?? 0;
    const certificate = () =>
      ask('examinee', `{ GetMyCertificate(QuizId: "${db().all('Quiz')[0]?.Id}") { PosId } }`);
    const rows = db().where('UserQuestion', { AttemptId: Id });
    const answer = ({ Id: row, QuestionId }: (typeof rows)[number]) =>
      ask('examinee', 'mutation($Input: Map) { UpdateUserQuestionAnswer(Input: $Input) }', {
        Input: { Id: row, AttemptId: Id, UserAnswerId: db().get('QuizQuestion', QuestionId)?.$right },
      });
    expect([await ask('bl', sheet), await marked(), await certificate()]).toEqual([
      'ERR_PERMISSION',
      0,
      'ERR_NO_RECORDS',
    ]);
    expect(
      await ask('bl', `{ UserQuestions(Filters: { Conditions: ["AttemptId,=,${Id}"] }) { Count } }`),
    ).toEqual({ Count: 0 });

    await Promise.all(rows.slice(0, 8).map(answer));
    expect(await ask('examinee', `mutation { UpdateMyResult(AttemptId: "${Id}") }`)).toBe('P');
    expect(await answer(rows[11]!)).toMatch('ERR_ATTEMPT_CLOSED');
    expect([db().get('QuizAttempt', Id)?.Percentage, await marked()]).toEqual([66.67, 12]);
    expect(stagesOf('examinee')).toEqual(['Active', 'Active']);
    expect(await certificate()).toEqual({ PosId: expect.stringMatching(/^TW\d{6}$/) });
  });

  test('a partner can’t rewrite a live training', async () => {
    const before = db().all('Training')[0]!;
    const Input = { Id: before.Id, Title: 'Mine', Participants: { Ids: [] } };
    const update = 'mutation ($Input: Map) { UpdateTraining(Input: $Input) { Id } }';
    expect(await ask('partner', update, { Input })).toMatch('ERR_PERMISSION');
    expect(db().get('Training', before.Id)).toEqual(before);
  });
});

test('meetings are the administrators’, and a code counts once for each person', async () => {
  const { Id, QrToken } = db().find('Meeting', { IsActive: true })!;
  const scan = (key: string, text = QrToken) =>
    ask(key, `mutation { MarkMeetingAttendance(Input: { QrToken: "${text}" }) { Success } }`);
  const set = (key: string, IsActive: boolean) =>
    ask(key, `mutation { UpdateMeeting(Input: { Id: "${Id}", IsActive: ${IsActive} }) { IsActive } }`);
  const [yes, no] = [{ Success: true }, { Success: false }];

  expect(await ask('sm', '{ Meetings { Count } }')).toEqual({ Count: 0 });
  expect(await ask('sm', '{ MeetingAttendances { Count } }')).toEqual({ Count: 0 });
  expect(await ask('sm', 'mutation { CreateMeeting(Input: { Title: "Mine" }) { Id } }')).toBe(
    'ERR_PERMISSION',
  );
  expect(await set('sm', false)).toMatch(/^ERR_/);
  expect([await scan('partner', ''), await scan('partner'), await scan('partner')]).toEqual([no, yes, no]);
  expect([await set('admin', false), await set('admin', true)]).toEqual([
    { IsActive: false },
    expect.stringMatching('ERR_INVALID_INPUT'),
  ]);
  expect(await scan('bl')).toEqual(no);
});
