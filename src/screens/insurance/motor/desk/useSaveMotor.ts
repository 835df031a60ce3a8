import { useTranslation } from 'react-i18next';

import type { Outcome } from '@/graphql/outcome';
import { useCorrection, type Correction } from '@/hooks/useCorrection';
import { useSave } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';

import { UPDATEMYMOTOR } from '../documents';

/** Says that a change is stored, and gives whether it is. The desk follows the record by itself. */
function useTold() {
  const { t } = useTranslation();
  return ({ ok }: Outcome<unknown>): boolean => {
    if (ok) showMessage({ message: t('Changes saved successfully'), type: 'success' });
    return ok;
  };
}

/** An edit of the desk: saves what was just entered. */
export function useSaveMotor(Id: string) {
  const told = useTold();
  const [update, saving] = useSave(UPDATEMYMOTOR, { ownWord: true });
  const save = async (changes: Record<string, unknown>) => told(await update({ Input: { ...changes, Id } }));
  return [save, saving] as const;
}

/** The same for answers that are stored together. */
export function useCorrectMotor(correction: Correction<{ Input: Record<string, unknown> }>) {
  const told = useTold();
  const [update, saving] = useCorrection(UPDATEMYMOTOR, correction);
  return [async () => told(await update()), saving] as const;
}
