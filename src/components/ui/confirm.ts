import { Alert, type AlertButton } from '@/platform/alert';
import { i18n } from '@/translations';

type Answer = Pick<AlertButton, 'style'> & {
  /** Looked up in the translations. */
  text: string;
  onPress: () => unknown;
};

/** Asks before something is done: "Cancel", or this one answer. */
export const confirm = (title: string, question: string, { text, style, onPress }: Answer): void =>
  Alert.alert(title, question, [
    { text: i18n.t('Cancel'), style: 'cancel' },
    { text: i18n.t(text), style, onPress: () => void onPress() },
  ]);
