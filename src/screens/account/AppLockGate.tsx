import { ConfirmAlert } from '@/components/ui/ConfirmAlert';
import { Imageurl } from '@/components/ui/Imageurl';

import { useBiometric } from './useBiometric';

/** Lies above every screen while the app is locked, however it was opened. */
export function AppLockGate({ active }: { active: boolean }) {
  const { isAlertVisible, handleUnlock } = useBiometric(active);
  if (!isAlertVisible) return null;
  return (
    <ConfirmAlert
      isVisible
      isDisable
      customIcon={
        <Imageurl path="dashboard/common" name="shield-lock.png" style={{ width: 70, height: 70 }} />
      }
      title="Quilmora is locked"
      message="Authentication is required to access the Quilmora app"
      onConfirm={() => void handleUnlock()}
      onConfirmText="Unlock"
    />
  );
}
