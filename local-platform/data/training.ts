import { hourMs } from '../engine/clock';
import type { Rec } from '../engine/records';
import type { Seeds } from '../engine/seeds';
import { grade, openAttempt } from '../rules/exam';
import { enrol, setProgress } from '../rules/training';
import { questions, syllabus } from './training.syllabus';
import { userOf } from './users';

export const after = ['people'];

/** Topic, the trainer's key, and in how many hours it starts. */
const liveTrainings = [
  ['Closing a motor renewal on the first call', 'tl', -0.25],
  ['Health plans for senior citizens', 'bl', 48],
  ['Reading a credit report with the customer', 'sm', -26],
  ['Last week’s product round-up', 'sm', -120],
] as const;

function addQuiz(seeds: Seeds) {
  const { Id: QuizId } = seeds.db.insert('Quiz', {
    Name: 'POSP Certification Test',
    NoOfQuestions: questions.length,
    TimeLimitMins: 30,
    TimePerQstnSecs: 150,
    MinPassPercentage: 60,
  });
  for (const [Question, ...texts] of questions) {
    const answers = texts.map((Answer) => ({ Id: seeds.id(), Answer }));
    const Answers = answers.toSorted((one, other) => one.Id.localeCompare(other.Id));
    seeds.db.insert('QuizQuestion', { QuizId, Question, Answers, $right: answers[0]?.Id });
  }
  return QuizId;
}

const addCourses = ({ db, files }: Seeds, QuizId: string) =>
  Object.entries(syllabus).map(([Name, lessons], at) => {
    const NoOfMins = lessons.reduce((sum, { seconds }) => sum + seconds, 0);
    const course = db.insert('Course', { Name, NoOfMins, OrderNo: at + 1, QuizId: at ? null : QuizId });
    for (const { title, type, seconds, text } of lessons) {
      const { Id } = db.insert('CourseSession', {
        CourseId: course.Id,
        Title: title,
        Type: type,
        NoOfMins: seconds,
        QuizId: type === 'Quiz' ? QuizId : null,
      });
      if (text) files.put(`training/session/${Id}/Pdf`, files.pdf(title, text));
    }
    return course;
  });

export default function training(seeds: Seeds) {
  const { db } = seeds;
  const QuizId = addQuiz(seeds);
  const [certification, motor, health] = addCourses(seeds, QuizId);

  function study(key: string, course: Rec<'Course'>, share: number) {
    const { UserId, CourseId } = enrol(db, userOf(db, key).Id, course);
    for (const attempt of db.where('SessionAttempt', { UserId, CourseId }))
      if (attempt.NoOfMins) setProgress(db, attempt, Math.round(attempt.NoOfMins * share), 0);
  }
  function sit(user: Rec<'User'>, mistakes: number, day: string) {
    const attempt = openAttempt(db, user.Id, QuizId);
    db.where('UserQuestion', { AttemptId: attempt.Id }).forEach(({ Id, QuestionId }, at) => {
      const { Answers, $right } = db.get('QuizQuestion', QuestionId)!;
      const chosen = Answers?.find((answer) => (answer.Id === $right) === at >= mistakes);
      db.update('UserQuestion', Id, { UserAnswerId: chosen?.Id });
    });
    grade(db, attempt, day);
  }

  study('examinee', certification!, 1);
  study('partner', certification!, 1);
  study('partner', motor!, 0.4);
  study('partner', health!, 1);
  sit(userOf(db, 'examinee'), 7, seeds.daysAgo(1));
  openAttempt(db, userOf(db, 'examinee').Id, QuizId);
  for (const user of db.all('User').filter(({ $key, PosId }) => $key && PosId))
    sit(user, 2, user.CreatedAt ?? seeds.daysAgo(30));

  const quarter = hourMs / 4;
  liveTrainings.forEach(([Title, key, hours], at) => {
    const trainer = userOf(db, key);
    const start = Math.floor(Date.now() / quarter) * quarter + hours * hourMs;
    db.insert('Training', {
      Title,
      ConductingPerson: trainer.FullName,
      Description: db.find('Role', { Name: trainer.Role })?.DispName,
      Image: `profile/${trainer.Id}/Img`,
      StartTime: new Date(start).toISOString(),
      EndTime: new Date(start + 2 * hourMs).toISOString(),
      CreatedAt: seeds.daysAgo(7 + at),
    });
  });
}
