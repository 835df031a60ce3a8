import { useTranslation } from 'react-i18next';

import type { Outcome } from '@/graphql/outcome';
import type { ResultOf } from '@/graphql/tada';
import { useCorrection, type Correction } from '@/hooks/useCorrection';
import { useSave } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';

import { UPDATEMYMOTOR } from '../documents';
import { askQuotes } from './desk';

type Forget = Parameters<typeof askQuotes>[1];

/** Asks the insurers again once a change is stored, and gives whether it is. */
function useRequote(forget: Forget = 'reasons') {
  const { t } = useTranslation();
  return (outcome: Outcome<ResultOf<typeof UPDATEMYMOTOR>>): boolean => {
    const motor = outcome.ok && outcome.data.UpdateMyMotor;
    if (!motor) return false;
    showMessage({ message: t('Changes saved successfully'), type: 'success' });
    void askQuotes(motor, forget);
    return true;
  };
}

/** An edit of the desk: saves what was just entered. */
export function useSaveMotor(Id: string) {
  const requote = useRequote();
  const [update, saving] = useSave(UPDATEMYMOTOR, { ownWord: true });
  const save = async (changes: Record<string, unknown>) =>
    requote(await update({ Input: { ...changes, Id } }));
  return [save, saving] as const;
}

/** The same for answers that are stored together. */
export function useCorrectMotor(correction: Correction<{ Input: Record<string, unknown> }>, forget?: Forget) {
  const requote = useRequote(forget);
  const [update, saving] = useCorrection(UPDATEMYMOTOR, correction);
  return [async () => requote(await update()), saving] as const;
}
