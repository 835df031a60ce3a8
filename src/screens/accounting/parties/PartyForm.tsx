import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm, useVerdict } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { Page } from '@/components/ui/Page';
import { useNoteDecision } from '@/entries/useTyped';
import { changedBy, storedIn } from '@/graphql/trace';
import { useCorrection } from '@/hooks/useCorrection';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { i18n } from '@/translations';
import { isAlike } from '@/utils/alike';
import { showMessage } from '@/utils/flash';
import { equals } from '@/utils/string';

import { ofCompany, optionsOf, translated } from '../shared/choices';
import { Deciders, useDeciders } from '../shared/Deciders';
import { ofMyCompanies } from '../shared/documents';
import { Hint } from '../shared/Hint';
import { layout } from '../shared/layout';
import { SaveFoot } from '../shared/SaveFoot';
import { complain } from '../shared/saving';
import { Section } from '../shared/Section';
import {
  common,
  leadingLinksOf,
  partyInput,
  remarks,
  type Link,
  type Party,
  type PartyInput,
  type PartyRow,
  type TextField,
  type Values,
} from './party';
import { usePartyNow } from './usePartyNow';

const types = ['Individual', 'Company', 'Partnership', 'Proprietorship'];
const statuses = ['Pending Approval', 'Active', 'Inactive'];
/** A stored word that is not offered shows all the same, and can stay. */
const choicesOf = (words: readonly string[], stored?: string | null) =>
  translated(optionsOf(...new Set(stored ? [...words, stored] : words)));
const unsaved: Values = { Status: 'Pending Approval' };

/** A new party, or with `id` a stored one. No form shows for a record that was not read: saving would blank it. */
export function PartyForm({ party, id }: { party: Party; id?: string }) {
  const { word } = party;
  const { reading, row, readAgain } = usePartyNow(party, id);
  return (
    <Page
      fixed
      title={`${id ? 'Edit' : 'Create'} ${word}`}
      read={id ? reading : undefined}
      waiting={`Loading ${word.toLowerCase()}...`}
      empty={`${word} not found`}
    >
      <Form party={party} stored={row} readAgain={id ? readAgain : undefined} />
    </Page>
  );
}

/** A new customer or vendor, by its name: the rest may be corrected or approved before anybody looks. */
const traceOf = (party: Party, sent: PartyInput) => ({
  label: i18n.t(`${party.word} {{name}}`, { name: sent[party.name] }),
  subject: sent[party.name],
  find: storedIn(
    party.query,
    {
      Filters: {
        Conditions: ofCompany({ Id: sent.CompanyId ?? '' }),
        Hierarchy: ofMyCompanies,
        Sort: [{ Field: 'CreatedAt', Order: 'desc' }],
        Pagination: { Skip: 0, Count: 10 },
      },
    },
    { [party.name]: sent[party.name] },
  ),
  // Two companies may have one contact, and so one number.
  correct: changedBy(party.update, sent, (found: PartyRow) => isAlike(found[party.name], sent[party.name])),
});

type FormProps = { party: Party; stored?: PartyRow; readAgain?: () => Promise<unknown> };

function Form({ party, stored, readAgain }: FormProps) {
  const { t } = useTranslation();
  const nav = useNav();
  const { word, terms } = party;
  const small = word.toLowerCase();
  const first: Values = stored ?? unsaved;
  const { control, watch } = useForm<Values>({ mode: 'onChange', defaultValues: first });
  // A change keeps the record's last reviewer and approver.
  const deciders = useDeciders({ skip: !!stored });
  const variables = () => {
    const named = Object.entries({ ...deciders.chosen, Id: stored?.Id }).filter(([, value]) => value);
    return { Input: { ...partyInput(party, watch()), ...Object.fromEntries(named) } };
  };
  const [update, updating] = useCorrection(party.update, { forms: [control], readAgain, variables });
  const [insert, inserting] = useSave(party.insert);
  const saving = inserting || updating;
  const changed = useVerdict<Values>(
    control,
    (values) => !equals(partyInput(party, values), partyInput(party, first)),
  );

  useNoteDecision(!!stored && changed && !saving, false);

  const handleSave = async () => {
    const input = partyInput(party, watch());
    if (!input.CompanyId) return complain('Please select a company');
    if (!input[party.name]) return complain(`Please enter ${small} name`);
    if (!input[party.type]) return complain(`Please select ${small} type`);
    const outcome = await (stored ? update() : insert(variables(), traceOf(party, input)));
    if (!outcome.ok) return;
    showMessage({ message: t(`${word} ${stored ? 'updated' : 'created'} successfully`), type: 'success' });
    nav.goBack();
  };

  const textBox = ({ name, label, placeholder, box }: TextField) => (
    <Input key={name} {...box} control={control} name={name} label={label} placeholder={placeholder} />
  );
  const linkSelect = ({ relation, select, hint }: Link) => (
    <View key={relation}>
      <ASelect {...select} control={control} name={relation} />
      {hint ? (
        <View style={styles.hint}>
          <Hint>{t(hint)}</Hint>
        </View>
      ) : null}
    </View>
  );
  const footer = (
    <SaveFoot
      text={`${stored ? 'Update' : 'Create'} ${word}`}
      saving={saving}
      disabled={stored ? !changed : deciders.awaited}
      onSave={handleSave}
    />
  );
  return (
    <FormScroll contentContainerStyle={layout.column} footer={footer}>
      <Section>
        <View>
          {leadingLinksOf(party).map(linkSelect)}
          <Input
            control={control}
            name={party.name}
            label={`${word} Name *`}
            placeholder={`Enter ${small} name`}
            register={{ required: t(`${word} name is required`) }}
          />
          <FormSelect
            control={control}
            name={party.type}
            label={`${word} Type *`}
            placeholder="Select Type"
            options={choicesOf(types, first[party.type])}
            required={t(`${word} type is required`)}
          />
        </View>
        <Deciders {...deciders} changed={changed} />
      </Section>
      {common.map(({ title, fields }) => (
        <Section key={title} title={title}>
          <View>{fields.map(textBox)}</View>
        </Section>
      ))}
      <Section title={terms.title}>
        <View>
          {terms.amounts.map(textBox)}
          {terms.links?.map(linkSelect)}
        </View>
      </Section>
      <Section style={layout.fields}>
        {textBox(remarks)}
        <FormSelect
          control={control}
          name="Status"
          label="Status"
          options={choicesOf(statuses, first.Status)}
          required
        />
      </Section>
    </FormScroll>
  );
}

// The hint takes the line that its select keeps free for a message.
const styles = StyleSheet.create({ hint: { marginTop: -22, marginBottom: 20 } });
