import { useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';

import { DatePanel } from '@/components/forms/date/DatePanel';
import { FormScroll } from '@/components/forms/FormScroll';
import { Press } from '@/components/ui/Press';
import { useEntries } from '@/entries/useEntries';
import { MYCONTACTS, PRODUCTTYPES, PROFESSIONTYPES } from '@/graphql/queries';
import { useCorrection } from '@/hooks/useCorrection';
import { useNewest } from '@/hooks/useNewest';
import { useSave } from '@/hooks/useSave';
import { Alert } from '@/platform/alert';
import { contactTrace } from '@/screens/leads/shared/documents';
import { useTheme } from '@/theme';
import { alpha, AMBER, GREEN, Icon, INK, NAVY } from '@/theme/workspace';
import { birthFromAge, birthFromDay } from '@/utils/birth';
import { adultSince, toDateStr } from '@/utils/dates';
import { tellSuccess } from '@/utils/successes';

import type { PageProps } from '../frame/stacks';
import { useWorkspace } from '../frame/useWorkspace';
import { alertFailure } from '../shared/alertFailure';
import {
  byName,
  fieldRow,
  FormCard,
  formContent,
  NameField,
  SelectField,
  TapField,
  TextField,
  type Named,
} from '../shared/fields';
import { FootButton } from '../shared/GradientButton';
import { SimpleHeader } from '../shared/PageHeader';
import { page, SLATE } from '../shared/styles';
import { CREATE_CONTACT, LANGUAGES, SOURCES, UPDATE_CONTACT } from './documents';
import { entriesOf, inputOf, isComplete, REFERRAL, type Entries } from './entries';
import { ReferredByPicker } from './ReferredByPicker';

const PROSPECT_BASIC_FIELDS = [
  { key: 'name', label: 'Full Name', placeholder: 'Enter full name', req: true, autoCapitalize: 'words' },
  { key: 'mobile', label: 'Mobile Number', placeholder: '+91 XXXXX XXXXX', req: true, inputMode: 'tel' },
  {
    key: 'email',
    label: 'Email',
    placeholder: 'name@example.com',
    inputMode: 'email',
    autoCapitalize: 'none',
  },
] as const;

const PROSPECT_EXTRA_FIELDS = [
  { key: 'income', label: 'Monthly Income', placeholder: '₹ Enter amount', inputMode: 'decimal' },
  {
    key: 'pincode',
    label: 'Pincode',
    placeholder: 'Enter 6-digit pincode',
    inputMode: 'numeric',
    digits: true,
    maxLength: 6,
  },
] as const;

const wordings = {
  ...Object.fromEntries(
    [...PROSPECT_BASIC_FIELDS, ...PROSPECT_EXTRA_FIELDS].map(({ key, label }) => [key, { label }]),
  ),
  dob: { label: 'Date of Birth' },
  profession: { label: 'Occupation' },
  otherProfession: { label: 'Other occupation' },
};

const words = {
  add: {
    title: 'Add Prospect',
    button: 'Save Prospect',
    done: 'Prospect added successfully.',
    failed: 'Failed to add prospect.',
  },
  edit: {
    title: 'Edit Prospect',
    button: 'Update Prospect',
    done: 'Prospect updated successfully.',
    failed: 'Failed to update prospect.',
  },
};

type Part = { entries: Entries; change: (changes: Partial<Entries>) => void };

export default function AddProspectPage({ route }: PageProps<'AddProspect'>) {
  const [editContact, readAgain] = useNewest(MYCONTACTS, route.params.editContact);
  const { back } = useWorkspace();
  const [create, creating] = useSave(CREATE_CONTACT, { silent: true });
  const [entries, setEntries, form] = useEntries(editContact, entriesOf, wordings);
  const Input = inputOf(entries, editContact);
  const [update, updating] = useCorrection(UPDATE_CONTACT, {
    forms: [form],
    readAgain,
    variables: () => ({ Input }),
    silent: true,
  });
  const change: Part['change'] = (changes) => setEntries((held) => ({ ...held, ...changes }));
  const { title, button, done, failed } = editContact ? words.edit : words.add;
  const saving = creating || updating;

  const save = async () => {
    const outcome = await (editContact ? update() : create({ Input }, contactTrace(Input)));
    if (!outcome.ok) return alertFailure(outcome.error, failed);
    tellSuccess(() => Alert.alert(done));
    back();
  };

  const textField = ({
    key,
    ...field
  }: (typeof PROSPECT_BASIC_FIELDS | typeof PROSPECT_EXTRA_FIELDS)[number]) => (
    <TextField key={key} {...field} value={entries[key]} onChangeText={(text) => change({ [key]: text })} />
  );

  return (
    <View style={page}>
      <SimpleHeader title={title} />
      <FormScroll
        contentContainerStyle={formContent}
        footer={
          <FootButton
            text={saving ? 'Saving…' : button}
            busy={saving}
            disabled={!isComplete(entries)}
            onPress={save}
          />
        }
      >
        <FormCard title="Basic Information" icon="user-plus">
          {PROSPECT_BASIC_FIELDS.map(textField)}
          <Birthday entries={entries} change={change} />
          <NameField
            optional
            label="Occupation"
            placeholder="Select occupation…"
            query={PROFESSIONTYPES}
            value={entries.profession}
            onChange={(profession) => change({ profession })}
          />
          {entries.profession === 'Others' && (
            <TextField
              bare
              label="Other occupation"
              placeholder="Enter occupation"
              value={entries.otherProfession}
              onChangeText={(otherProfession) => change({ otherProfession })}
            />
          )}
          {PROSPECT_EXTRA_FIELDS.map(textField)}
          <NameField
            optional
            label="Preferred Language"
            placeholder="Auto (from pincode) or select…"
            query={LANGUAGES}
            value={entries.language}
            onChange={(language) => change({ language })}
          />
        </FormCard>
        {/* The server takes products only with a new contact. */}
        {!editContact && <Products entries={entries} change={change} />}
        <FormCard title="Source" icon="zap" color={GREEN} delay={160}>
          <NameField
            bare
            optional
            label="Source"
            placeholder="Select source…"
            query={SOURCES}
            value={entries.leadSource}
            onChange={(leadSource) => change({ leadSource })}
          />
          {entries.leadSource === REFERRAL && (
            <ReferredByPicker value={entries.referredBy} onSelect={(referredBy) => change({ referredBy })} />
          )}
        </FormCard>
      </FormScroll>
    </View>
  );
}

function Birthday({ entries: { age, dob, provisional }, change }: Part) {
  const { Fonts } = useTheme();
  const [latest] = useState(adultSince);
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <View style={fieldRow}>
        <TextField
          label="Age"
          placeholder="Yrs"
          inputMode="numeric"
          maxLength={3}
          value={age}
          onChangeText={(typed) => change(birthFromAge(typed))}
          style={styles.age}
        />
        <TapField
          label="Date of Birth"
          placeholder="Tap to pick date"
          icon="calendar"
          text={dob && toDateStr(dob)}
          style={styles.day}
          onPress={() => {
            Keyboard.dismiss();
            setOpen(true);
          }}
        />
      </View>
      {provisional && (
        <Text
          style={[Fonts.tiny, styles.note]}
        >{`Provisional DOB from age ${age} — tap the date field to set the exact date.`}</Text>
      )}
      {isOpen && (
        <DatePanel
          // A child's typed age lies beyond what the chooser offers.
          value={dob && dob < latest ? dob : latest}
          maxDate={latest}
          onSet={(day) => {
            setOpen(false);
            change(birthFromDay(day));
          }}
          onDismiss={() => setOpen(false)}
        />
      )}
    </View>
  );
}

