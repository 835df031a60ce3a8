import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Chips } from '@/components/ui/Chips';
import { Loaded } from '@/components/ui/Loaded';
import { Notice } from '@/components/ui/Notice';
import { SmallButton } from '@/components/ui/SmallButton';
import { useEntries } from '@/entries/useEntries';
import { reasonOf, type Outcome } from '@/graphql/outcome';
import { noteSave } from '@/graphql/saves';
import { useCorrection } from '@/hooks/useCorrection';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { writeDay } from '@/utils/dates';
import { joined } from '@/utils/string';

import { punchesOf } from '../days';
import type { Attendance } from '../documents';
import { Caption, Field, FormSheet, TimeFields, type SheetProps } from '../FormSheet';
import { leaveTrace, overrideTrace } from '../storedDays';
import { clockTime, monthOfDay } from '../time';
import { accents, tones } from '../tones';
import { layout, News, Words } from '../words';
import {
  APPLY_LEAVE_FOR_EMPLOYEE,
  CREATE_ATTENDANCE_OVERRIDE_REQUEST,
  TEAM_LEAVE_REQUESTS,
} from './documents';
import { useMemberMonth } from './useMemberMonth';

export type EditTarget = {
  dateStr: string;
  empId: string | null;
  displayName: string;
};

const TABS = ['Attendance', 'Apply Leave'];
const TYPES = ['CL', 'PL', 'SL', 'WFH', 'Permission', 'LOP'];

/** Only the form: whether the clock has such a time is the server's to say. */
const isTime = (text: string) => /^\d\d:\d\d$/.test(text);

function valuesOf(existing: Attendance | undefined) {
  const checkIn = clockTime(existing?.CheckInTime);
  return {
    tab: 'Attendance',
    checkIn: checkIn ?? '09:00',
    checkOut: (checkIn && clockTime(existing?.CheckOutTime)) ?? '',
    notes: (checkIn && existing?.Notes) ?? '',
    type: 'CL',
    from: '09:00',
    to: '10:00',
    reason: '',
    error: '',
  };
}

type Values = ReturnType<typeof valuesOf>;
const wordings = { checkIn: { label: 'Check-in' }, checkOut: { label: 'Check-out' } };
type Props = SheetProps & {
  payload: EditTarget;
  onDone: (message: string) => void;
};

