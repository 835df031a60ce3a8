import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Input } from '@/components/forms/fields/Input';
import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { readRows } from '@/graphql/readRows';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';
import { equals } from '@/utils/string';

import { ofCompany, optionsOf, translated } from '../shared/choices';
import { Deciders, useDeciders } from '../shared/Deciders';
import { ofMyCompanies } from '../shared/documents';
import { look } from '../shared/look';
import { Absent, Page } from '../shared/Page';
import { Hint, Section } from '../shared/pieces';
import { SaveFoot } from '../shared/SaveFoot';
import { booksChanged, complain } from '../shared/saving';
import { useRows } from '../shared/useRows';
import {
  groupsOf,
  leadingLinksOf,
  partyInput,
  remarks,
  type Link,
  type Party,
  type PartyRow,
  type TextField,
  type Values,
} from './party';
import { readStanding } from './standing';

const types = optionsOf('Individual', 'Company', 'Partnership', 'Proprietorship');
const statuses = optionsOf('Pending Approval', 'Active', 'Inactive');

/** A new party, or with `id` a stored one. No form shows for a record that was not read: saving would blank it. */
export function PartyForm({ party, id }: { party: Party; id?: string }) {
  const { word } = party;
  const answer = useRows(
    party.query,
    { Conditions: [`Id,=,${id}`], Hierarchy: ofMyCompanies },
    { skip: !id, fetchPolicy: 'no-cache' },
  );
  const [stored] = answer.rows as PartyRow[];
  return (
    <Page title={`${id ? 'Edit' : 'Create'} ${word}`}>
      {id && !stored ? (
        <Absent {...answer} notFound={`${word} not found`} waitingText={`Loading ${word.toLowerCase()}...`} />
      ) : (
        <Standing party={party} stored={stored} />
      )}
    </Page>
  );
}

/** Opens the form with what a change that still waits for approval makes of the record. */
function Standing({ party, stored }: { party: Party; stored?: PartyRow }) {
  const client = useApolloClient();
  const [tries, setTries] = useState(0);
  const [standing, setStanding] = useState<{ row?: PartyRow; after: number }>();
  useEffect(() => {
    let wanted = true;
    if (stored)
      void readStanding(client, party, stored).then((row) => wanted && setStanding({ row, after: tries }));
    return () => {
      wanted = false;
    };
  }, [client, party, stored, tries]);

  if (!stored) return <Form party={party} />;
  if (standing?.row) return <Form party={party} stored={standing.row} />;
  if (standing?.after === tries) return <LoadError block onRetry={() => setTries(tries + 1)} />;
  return <ActivityInd />;
}

function Form({ party, stored }: { party: Party; stored?: PartyRow }) {
  const { t } = useTranslation();
  const nav = useNav();
  const { word } = party;
  const small = word.toLowerCase();
  const [first] = useState<Values>(stored ?? { Status: 'Pending Approval' });
  const { control, watch } = useForm<Values>({ mode: 'onChange', defaultValues: first });
  // A change keeps the record's last reviewer and approver.
  const deciders = useDeciders({ skip: !!stored });
  const client = useApolloClient();
  const [update, updating] = useSave(party.update);
  const [insert, inserting] = useSave(party.insert, {
    subject: () => 'party',
    find: async (variables) => {
      const sent = variables.Input as Values;
      const waiting = (await readRows(client, party.query, {
        Conditions: [...ofCompany({ Id: sent.CompanyId as string }), 'and', 'Status,=,Pending Approval'],
        Hierarchy: ofMyCompanies,
      })) as PartyRow[] | undefined;
      return waiting?.filter((row) =>
        [`${word}Name`, 'Pan', 'Gstin'].every((name) => (row[name] ?? '') === (sent[name] ?? '')),
      );
    },
    correct: ({ Id }, now) => update({ Input: { ...(now.Input as Values), Id } }),
  });
  const saving = inserting || updating;
  const input = partyInput(party, watch());
  const changed = !equals(input, partyInput(party, first));

  const handleSave = async () => {
    if (!input.CompanyId) return complain('Please select a company');
    if (!input[`${word}Name`]) return complain(`Please enter ${small} name`);
    if (!input[`${word}Type`]) return complain(`Please select ${small} type`);
    const named = Object.entries({ ...deciders.chosen, Id: stored?.Id }).filter(([, value]) => value);
    const outcome = await (stored ? update : insert)({ Input: { ...input, ...Object.fromEntries(named) } });
    if (!outcome.ok) return;
    showMessage({ message: t(`${word} ${stored ? 'updated' : 'created'} successfully`), type: 'success' });
    booksChanged();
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
      disabled={!!stored && !changed}
      onSave={handleSave}
    />
  );
  return (
    <FormScroll contentContainerStyle={look.column} footer={footer}>
      <Section>
        <View>
          {leadingLinksOf(party).map(linkSelect)}
          <Input
            control={control}
            name={`${word}Name`}
            label={`${word} Name *`}
            placeholder={`Enter ${small} name`}
            register={{ required: t(`${word} name is required`) }}
          />
          <FormSelect
            control={control}
            name={`${word}Type`}
            label={`${word} Type *`}
            placeholder="Select Type"
            options={translated(types)}
            required={t(`${word} type is required`)}
          />
        </View>
        <Deciders {...deciders} changed={changed} />
      </Section>
      {groupsOf(party).map(({ title, fields, links }) => (
        <Section key={title} title={title}>
          <View>
            {fields.map(textBox)}
            {links?.map(linkSelect)}
          </View>
        </Section>
      ))}
      <Section style={look.fields}>
        {textBox(remarks)}
        <FormSelect control={control} name="Status" label="Status" options={translated(statuses)} />
      </Section>
    </FormScroll>
  );
}

// The hint takes the line that its select keeps free for a message.
const styles = StyleSheet.create({ hint: { marginTop: -22, marginBottom: 20 } });
