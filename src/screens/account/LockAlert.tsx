import { StyleSheet } from 'react-native';

import { AlertCard } from '@/components/ui/CustomAlert';
import { Imageurl } from '@/components/ui/Imageurl';

/** The only way on while the app is locked. */
export default function LockAlert({ visible, onUnlock }: { visible: boolean; onUnlock: () => void }) {
  if (!visible) return null;
  return (
    <AlertCard
      customIcon={<Imageurl path="dashboard/common" name="shield-lock.png" style={styles.shield} />}
      title="Quilmora is locked"
      message="Authentication is required to access the Quilmora app"
      onConfirm={onUnlock}
      onConfirmText="Unlock"
    />
  );
}

const styles = StyleSheet.create({ shield: { width: 70, height: 70 } });
