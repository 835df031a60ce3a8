import type { RouteTable } from '@/utils/navigation';

export const routes = {
  MeetingList: () => import('./MeetingList'),
  MeetingCreate: () => import('./MeetingCreate'),
  MeetingAttendance: { load: () => import('./MeetingAttendance'), identity: ['meetingId'] },
  MeetingScanner: () => import('./MeetingScanner'),
} satisfies RouteTable;

declare module '@/utils/navigation' {
  interface Routes {
    MeetingList: undefined;
    MeetingCreate: undefined;
    MeetingAttendance: { meetingId?: string; title?: string };
    MeetingScanner: undefined;
  }
}
