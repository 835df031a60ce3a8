// Choices that show what the server holds and save themselves. Each is a form of its own.
import type { DocumentNode } from 'graphql';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { useForm } from '@/components/forms/formState/useForm';
import type { ListQuery, PickerSettings } from '@/components/forms/picker/settings';
import { ASelect } from '@/components/forms/selects/ASelect';
import { FormSelect } from '@/components/forms/selects/FormSelect';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { Loaded } from '@/components/ui/Loaded';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import type { Reading } from '@/hooks/useRead';
import { UPDATEMYLEAD } from '@/screens/leads/shared/finance/documents';
import type { LeadRecord, SectionProps } from '@/screens/leads/shared/section';
import { choiceOf } from '@/screens/leads/shared/StatusSelects';
import { useFieldSave } from '@/screens/leads/shared/useFieldSave';
import { useStoredValues } from '@/screens/leads/shared/useStoredValues';
import { useTheme } from '@/theme';

/** What a page that opens in place of a section's tiles is given. */
export type PageProps = SectionProps & { onClose: () => void };

/** Stores fields of one record, and gives whether that went well. */
export type Change = (fields: Record<string, unknown>) => Promise<boolean>;

export function useChange(
  mutation: DocumentNode,
  Id: string,
  options: { reload: () => unknown; alerts?: boolean },
): Change {
  const { t } = useTranslation();
  const { save } = useFieldSave(mutation, { ...options, message: t('Changes saved successfully') });
  return (fields) => save({ ...fields, Id });
}

/** The customer's fields are stored through the lead. */
export function useContactChange(lead: LeadRecord, reload: () => unknown): Change {
  const change = useChange(UPDATEMYLEAD, lead.Id, { reload });
  return (fields) => change({ Contact: { ...fields, Id: lead.Contact?.Id } });
}

type FormProps = { title: string; onClose?: () => void; read?: Reading; children: ReactNode };

export function DetailsPage({ title, onClose, read, children }: FormProps) {
  const { Colors, Layout } = useTheme();
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName={title} onPress={onClose} />
      {read ? (
        <Loaded read={read}>
          <FormScroll>{children}</FormScroll>
        </Loaded>
      ) : (
        <FormScroll>{children}</FormScroll>
      )}
    </View>
  );
}

type Field = {
  /** What it is saved as. */
  name: string;
  label: string;
  change: Change;
};

/** A choice is saved at once, and goes back when that fails. Another one can take its place, but nobody can remove it. */
function useChoice(name: string, stored: unknown, change: Change) {
  const { control } = useForm<Record<string, unknown>>({ mode: 'all' });
  const keep = useStoredValues(control, { [name]: stored });
  const choose = (value: unknown) => void keep(name, change({ [name]: value }));
  return { control, choose };
}

type Named = { Name?: string | null; Slug?: string | null };
type SelectProps = Field &
  Pick<PickerSettings<Named>, 'title' | 'conditions' | 'matchSpaces' | 'disp' | 'terms'> & {
    stored?: string | null;
    query: ListQuery;
  };

/** Saves the `Name` of one of the server's records. */
export function SavedSelect({ name, stored, change, label, ...list }: SelectProps) {
  const { control, choose } = useChoice(name, choiceOf(stored), change);
  return (
    <ASelect<Record<string, unknown>, unknown, Named>
      control={control}
      name={name}
      label={label}
      title={label}
      itemKey="Name"
      disp="Name"
      skipCount={20}
      minThreshold={1}
      newScreen
      required
      {...list}
      onChange={(row) => choose(row?.Name)}
    />
  );
}

type OptionProps = Field & {
  stored?: string | null;
  options: readonly { label: string; value: string }[];
  /** All options stay in sight; else a sheet lists them. */
  inSight?: boolean;
};

export function SavedOption({ name, stored, change, inSight, ...field }: OptionProps) {
  const { control, choose } = useChoice(name, stored ?? undefined, change);
  return inSight ? (
    <OptionSelect {...field} control={control} name={name} OnChange={choose} />
  ) : (
    <FormSelect {...field} control={control} name={name} required onChange={choose} />
  );
}
