import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { Face } from '@/components/forms/fields/Face';
import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm, type Submitted } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { MYDESCENDANTS } from '@/graphql/queries';
import { changedBy, storedIn } from '@/graphql/trace';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { calendarTime, getMomentDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';
import { joined } from '@/utils/string';

import { ofLead } from '../ofLead/documents';
import { MYFOLLOWUPS, UPDATEMYFOLLOWUP } from '../view/documents';
import { FOLLOWUPTYPES, INSERTMYFOLLOWUP, type Executive } from './documents';
import {
  handleEndDateChange,
  handleEndTimeChange,
  handleStartDateChange,
  handleStartTimeChange,
  latestDay,
  type Span,
} from './times';

type Pick = { value: string; label: string };
type Values = {
  Type?: Pick;
  CustomType?: string;
  Owner?: { UserName?: Pick };
  OwnerId?: string | null;
  StartDate?: Date;
  EndDate?: Date;
};

const blank: Values = { Type: undefined, OwnerId: undefined, StartDate: undefined, EndDate: undefined };
type Part = 'startDate' | 'startTime' | 'endDate' | 'endTime';

/** Where each chooser starts, and which days it offers. */
function panelOf(part: Part, { start, end }: Span, now: Date) {
  const isEnd = part.startsWith('end');
  const value = (isEnd && end) || start || now;
  if (part.endsWith('Time')) return { mode: 'time', value } as const;
  return { mode: 'date', value, minDate: (isEnd && start) || now, maxDate: latestDay(now) } as const;
}

/** Plans a contact with the customer of a lead. */
export default function FollowUpAdd({ route }: ScreenProps<'AddFollowup'>) {
  const { LeadId, refetch } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const me = useMe();
  const isPos = me?.Role === 'POS';

  const { control, handleSubmit, watch, setValue } = useForm<Values>({ mode: 'all', defaultValues: blank });
  const Type = watch('Type')?.value;
  const span: Span = { start: watch('StartDate'), end: watch('EndDate') };
  const [open, setOpen] = useState<{ part: Part; now: Date }>();
  const [insert, saving] = useSave(INSERTMYFOLLOWUP);

  const { start, end } = span;
  const OwnerId = isPos ? me.Id : watch('OwnerId');
  const missing = [
    !Type && 'Type',
    !OwnerId && 'Service Executive',
    !start && 'Date',
    start && !end && 'End Date',
  ].filter((name) => typeof name === 'string');

  const onSubmit = async (values: Submitted<Partial<Values>>) => {
    if (!start || !end || !LeadId) return;
    if (start > end) return showMessage({ message: t('Start time must be earlier the end time.') });
    const followup = {
      ...values,
      LeadId,
      OwnerId,
      Type,
      CustomType: values.CustomType || undefined,
      StartDate: start.toISOString(),
      EndDate: end.toISOString(),
    };
    const outcome = await insert(
      { Input: followup },
      {
        label: joined(
          ', ',
          t('Follow-up "{{type}}"', { type: t(term(Type)) }),
          getMomentDate(start, 'DD/MM/YYYY hh:mm A'),
        ),
        subject: LeadId,
        find: storedIn(MYFOLLOWUPS, { Filters: ofLead(LeadId) }, { Type, StartDate: followup.StartDate }),
        correct: changedBy(UPDATEMYFOLLOWUP, followup),
      },
    );
    if (!outcome.ok) return;
    showMessage({ message: t('Followup added successfully'), type: 'success' });
    void refetch?.();
    nav.goBack();
  };

  const choose = (date: Date) => {
    setOpen(undefined);
    const choice = {
      startDate: handleStartDateChange,
      startTime: handleStartTimeChange,
      endDate: handleEndDateChange,
      endTime: handleEndTimeChange,
    }[open?.part ?? 'startDate'](span, date);
    if ('refused' in choice) showMessage({ message: t(choice.refused) });
    else {
      setValue('StartDate', choice.start);
      setValue('EndDate', choice.end);
    }
  };

  const box = (part: Part, label: string) => {
    const isDate = part.endsWith('Date');
    const value = part.startsWith('start') ? start : end;
    return (
      <View style={styles.half}>
        <Face
          label={t(label)}
          text={value && getMomentDate(value, isDate ? 'DD/MM/YYYY' : 'hh:mm A')}
          placeholder={isDate ? 'DD/MM/YYYY' : 'hh:mm'}
          onPress={() => setOpen({ part, now: new Date() })}
          expanded={open?.part === part}
          error={null}
          icon={
            <Ionicons
              name={isDate ? 'calendar-outline' : 'time-outline'}
              size={18}
              color={Colors.darkshadow}
            />
          }
        />
      </View>
    );
  };

  return (
    <View style={[styles.page, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName="Add Followup" />
      <FormScroll
        footer={
          <ScreenFoot>
            <Text aria-live="polite" style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>
              {missing.length
                ? `${t('Still to choose')}: ${missing.map((name) => t(name)).join(', ')}`
                : calendarTime(start, t)}
            </Text>
            <WideButton
              text="Submit"
              onClick={handleSubmit(onSubmit)}
              disabled={missing.length > 0}
              busy={saving}
              color={Colors.altprimary}
            />
          </ScreenFoot>
        }
      >
        <ASelect
          control={control}
          name="Type"
          label="Type"
          title="Type"
          required
          query={FOLLOWUPTYPES}
          itemKey="Name"
          disp="Name"
          terms
          newScreen
        />
        {Type === 'Custom' && <Input control={control} name="CustomType" label="Custom Type" />}
        {!isPos && (
          <ASelect
            control={control}
            name="Owner.UserName"
            label="Service Executive"
            title="Service Executive"
            required
            query={MYDESCENDANTS}
            itemKey="UserName"
            disp={['UserName', 'User.FullName']}
            newScreen
            onChange={(row: Executive | undefined) => setValue('OwnerId', row?.UserId)}
          />
        )}
        <View style={styles.row}>
          {box('startDate', 'Pick Date')}
          {box('startTime', 'Pick Time')}
        </View>
        <View style={styles.row}>
          {box('endDate', 'End Date')}
          {box('endTime', 'End Time')}
        </View>
      </FormScroll>
      {open && (
        <DatePanel
          key={open.part}
          {...panelOf(open.part, span, open.now)}
          onSet={choose}
          onDismiss={() => setOpen(undefined)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginBottom: 10 },
  // Below each other where a date would break: a phone that draws everything larger is as narrow as 320 points.
  half: { flexGrow: 1, flexBasis: 145 },
});
