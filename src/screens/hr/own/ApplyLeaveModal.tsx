import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Chips } from '@/components/ui/Chips';
import { Notice } from '@/components/ui/Notice';
import { WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { useShown } from '@/hooks/useShown';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { toDateStr } from '@/utils/dates';

import { APPLY_LEAVE, MY_LEAVE_REQUESTS, type LeaveBalance } from '../documents';
import { Caption, Field, FormSheet, marked, TimeFields, type SheetProps } from '../FormSheet';
import { MonthBar, MonthGrid } from '../MonthGrid';
import { leaveTrace, showLeave } from '../storedDays';
import { monthOfDay, writtenDay } from '../time';
import { accents, tones } from '../tones';
import { useSend } from '../useSend';
import { layout, Words } from '../words';
import { availableOf, BalanceBar } from './Balance';

const TYPES = ['CL', 'PL', 'SL', 'LOP', 'Permission'];
const HEADS = ['Su', 'Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa'];

const blank = {
  Type: 'CL',
  chosenDay: undefined as string | undefined,
  FromTime: '09:00',
  ToTime: '11:00',
  Reason: '',
};

/** Without colours of its own a version takes the theme's. */
const versions = {
  dashboard: {
    picksDay: true,
    capitals: true,
    from: 'From Time',
    to: 'To Time',
    chip: undefined,
    button: undefined,
  },
  monthPage: {
    picksDay: false,
    capitals: false,
    from: 'From',
    to: 'To',
    chip: accents.blue,
    button: accents.green,
  },
};

type Props = SheetProps & {
  version: keyof typeof versions;
  onSuccess: (message: string) => void;
  allowWfh?: boolean;
  leaveBalances?: readonly LeaveBalance[];
};

/** Asks for a day of leave, a permission or a day at home. The server judges the request. */
export function ApplyLeaveModal({ version, onSuccess, allowWfh, leaveBalances = [], ...sheet }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const { picksDay, capitals, from, to, chip = Colors.primary, button = Colors.primary } = versions[version];
  const [apply, sending] = useSend(APPLY_LEAVE, {
    update: (cache, { data }) => showLeave(cache, data?.ApplyLeave),
  });
  const isShown = useShown();
  const [{ Type, chosenDay, FromTime, ToTime, Reason }, setEntries] = useKept(() => blank);
  const enter = (changes: Partial<typeof blank>) => setEntries((held) => ({ ...held, ...changes }));
  const day = chosenDay ?? toDateStr();
  const balance = leaveBalances.find(({ LeaveType }) => LeaveType === Type);

  async function submit() {
    if (!day) return Alert.alert(t('Error'), t('Please enter a date'));
    const Input = { Type, Date: day, Reason, ...(Type === 'Permission' && { FromTime, ToTime }) };
    if (!(await apply({ Input }, leaveTrace(MY_LEAVE_REQUESTS, Input)))) return;
    // The user may be at the next request by now.
    if (isShown.current) sheet.onClose();
    onSuccess('Leave request submitted!');
  }

  return (
    <FormSheet
      {...sheet}
      title="Apply Leave"
      foot={<WideButton text="Submit Request" color={button} busy={sending} onClick={submit} />}
    >
      <View>
        <Caption text="Leave Type" capitals={capitals} />
        <Chips
          options={[...TYPES, ...(allowWfh ? ['WFH'] : [])].map((value) => ({ value, label: t(value) }))}
          value={Type}
          onChange={(value) => enter({ Type: value })}
          color={chip}
        />
      </View>
      {balance && (
        <Notice tone={tones.note}>
          <View style={layout.row}>
            <Words kind="label" style={layout.fill}>{`${Type} ${t('Balance')}`}</Words>
            <Words kind="name">{`${availableOf(balance)} / ${balance.Accrued ?? 0} ${t('days')}`}</Words>
          </View>
          <BalanceBar balance={balance} color={chip} />
        </Notice>
      )}
      {picksDay ? (
        <DayChoice day={day} onChange={(date) => enter({ chosenDay: date })} />
      ) : (
        <Field
          label="Date (YYYY-MM-DD)"
          placeholder="2026-04-18"
          keyboardType={marked}
          value={day}
          onChangeText={(text) => enter({ chosenDay: text })}
        />
      )}
      {Type === 'Permission' && (
        <TimeFields
          fields={[
            {
              label: from,
              capitals,
              placeholder: '09:00',
              value: FromTime,
              onChangeText: (text) => enter({ FromTime: text }),
            },
            {
              label: to,
              capitals,
              placeholder: '11:00',
              value: ToTime,
              onChangeText: (text) => enter({ ToTime: text }),
            },
          ]}
        />
      )}
      <Field
        multiline
        label="Reason (optional)"
        capitals={capitals}
        placeholder="Reason for leave..."
        value={Reason}
        onChangeText={(text) => enter({ Reason: text })}
      />
    </FormSheet>
  );
}

function DayChoice({ day, onChange }: { day: string; onChange: (day: string) => void }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [month, setMonth] = useState(() => monthOfDay(day));
  const chosen = { ground: Colors.primary, ink: Colors.white };
  return (
    <View>
      <Caption text="Date" capitals />
      <Words kind="name">{writtenDay(day, t)}</Words>
      <MonthBar small month={month} onChange={setMonth} />
      <MonthGrid
        month={month}
        today={toDateStr()}
        heads={HEADS}
        cellOf={(date) => ({
          tone: date === day ? chosen : tones.open,
          chosen: date === day,
          onPress: () => onChange(date),
        })}
      />
    </View>
  );
}
