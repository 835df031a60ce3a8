import type { FieldValues } from 'react-hook-form';

import { i18n } from '@/translations';

import type { FieldProps, Rules } from '../formState/types';

/** What the selects take instead of a rule object. */
export type SelectFieldProps<V extends FieldValues> = Omit<FieldProps<V>, 'register'> & {
  label?: string;
  /** True, or the message for a missing choice. */
  required?: boolean | string;
};

/** The rule of a select: without a choice it says so, in the given words or by its label. */
export function requiredRule(required: boolean | string | undefined, label: string): Rules {
  if (!required) return { required: false };
  return {
    required:
      typeof required === 'string'
        ? required.replace(/\.$/, '')
        : i18n.t('{{label}} is required', { label: i18n.t(label).replace(/\s*\*$/, '') }),
  };
}
