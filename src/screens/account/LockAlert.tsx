import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { AlertCard } from '@/components/ui/CustomAlert';
import { Imageurl } from '@/components/ui/Imageurl';

/** The only way on while the app is locked. */
export default function LockAlert({ visible, onUnlock }: { visible: boolean; onUnlock: () => void }) {
  const { t } = useTranslation();
  if (!visible) return null;
  return (
    <AlertCard
      customIcon={<Imageurl path="dashboard/common" name="shield-lock.png" style={styles.shield} />}
      title={t('Quilmora is locked')}
      message={t('Authentication is required to access the Quilmora app')}
      onConfirm={onUnlock}
      onConfirmText="Unlock"
    />
  );
}

const styles = StyleSheet.create({ shield: { width: 70, height: 70 } });
