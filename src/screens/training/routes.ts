import type { RouteTable } from '@/utils/navigation';

import type { Report, SessionRow } from './documents';

export const routes = {
  Course: () => import('./courses/CourseScreen'),
  Courses: () => import('./courses/CourseList'),
  Session: { load: () => import('./sessions/SessionScreen'), identity: ['id'] },
  SessionContent: { load: () => import('./sessions/SessionContentScreen'), instant: true },
  OnlineTest: () => import('./exam/OnlineTestScreen'),
  Test: { load: () => import('./exam/TestScreen'), identity: ['id'] },
  TestResult: { load: () => import('./result/Result'), identity: ['id'] },
  AnswerReview: { load: () => import('./result/ReviewAnswers'), identity: ['id'] },
  Certificate: () => import('./certificate/Certificate'),
} satisfies RouteTable;

/** Makes the screen below read its list again. */
export type Refetch = () => Promise<unknown>;

declare module '@/utils/navigation' {
  interface Routes {
    Course: { title?: string } | undefined;
    Courses: undefined;
    Session: { id: string; crefetch?: Refetch };
    SessionContent: { id: string; session: SessionRow; UpdateMySessionAttempt?: (report: Report) => void };
    OnlineTest: { id?: string; title?: string } | undefined;
    Test: { id: string; qrefetch?: Refetch };
    TestResult: { id: string };
    AnswerReview: { id: string };
    Certificate: { id: string };
  }
}
