import { useState, type Dispatch, type SetStateAction } from 'react';

import { useMe } from '@/utils/me';

import type { Attendance } from '../documents';
import { ApplyLeaveModal } from './ApplyLeaveModal';
import type { OwnSheet } from './DayActions';
import { MarkAttendanceModal } from './MarkAttendanceModal';
import type { MyMonth } from './useMyMonth';

export type SheetsProps = {
  sheet?: OwnSheet;
  setSheet: Dispatch<SetStateAction<OwnSheet | undefined>>;
  version: 'dashboard' | 'monthPage';
  mine: MyMonth;
  attendance?: Attendance;
  onSuccess: (message: string) => void;
};

/** What an employee fills in for one day: a punch, and a request for leave. */
export default function Sheets({ sheet, setSheet, version, mine, attendance, onSuccess }: SheetsProps) {
  const me = useMe();
  // Each opening begins anew: what was discarded does not come back, also not with the app.
  const [turn, setTurn] = useState(0);
  const closing = (own: OwnSheet) => ({
    visible: sheet === own,
    onClose: () => setSheet(undefined),
    onSuccess(message: string) {
      // It may come late, while the other one is already being filled in.
      setSheet((now) => (now === own ? undefined : now));
      onSuccess(message);
    },
  });
  const ofDashboard = version === 'dashboard' && {
    allowWfh: Boolean(me?.Employee?.AllowWfh),
    leaveBalances: mine.balances.answer,
  };
  return (
    <>
      <MarkAttendanceModal {...closing('punch')} isKnown={mine.punchesKnown} todayAttendance={attendance} />
      <ApplyLeaveModal
        key={turn}
        {...closing('leave')}
        onSuccess={onSuccess}
        {...ofDashboard}
        version={version}
        onClosed={() => setTurn(turn + 1)}
      />
    </>
  );
}
