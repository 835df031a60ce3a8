import { useApolloClient, useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { Face } from '@/components/forms/fields/Face';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { FormScroll } from '@/components/forms/FormScroll';
import { ScreenFoot } from '@/components/ui/WideButton';
import { readRows } from '@/graphql/readRows';
import { useBackButton } from '@/hooks/useBackButton';
import { useHoldScreen } from '@/hooks/useHoldScreen';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import { equals } from '@/utils/string';

import { look, type IconName } from '../parts/look';
import { Action } from '../parts/pieces';
import { flash, isLost, reasonOf, reload, STILL_IN_DOUBT } from '../parts/requests';
import { REAL_ESTATE_PROJS } from '../shared/documents';
import { INSERT_SITE_VISIT, SEND_ALERT, SITE_VISITS, UPDATE_SITE_VISIT, type Visit } from './documents';
import { ProjectSheet } from './ProjectSheet';
import { Selfie } from './Selfie';
import {
  alertOf,
  complaintAbout,
  dayText,
  draftOf,
  inputOf,
  only,
  ownVisits,
  timeText,
  type Draft,
} from './visit';

type Props = {
  /** Without one, a new visit is booked. */
  visit?: Visit;
  /** Also when no answer came: the list then tells whether it was. */
  onSaved: () => void;
  /** Closes the form. */
  onDone: () => void;
};

export function VisitForm({ visit, onSaved, onDone }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const me = useMe();
  useHoldScreen();
  const asked = useQuery(REAL_ESTATE_PROJS, { fetchPolicy: 'cache-and-network' });
  const projects = asked.data?.RealEstateProjs?.RealEstateProjs ?? [];
  const [first] = useState(() => draftOf(visit, projects));
  const [draft, setDraft] = useState(first);
  const [open, setOpen] = useState<'project' | 'date' | 'time'>();
  const client = useApolloClient();
  const [insert] = useSave(INSERT_SITE_VISIT);
  const [update] = useSave(UPDATE_SITE_VISIT, { repeat: true });
  const [saving, setSaving] = useState(false);
  const wentUnanswered = useRef(false);
  const [sendAlert] = useSave(SEND_ALERT, { silent: true });
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  // The key that closes the keyboard is easily pressed once too often.
  useBackButton(() => {
    if (equals(inputOf(draft), inputOf(first))) return onDone();
    Alert.alert(t('Discard your changes?'), t('What you entered has not been saved.'), [
      { text: t('Cancel'), style: 'cancel' },
      { text: t('Discard'), style: 'destructive', onPress: onDone },
    ]);
  });

  const close = () => setOpen(undefined);
  const change = (values: Partial<Draft>) => {
    setDraft((held) => ({ ...held, ...values }));
    close();
  };

  /** Whether the visit is stored; if not, the user has been told. */
  async function store(): Promise<boolean | void> {
    const Input = inputOf(draft);
    // A booking whose answer was lost may stand: it is not made twice.
    if (!visit && wentUnanswered.current) {
      const stored = await readRows(client, SITE_VISITS, ownVisits(me?.Id));
      if (!stored) return flash(STILL_IN_DOUBT, 'danger');
      if (stored.some((other) => equals(inputOf(draftOf(other)), Input))) return true;
    }
    const outcome = visit
      ? await update({ Input: { Id: visit.Id, ...Input }, Filters: only(visit.Id) })
      : await insert({ Input: { UserId: me?.Id, ...Input } });
    if (outcome.ok) return true;
    if (outcome.unanswered) {
      wentUnanswered.current = true;
      onSaved();
    }
    const otherwise = visit ? 'Failed to update site visit.' : 'Failed to schedule site visit.';
    return flash(reasonOf(outcome, otherwise), 'danger');
  }

  const save = async () => {
    const complaint = complaintAbout(draft);
    if (complaint) return flash(complaint, 'warning');
    setSaving(true);
    if (!(await store().finally(() => setSaving(false)))) return;
    onSaved();
    flash('Success', 'success');
    void sendAlert({ Input: alertOf(visit ? 'update' : 'new', draft, me) });
    if (isShown.current) onDone();
  };

  const icon = (name: IconName, color = Colors.shadow) => (
    <Ionicons name={name} size={18} color={color} aria-hidden />
  );
  const required = (label: string) => `${t(label)} *`;
  const chosen = draft.projectId ? Colors.primary : undefined;

  return (
    <FormScroll
      footer={
        <ScreenFoot style={look.foot}>
          <Action
            text={visit ? 'Save Changes' : 'Schedule Site Visit'}
            onPress={save}
            busy={saving}
            style={look.fill}
          />
        </ScreenFoot>
      }
    >
      <Face
        label={required('Project Name')}
        error={null}
        text={draft.projectName}
        placeholder={t('Select project')}
        placeholderColor={chosen}
        leftIcon={icon('business-outline', chosen)}
        icon={icon('chevron-down')}
        style={chosen ? { borderColor: chosen } : undefined}
        onPress={() => setOpen('project')}
      />
      <FloatingLabelInput
        label={required('Customer Name')}
        error={null}
        placeholder={t('Enter customer name')}
        autoCapitalize="words"
        leftComponent={icon('person-outline')}
        value={draft.customerName}
        onChangeText={(customerName) => change({ customerName })}
      />
      <FloatingLabelInput
        label={required('Customer Mobile')}
        error={null}
        placeholder={t('Enter 10-digit mobile number')}
        inputMode="tel"
        leftComponent={icon('call-outline')}
        value={draft.customerMobile}
        onChangeText={(customerMobile) => change({ customerMobile })}
      />
      <Face
        label={required('Visit Date')}
        error={null}
        text={dayText(draft.visitDate)}
        leftIcon={icon('calendar-outline')}
        onPress={() => setOpen('date')}
      />
      <Face
        label={required('Visit Time')}
        error={null}
        text={timeText(draft.visitTime)}
        leftIcon={icon('time-outline')}
        onPress={() => setOpen('time')}
      />
      {visit && <Selfie Id={visit.Id} />}

      <ProjectSheet
        open={open === 'project'}
        close={close}
        projects={projects}
        loading={!asked.data && asked.loading}
        onRetry={isLost(asked) ? () => reload(asked) : undefined}
        chosenId={draft.projectId}
        onChoose={({ Id, ProjectName }) => change({ projectId: Id, projectName: ProjectName ?? '' })}
      />
      {open === 'date' && (
        <DayPanel value={draft.visitDate} onSet={(visitDate) => change({ visitDate })} onDismiss={close} />
      )}
      {open === 'time' && (
        <DatePanel
          mode="time"
          is24Hour={false}
          value={draft.visitTime}
          onSet={(visitTime) => change({ visitTime })}
          onDismiss={close}
        />
      )}
    </FormScroll>
  );
}

/** Offers today and later days, and so starts on today for a visit that has passed. */
function DayPanel({
  value,
  ...actions
}: {
  value: Date;
  onSet: (date: Date) => void;
  onDismiss: () => void;
}) {
  const [now] = useState(() => new Date());
  return <DatePanel display="calendar" value={value < now ? now : value} minDate={now} {...actions} />;
}
