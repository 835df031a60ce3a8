import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { Face } from '@/components/forms/fields/Face';
import { FloatingLabelInput } from '@/components/forms/fields/FloatingLabelInput';
import { FormScroll } from '@/components/forms/FormScroll';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useEntries } from '@/entries/useEntries';
import { useEntry } from '@/entries/useEntry';
import { outcomeOf, reasonOf } from '@/graphql/outcome';
import { storedIn } from '@/graphql/trace';
import { useCorrection } from '@/hooks/useCorrection';
import { useNewest } from '@/hooks/useNewest';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useShown } from '@/hooks/useShown';
import { useTheme } from '@/theme';
import type { IconName } from '@/theme/icons';
import { isAlike } from '@/utils/alike';
import { writeDay } from '@/utils/dates';
import { useMe } from '@/utils/me';

import { flash } from '../flash';
import { REAL_ESTATE_PROJS } from '../shared/documents';
import { INSERT_SITE_VISIT, SEND_ALERT, SITE_VISITS, UPDATE_SITE_VISIT, type Visit } from './documents';
import { ProjectSheet } from './ProjectSheet';
import { Selfie } from './Selfie';
import { alertOf, complaintAbout, draftOf, inputOf, only, ownVisits, timeText, type Draft } from './visit';

type Props = {
  /** Without one, a new visit is booked. */
  visit?: Visit;
  onSaved: () => void;
  /** Closes the form. */
  onDone: () => void;
};

const wordings = {
  project: { label: 'Project Name', write: ({ ProjectName }: Draft['project']) => ProjectName },
  visitDate: { write: writeDay },
  visitTime: { write: timeText },
};

export function VisitForm({ visit, onSaved, onDone }: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const me = useMe();
  const projects = useRead(REAL_ESTATE_PROJS, {}, { fetchPolicy: 'cache-and-network' });
  const [newest, readAgain] = useNewest(SITE_VISITS, visit);
  const [draft, setDraft, form] = useEntries(newest, (stored) => draftOf(stored, projects.rows), wordings);
  const [open, setOpen] = useState<'project' | 'date' | 'time'>();
  const changeOf = ({ Id }: { Id: string }) => ({ Input: { Id, ...inputOf(draft) }, Filters: only(Id) });
  const [update, updating] = useCorrection(UPDATE_SITE_VISIT, {
    forms: [form],
    readAgain,
    variables: () => changeOf(visit!),
  });
  const [insert, inserting] = useSave(INSERT_SITE_VISIT);
  // An alert too many does no harm, and nobody waits for it.
  const [sendAlert] = useSave(SEND_ALERT, { silent: true, repeat: 'by hand' });
  const isShown = useShown();

  const close = () => setOpen(undefined);
  const enter = (values: Partial<Draft>) => {
    setDraft((held) => ({ ...held, ...values }));
    close();
  };
  const { project, visitDate: day, visitTime: time } = draft;
  const choose = useEntry<Partial<Draft>>({ value: [project, day, time], change: enter });

  const save = async () => {
    const complaint = complaintAbout(draft);
    if (complaint) return flash(complaint, 'warning');
    const Input = inputOf(draft);
    const { RealEstateProjId, CustomerName, CustomerMobile, VisitDate, VisitTime } = Input;
    const outcome = await (visit
      ? update()
      : insert(
          { Input: { UserId: me?.Id, ...Input } },
          {
            label: t('Site visit of {{name}}', { name: draft.customerName }),
            subject: CustomerMobile,
            find: storedIn(
              SITE_VISITS,
              { Filters: ownVisits(me?.Id) },
              { RealEstateProjId, CustomerMobile, VisitDate, VisitTime },
            ),
            correct: (found: Visit, client, context) => {
              // A family may share a phone.
              if (!isAlike(found.CustomerName, CustomerName)) return undefined;
              const variables = changeOf(found);
              return outcomeOf(client.mutate({ mutation: UPDATE_SITE_VISIT, variables, context }));
            },
          },
        ));
    if (!outcome.ok) {
      if (outcome.unanswered) return;
      const otherwise = visit ? 'Failed to update site visit.' : 'Failed to schedule site visit.';
      return flash(reasonOf(outcome, otherwise), 'danger');
    }
    onSaved();
    flash('Success', 'success');
    void sendAlert({ Input: alertOf(visit ? 'update' : 'new', draft, me) });
    if (isShown.current) onDone();
  };

  const icon = (name: IconName, color = Colors.shadow) => (
    <Ionicons name={name} size={18} color={color} aria-hidden />
  );
  const required = (label: string) => `${t(label)} *`;
  const chosen = project.Id ? Colors.primary : undefined;

  return (
    <FormScroll
      footer={
        <ScreenFoot bar>
          <WideButton
            text={visit ? 'Save Changes' : 'Schedule Site Visit'}
            onClick={save}
            busy={inserting || updating}
          />
        </ScreenFoot>
      }
    >
      <Face
        label={required('Project Name')}
        error={null}
        text={project.ProjectName}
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
        onChangeText={(customerName) => enter({ customerName })}
      />
      <FloatingLabelInput
        label={required('Customer Mobile')}
        error={null}
        placeholder={t('Enter 10-digit mobile number')}
        inputMode="tel"
        leftComponent={icon('call-outline')}
        value={draft.customerMobile}
        onChangeText={(customerMobile) => enter({ customerMobile })}
      />
      <Face
        label={required('Visit Date')}
        error={null}
        text={writeDay(draft.visitDate)}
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
        chosenId={project.Id}
        onChoose={({ Id, ProjectName }) => choose({ project: { Id, ProjectName: ProjectName ?? '' } })}
      />
      {open === 'date' && (
        <DayPanel value={draft.visitDate} onSet={(visitDate) => choose({ visitDate })} onDismiss={close} />
      )}
      {open === 'time' && (
        <DatePanel
          mode="time"
          is24Hour={false}
          value={draft.visitTime}
          onSet={(visitTime) => choose({ visitTime })}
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
