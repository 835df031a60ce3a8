import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';

export const flash = (text: string, type: 'success' | 'warning' | 'danger'): void =>
  showMessage({ message: i18n.t(text), type, position: 'top' });