function Products({ entries: { products }, change }: Part) {
  const { Fonts } = useTheme();
  return (
    <FormCard title="Interested Products" icon="star" color={AMBER} delay={80}>
      {products.length > 0 && (
        <View style={styles.chips}>
          {products.map((name) => (
            <Press
              key={name}
              entry
              label={`Remove ${name}`}
              onPress={() => change({ products: products.filter((other) => other !== name) })}
            >
              <View style={styles.chip}>
                <Text style={[Fonts.tiny, Fonts.fw600, { color: INK }]}>{name}</Text>
                <Icon name="x" size={14} color={SLATE} />
              </View>
            </Press>
          ))}
        </View>
      )}
      <SelectField<Named>
        bare
        multi
        label="Interested Products"
        placeholder="Select products…"
        text={products.length ? `${products.length} selected` : ''}
        query={PRODUCTTYPES}
        {...byName}
        value={products.map((Name) => ({ Name }))}
        onFormChange={(rows: Named[]) => change({ products: rows.flatMap(({ Name }) => Name || []) })}
      />
    </FormCard>
  );
}

const styles = StyleSheet.create({
  age: { width: 84 },
  day: { flex: 1 },
  note: { marginTop: 6, color: SLATE },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, marginVertical: -6 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderRadius: 17,
    backgroundColor: alpha(NAVY, 0.12),
  },
});
