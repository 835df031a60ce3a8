import { useTranslation } from 'react-i18next';

import { useSave } from '@/hooks/useSave';
import { showMessage } from '@/utils/flash';

import { UPDATEMYMOTOR } from '../documents';
import { askQuotes } from './desk';

/** An edit of the desk: saves the changes and asks the insurers again. It gives whether they were stored. */
export function useSaveMotor(Id: string, forget: Parameters<typeof askQuotes>[1] = 'reasons') {
  const { t } = useTranslation();
  const [update, saving] = useSave(UPDATEMYMOTOR, { ownWord: true });

  const save = async (changes: Record<string, unknown>): Promise<boolean> => {
    const outcome = await update({ Input: { ...changes, Id } });
    const motor = outcome.ok && outcome.data.UpdateMyMotor;
    if (!motor) return false;
    showMessage({ message: t('Changes saved successfully'), type: 'success' });
    void askQuotes(motor, forget);
    return true;
  };
  return [save, saving] as const;
}
