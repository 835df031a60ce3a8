import { useState } from 'react';
import { View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { getLabel } from '@/components/forms/picker/settings';
import { useKept } from '@/entries/useKept';
import { MYCONTACTS } from '@/graphql/queries';
import { changedBy, storedIn } from '@/graphql/trace';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { ORANGE } from '@/theme/workspace';
import { useMe } from '@/utils/me';
import { Roles } from '@/utils/roles';
import { isIdNull } from '@/utils/string';
import { tellSuccess } from '@/utils/successes';

import type { PageProps } from '../frame/stacks';
import { useWorkspace } from '../frame/useWorkspace';
import { alertFailure } from '../shared/alertFailure';
import { FormCard, formContent, NameField, SelectField, TextField } from '../shared/fields';
import { FootButton } from '../shared/GradientButton';
import { SimpleHeader } from '../shared/PageHeader';
import { page } from '../shared/styles';
import { NotesCard, ScheduleCard } from './cards';
import {
  CONTACT_FOLLOWUPS,
  EXECUTIVES,
  FOLLOWUP_TYPES,
  INSERT_FOLLOWUP,
  UPDATE_FOLLOWUP,
  type Executive,
  type Followup,
} from './documents';
import { contactLabel, inputOf, type Person } from './plan';
import { MEETING_ACCENT } from './rows';
import { limitsOfNew, type Schedule } from './schedule';

type Entries = {
  contact?: Person;
  type: string;
  customType: string;
  executive?: Executive;
  schedule: Schedule;
  notes: string;
};
const executiveParts = ['UserName', 'User.FullName', 'User.Mobile'] as const;

export default function AddFollowupPage({ route }: PageProps<'AddFollowup'>) {
  const { presetContact, presetType = '' } = route.params;
  const me = useMe();
  const { back } = useWorkspace();
  const [insert, saving] = useSave(INSERT_FOLLOWUP, { silent: true });
  const [limits] = useState(limitsOfNew);
  const [entries, setEntries] = useKept<Entries>(() => ({
    contact: isIdNull(presetContact?.Id) ? undefined : presetContact,
    type: presetType,
    customType: '',
    executive: undefined,
    schedule: {},
    notes: '',
  }));
  const { contact, type, customType, executive, schedule, notes } = entries;
  const change = (changes: Partial<Entries>) => setEntries((held) => ({ ...held, ...changes }));
  const isOwn = (Roles[me?.Role ?? ''] ?? 0) <= (Roles.POS ?? 0);

  const save = async () => {
    const ownerId = isOwn ? me?.Id : executive?.UserId;
    const Input = inputOf({ ...schedule, contactId: contact?.Id, type, customType, ownerId, isOwn, notes });
    if (typeof Input === 'string') return Alert.alert(Input);
    const { ContactId, Type, StartDate } = Input;
    const outcome = await insert(
      { Input },
      {
        label: `Follow-up with ${contact?.FullName}`,
        subject: ContactId,
        find: storedIn(
          CONTACT_FOLLOWUPS,
          { Filters: { Conditions: [`ContactId,=,${ContactId}`] } },
          { Type, StartDate },
        ),
        // A follow-up stays with its contact.
        correct: changedBy(UPDATE_FOLLOWUP, Input, (found: Followup) => found.ContactId === ContactId),
      },
    );
    if (!outcome.ok) return alertFailure(outcome.error, 'Failed to add follow-up.');
    tellSuccess(() => Alert.alert('Follow-up added successfully.'));
    back();
  };

  return (
    <View style={page}>
      <SimpleHeader title="Add Followup" />
      <FormScroll
        contentContainerStyle={formContent}
        footer={<FootButton text={saving ? 'Saving…' : 'Save Follow-up'} busy={saving} onPress={save} />}
      >
        <FormCard title="Contact" icon="user">
          <SelectField<Person>
            bare
            label="Contact"
            placeholder="Select a contact…"
            text={contact && contactLabel(contact)}
            query={MYCONTACTS}
            itemKey="Id"
            disp="FullName"
            sort={[{ Field: 'FullName', Order: 'asc' }]}
            searchFields={['FullName', 'Mobile']}
            matchFullString
            value={contact}
            onFormChange={(person?: Person) => change({ contact: person })}
          />
        </FormCard>
        <FormCard title="Follow-up Type" icon="zap" color={ORANGE} delay={80}>
          <NameField
            bare
            label="Follow-up Type"
            placeholder="Select type…"
            query={FOLLOWUP_TYPES}
            value={type}
            onChange={(name) => change({ type: name })}
          />
          {type === 'Custom' && (
            <TextField
              label="Custom Type"
              placeholder="Describe the follow-up type…"
              value={customType}
              onChangeText={(text) => change({ customType: text })}
            />
          )}
        </FormCard>
        {!isOwn && (
          <FormCard title="Service Executive" icon="user-check" color={MEETING_ACCENT} delay={140}>
            <SelectField<Executive>
              bare
              label="Service Executive"
              placeholder="Select executive…"
              text={getLabel(executive, executiveParts)}
              query={EXECUTIVES}
              itemKey="UserId"
              disp={executiveParts}
              sort={[{ Field: 'UserName', Order: 'asc' }]}
              searchFields={executiveParts}
              matchFullString
              value={executive}
              onFormChange={(chosen?: Executive) => change({ executive: chosen })}
            />
          </FormCard>
        )}
        <ScheduleCard
          schedule={schedule}
          limits={limits}
          onChange={(moments) => change({ schedule: moments })}
          delay={200}
        />
        <NotesCard notes={notes} onChange={(text) => change({ notes: text })} delay={260} />
      </FormScroll>
    </View>
  );
}
