import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { AlertCard } from '@/components/ui/CustomAlert';
import { Imageurl } from '@/components/ui/Imageurl';

import { signOut } from './shared/signOut';

type Props = { visible: boolean; stuck: boolean; onUnlock: () => void };

/** The only way on while the app is locked. Somebody who cannot unlock it may sign in again. */
export default function LockAlert({ visible, stuck, onUnlock }: Props) {
  const { t } = useTranslation();
  if (!visible) return null;
  return (
    <AlertCard
      customIcon={<Imageurl path="dashboard/common" name="shield-lock.png" style={styles.shield} />}
      title={t('{{brand}} is locked')}
      message={t(
        stuck
          ? 'This phone has no screen lock any more. Set one in its settings, or log out and sign in again.'
          : 'Authentication is required to access the {{brand}} app',
      )}
      onConfirm={onUnlock}
      onConfirmText="Unlock"
      onCancel={stuck ? signOut : undefined}
      onCancelText="Logout"
    />
  );
}

const styles = StyleSheet.create({ shield: { width: 70, height: 70 } });
