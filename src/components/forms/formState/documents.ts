import { getQueryFromObj } from '@/graphql/builder';

import type { FormRecord } from './record';

/** Read from and written to the cache only; the server knows no such field. */
export const FORMSTATE = getQueryFromObj<{ formState: FormRecord | null }, { id: string }>(
  'formState',
  {
    id: true,
    mode: true,
    persistName: true,
    isDirty: true,
    isValidating: true,
    isLoading: true,
    isSubmitted: true,
    isSubmitting: true,
    isSubmitSuccessful: true,
    isValid: true,
    submitCount: true,
    dirtyFields: true,
    touchedFields: true,
    validatingFields: true,
    errors: true,
    disabled: true,
    defaultValues: true,
    fields: true,
    _fields: true,
    fieldVals: true,
    initted: true,
  },
  undefined,
  { id: 'id' },
);

export const UPDFORMSTATE = FORMSTATE;
