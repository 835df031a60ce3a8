import { timeOf } from '../engine/clock';
import { secretName } from '../engine/files';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { asInput, asText } from '../engine/values';

const isAdmin = (_row: unknown, call: Call) => call.reaches('Admin');

export default function meetings({ db, mutation, record }: Api) {
  record('Meeting', {
    see: isAdmin,
    edit: isAdmin,
    writable: ['IsActive'],
    check({ IsActive }) {
      if (IsActive !== false) refuse('ERR_INVALID_INPUT', 'A meeting can only be closed');
    },
    fields: { AttendeeCount: ({ Id }) => db.where('MeetingAttendance', { MeetingId: Id }).length },
  });
  record('MeetingAttendance', { see: isAdmin });

  mutation('CreateMeeting', ({ Input }, call) => {
    if (!call.reaches('Admin')) return refuse('ERR_PERMISSION');
    const { Title, Description, Location, MeetingDate } = asInput(Input);
    if (!asText(Title).trim()) return refuse('ERR_INVALID_INPUT', 'Please enter a meeting title');
    return db.insert('Meeting', {
      Title: asText(Title),
      Description: asText(Description),
      Location: asText(Location),
      MeetingDate: new Date(timeOf(MeetingDate) ?? Date.now()).toISOString(),
      QrToken: secretName(),
      IsActive: true,
    });
  });

  mutation('MarkMeetingAttendance', ({ Input }, { me }) => {
    const meeting = db.find('Meeting', { QrToken: asText(asInput(Input).QrToken) });
    if (!meeting) return { Success: false, Message: 'This is not the QR code of a meeting.' };
    if (!meeting.IsActive) return { Success: false, Message: 'This meeting is closed.' };
    const key = { MeetingId: meeting.Id, UserId: me.Id };
    if (db.find('MeetingAttendance', key))
      return { Success: false, Message: 'Your attendance is already marked.' };
    const { FullName, PosId, Mobile, Role } = me;
    const AttendedAt = new Date().toISOString();
    db.insert('MeetingAttendance', { ...key, FullName, PosId, Mobile, Role, AttendedAt });
    return { Success: true, AttendedAt };
  });
}
