import type { TypedDocumentNode } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { DatePicker } from '@/components/forms/fields/DatePicker';
import { look as fieldLook } from '@/components/forms/fields/fieldStyles';
import { FormScroll } from '@/components/forms/FormScroll';
import type { FormControl } from '@/components/forms/formState/types';
import { useForm } from '@/components/forms/formState/useForm';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { FootButton } from '@/components/ui/WideButton';
import { INSURERS } from '@/graphql/queries';
import { storedIn } from '@/graphql/trace';
import { useSave } from '@/hooks/useSave';
import { pickDocument } from '@/platform/files';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import { generateRNFile, type UploadFile } from '@/utils/uploads';

import { layout } from '../shared/layout';
import { copyName } from './texts';

type Values = Record<string, unknown>;

/** What the selects of these forms share. */
export const policySelect = (control: FormControl<Values>, name: string, label: string) =>
  ({
    control,
    name,
    label,
    title: label,
    itemKey: 'Name',
    disp: 'Name',
    skipCount: 20,
    newScreen: true,
    required: true,
  }) as const;

export const searchedInsurers = { query: INSURERS, matchSpaces: true } as const;

type Props<Stored> = {
  /** Of the lead, and so of the record that gets the policy. */
  Id: string;
  title: string;
  /** Reads the lead's policy. */
  query: TypedDocumentNode<Stored, { Id?: string | null }>;
  mutation: TypedDocumentNode<Record<string, unknown>, { Input?: Values | null }>;
  message: string;
  /** What is sent for each field that was left alone. */
  untouched: Values;
  /** The end date starts at today, like the other one. */
  endsToday?: boolean;
  /** The fields above the dates. */
  children: (control: FormControl<Values>) => ReactNode;
};

/** A select holds its choice with a caption; the server takes the value alone. */
const plain = (held: unknown) => (typeof held === 'object' && held && 'value' in held ? held.value : held);

/** Records a policy by hand. Everything goes as it was typed: the server says what it lacks. */
export function PolicyForm<Stored extends object>({
  Id,
  title,
  query,
  mutation,
  message,
  untouched,
  endsToday,
  children,
}: Props<Stored>) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const client = useApolloClient();
  const [opened] = useState(() => new Date());
  const { control, handleSubmit } = useForm<Values>({ mode: 'all', defaultValues: { PolicyStart: opened } });
  const [copy, setCopy] = useState<UploadFile | null>(null);
  const [insert, saving] = useSave(mutation);

  async function save(entered: Values) {
    const given = Object.entries(entered).flatMap(([name, held]) =>
      held == null ? [] : [[name, plain(held)]],
    );
    const Input = { PolicyExpiry: '', ...untouched, ...Object.fromEntries(given), Id, PolicyCopy: copy };
    // A lead has one policy.
    const outcome = await insert({ Input }, { label: t(title), find: storedIn(query, { Id }, {}) });
    if (!outcome.ok) return;
    showMessage({ message: t(message), type: 'success' });
    // Whatever shows this lead reads it again, so that its section offers the policy.
    const insurance = client.cache.identify({ __typename: 'Insurance', Id });
    client
      .refetchQueries({
        updateCache: (cache) =>
          cache.modify({ id: insurance, fields: (_value, { INVALIDATE }) => INVALIDATE }),
      })
      .catch(() => undefined);
  }

  return (
    <View style={[layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName={title} />
      <FormScroll footer={<FootButton text="Next" disabled={saving} onClick={() => handleSubmit(save)()} />}>
        {children(control)}
        <DatePicker control={control} name="PolicyStart" label="Policy Start Date" />
        <DatePicker
          control={control}
          name="PolicyExpiry"
          label="Policy End Date"
          defaultValue={endsToday ? opened : undefined}
          minDate={opened}
        />
        <CopyField name={copy?.name} onPick={setCopy} />
      </FormScroll>
    </View>
  );
}

function CopyField({ name, onPick }: { name?: string; onPick: (copy: UploadFile | null) => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const pick = async () => {
    try {
      const picked = (await pickDocument(['application/pdf', 'image/*'])).assets?.[0];
      if (picked) onPick(generateRNFile(picked, copyName(picked)));
    } catch {
      showMessage({ message: t('The file cannot be read. Please choose it again.') });
    }
  };

  const words = name ?? t('Select a Policy Copy');
  return (
    <View>
      <Text style={[Fonts.tiny, Fonts.fw600, fieldLook.caption]}>{t('Policy Copy')}</Text>
      <Press
        entry
        label={words}
        onPress={pick}
        style={[styles.box, { borderColor: Colors.mediumblue, backgroundColor: Colors.skyblue }]}
      >
        <View style={layout.row}>
          <Ionicons name="document-attach-outline" size={24} color={Colors.primary} />
          <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue, layout.fill]}>
            {words}
          </Text>
          <Ionicons name="add-circle" size={26} color={Colors.primary} />
        </View>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 68, padding: 14, borderWidth: 1.5, borderStyle: 'dashed', borderRadius: 14 },
});
