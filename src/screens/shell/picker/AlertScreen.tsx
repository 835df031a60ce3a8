import { CustomAlert } from '@/components/ui/CustomAlert';
import { useNav } from '@/hooks/useNav';

/** The confirmation dialog as a screen of its own, which only leads back. */
export default function AlertScreen() {
  const nav = useNav();
  return <CustomAlert onCancel={nav.goBack} />;
}
