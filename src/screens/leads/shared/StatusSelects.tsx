import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { useMe } from '@/utils/me';

import type { LeadRecord } from './section';
import { getLeadStatusConditions } from './statusRules';
import { useStoredValues } from './useStoredValues';
import { LEADSTATUSS, STATUSREASONS } from './view/documents';

export type Choice = { value?: string | null; label?: string | null };
export const choiceOf = (label?: string | null): Choice | undefined =>
  label ? { value: label, label } : undefined;

type Values = { Status: Choice; StatusReason: Choice };
type Props = {
  lead: Pick<LeadRecord, 'Id' | 'Status' | 'StatusReason' | 'Vertical' | 'ProductType'>;
  /** Of `useFieldSave`. */
  save: (input: Record<string, unknown>) => Promise<boolean>;
  /** Whether the status can be changed; its reason always can. */
  editable: boolean;
  reason?: { label: string; title: string };
};

const refusals = ['Could Not Process', 'Rejected', 'Declined'];
const list = {
  itemKey: 'Name',
  disp: 'Name',
  terms: true,
  newScreen: true,
} as const;

/** A lead's status and, for a refused lead, its reason. A choice is saved at once, and goes back when that fails. */
export function StatusSelects({
  lead,
  save,
  editable,
  reason = { label: 'StatusReason', title: 'Status Reason' },
}: Props) {
  const me = useMe();
  const { control } = useForm<Values>({ mode: 'all' });
  const keep = useStoredValues(control, {
    Status: choiceOf(lead.Status),
    StatusReason: choiceOf(lead.StatusReason),
  });
  const change = (field: keyof Values, values: Partial<Record<keyof Values, string | null>>) => {
    if (lead.Id) void keep(field, save({ Id: lead.Id, ...values }));
  };

  return (
    <>
      <ASelect
        {...list}
        control={control}
        name="Status"
        label="Status"
        title="Status"
        query={LEADSTATUSS}
        conditions={getLeadStatusConditions(lead, me)}
        allowEdit={editable}
        required
        // The reason belongs to the status that it was given for.
        onChange={(row) =>
          row &&
          change('Status', {
            Status: row.Name,
            ...(lead.StatusReason && row.Name !== lead.Status && { StatusReason: null }),
          })
        }
      />
      {refusals.includes(lead.Status ?? '') && (
        <ASelect
          {...list}
          {...reason}
          control={control}
          name="StatusReason"
          placeholder="Status Reason"
          query={STATUSREASONS}
          required
          onChange={(row) => row && change('StatusReason', { StatusReason: row.Name })}
        />
      )}
    </>
  );
}
