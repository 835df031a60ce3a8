import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';

import { OptionsPicker } from '@/components/forms/picker/OptionsPicker';
import { QueryPicker } from '@/components/forms/picker/QueryPicker';
import { useStayOffline } from '@/entries/useStayOffline';
import { useBackButton } from '@/hooks/useBackButton';
import { useNav } from '@/hooks/useNav';
import type { ScreenProps } from '@/utils/navigation';

/** The list of a picker as a screen of its own. What is chosen reaches the form through the settings' callback. */
export default function PickerScreen({ route }: ScreenProps<'FormPicker'>) {
  const navigation = useNavigation();
  const nav = useNav();
  useStayOffline();
  // After a reload in the browser the callbacks are gone, and with them the form.
  const settings = typeof route.params?.props?.onFormChange === 'function' ? route.params.props : undefined;

  const leave = useCallback(() => {
    if (navigation.isFocused()) nav.goBack();
  }, [navigation, nav]);
  useBackButton(leave);
  useEffect(() => {
    if (!settings) leave();
  }, [settings, leave]);

  if (!settings) return null;
  return settings.query ? (
    <QueryPicker props={settings} leave={leave} />
  ) : (
    <OptionsPicker props={settings} leave={leave} />
  );
}
