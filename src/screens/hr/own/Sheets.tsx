import { useMe } from '@/utils/me';

import type { Attendance } from '../documents';
import { ApplyLeaveModal } from './ApplyLeaveModal';
import type { OwnSheet } from './DayActions';
import { MarkAttendanceModal } from './MarkAttendanceModal';
import type { MyMonth } from './useMyMonth';

export type SheetsProps = {
  sheet?: OwnSheet;
  setSheet: (sheet?: OwnSheet) => void;
  version: 'dashboard' | 'monthPage';
  mine: MyMonth;
  attendance?: Attendance;
  onSuccess: (message: string) => void;
};

/** What an employee fills in for one day: a punch, and a request for leave. */
export default function Sheets({ sheet, setSheet, version, mine, attendance, onSuccess }: SheetsProps) {
  const me = useMe();
  const closing = {
    onClose: () => setSheet(undefined),
    onFailure: mine.reload,
    onSuccess(message: string) {
      setSheet(undefined);
      onSuccess(message);
    },
  };
  const ofDashboard = version === 'dashboard' && {
    allowWfh: Boolean(me?.Employee?.AllowWfh),
    leaveBalances: mine.balances.answer,
  };
  return (
    <>
      <MarkAttendanceModal {...closing} visible={sheet === 'punch'} todayAttendance={attendance} />
      <ApplyLeaveModal {...closing} {...ofDashboard} version={version} visible={sheet === 'leave'} />
    </>
  );
}