/** Asks for a member's times of one day to be set, or records leave for that day. */
export function EditAttendanceModal({ payload, onDone, ...sheet }: Props) {
  const { t } = useTranslation();
  const [apply, applying] = useSave(APPLY_LEAVE_FOR_EMPLOYEE, { silent: true });
  const { dateStr, empId, displayName } = payload;
  const month = useMemberMonth(empId, monthOfDay(dateStr));
  const existing = month.dayAt(dateStr).attendance;
  const [form, setForm, corrected] = useEntries(existing, valuesOf, wordings);
  const change = (values: Partial<Values>) => setForm((old) => ({ ...old, ...values }));
  const inFront = useRef<EditTarget>(undefined);
  useEffect(() => {
    inFront.current = sheet.visible ? payload : undefined;
  }, [sheet.visible, payload]);
  const bind = (name: keyof Values) => ({
    value: form[name],
    onChangeText: (text: string) => change({ [name]: text }),
  });

  const subtitle = `${displayName} · ${writeDay(dateStr)}`;
  const day = { EmployeeId: empId, Date: dateStr };
  // An earlier correction may have been approved while the sheet was open.
  const [request, requesting] = useCorrection(CREATE_ATTENDANCE_OVERRIDE_REQUEST, {
    forms: [corrected],
    readAgain: month.reading.readAgain,
    variables: () => ({
      Input: {
        ...day,
        CheckInTime: `${dateStr}T${form.checkIn}`,
        ...(form.checkOut && { CheckOutTime: `${dateStr}T${form.checkOut}` }),
        Notes: form.notes,
      },
    }),
    silent: true,
  });
  const current = punchesOf(existing);
  const isLeave = form.tab !== 'Attendance';
  const isPermission = form.type === 'Permission';

  function tell(error: string) {
    if (inFront.current === payload) change({ error });
    else Alert.alert(subtitle, error);
  }

  async function settle(sent: Promise<Outcome<unknown>>, done: string, failed: string) {
    change({ error: '' });
    const outcome = await sent;
    if (!outcome.ok) return tell(reasonOf(outcome, failed));
    noteSave();
    onDone(done);
  }

  function requestOverride() {
    if (!isTime(form.checkIn)) return change({ error: t('Enter check-in time in HH:MM format') });
    if (form.checkOut && !isTime(form.checkOut))
      return change({ error: t('Enter check-out time in HH:MM format') });
    return settle(
      request(({ Input }) => overrideTrace(Input)),
      'Override request submitted for approval!',
      'Failed to submit request',
    );
  }

  function applyLeave() {
    const [FromTime, ToTime] = isPermission ? [form.from, form.to] : ['', ''];
    if (isPermission && !(isTime(FromTime) && isTime(ToTime)))
      return change({ error: t('Permission requires valid From and To times (HH:MM)') });
    const Input = { ...day, Type: form.type, FromTime, ToTime, Reason: form.reason };
    return settle(
      apply({ Input }, leaveTrace(TEAM_LEAVE_REQUESTS, Input)),
      'Leave applied successfully!',
      'Failed to apply leave',
    );
  }

  const busy = requesting || applying;
  const foot = (
    <>
      <News kind="label" color={accents.red}>
        {form.error}
      </News>
      <View style={layout.row}>
        {!busy && (
          <SmallButton beside quiet text="Cancel" color={tones.neutral.ink} onPress={sheet.onClose} />
        )}
        <SmallButton
          beside
          text={isLeave ? t('Apply {{type}}', { type: t(form.type) }) : 'Submit Request'}
          color={isLeave ? accents.green : accents.blue}
          busy={busy}
          onPress={isLeave ? applyLeave : requestOverride}
        />
      </View>
    </>
  );

  return (
    <FormSheet
      {...sheet}
      title={existing ? 'Edit Attendance' : 'Add Attendance'}
      subtitle={subtitle}
      foot={foot}
    >
      <Chips
        role="tab"
        options={TABS.map((value) => ({ value, label: t(value) }))}
        value={form.tab}
        onChange={(tab) => change({ tab, error: '' })}
        color={accents.blue}
      />
      <Notice tone={tones.note} icon="information-circle-outline">
        {t(
          isLeave
            ? 'Leave will be recorded as Approved since you are applying on behalf of the employee.'
            : 'Override requests are sent for approval to your manager. Attendance will be updated once approved.',
        )}
      </Notice>
      {isLeave ? (
        <>
          <View>
            <Caption text="Leave Type" />
            <Chips
              options={TYPES.map((value) => ({ value, label: t(value) }))}
              value={form.type}
              onChange={(type) => change({ type })}
              color={accents.green}
            />
          </View>
          {isPermission && (
            <TimeFields
              fields={[
                { label: 'From Time', placeholder: '09:00', ...bind('from') },
                { label: 'To Time', placeholder: '10:00', ...bind('to') },
              ]}
            />
          )}
          <Field
            multiline
            label="Reason (optional)"
            placeholder="Reason shown on the leave record..."
            {...bind('reason')}
          />
        </>
      ) : (
        <Loaded block read={month.reading}>
          <Words kind="body">
            {existing &&
              joined(
                '  ',
                `${t('Current')}: ${t('In')} ${current.checkIn ?? '—'}`,
                current.checkOut && `${t('Out')} ${current.checkOut}`,
              )}
          </Words>
          <TimeFields
            fields={[
              { label: 'Check-in Time (IST)', placeholder: '09:00', ...bind('checkIn') },
              { label: 'Check-out Time (IST, optional)', placeholder: '18:00', ...bind('checkOut') },
            ]}
          />
          <Field multiline label="Notes (optional)" placeholder="Reason for override..." {...bind('notes')} />
        </Loaded>
      )}
    </FormSheet>
  );
}
