import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { Dialog } from '@/components/ui/Dialog';
import { WideButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

import { InsurerLogo } from '../../shared/InsurerLogo';
import { layout } from '../../shared/layout';

type Props = { insurer: string; onClose: () => void; onProceed: () => Promise<void> };

/** The question before buying from an insurer who sells nothing to its own customers. */
export function ConfirmationModal({ insurer, onClose, onProceed }: Props) {
  const { t } = useTranslation();
  const { Fonts, Layout } = useTheme();
  const [refused, setRefused] = useState(false);

  if (refused) {
    return (
      <Dialog title={t('Please choose a different Insurer')} onClose={onClose}>
        <Text style={[Fonts.ltiny, Fonts.textnumber]}>
          {t(
            'Since your existing policy is with {{insurer}}, this insurer does not allow you to buy a {{insurer}} policy. We are sorry for this tiny bit of inconvenience.',
            { insurer },
          )}
        </Text>
        <WideButton text="Choose from other Plans →" onClick={onClose} />
      </Dialog>
    );
  }
  const proceed = () => {
    onClose();
    return onProceed();
  };
  return (
    <Dialog title={t('Is your existing policy with {{insurer}}?', { insurer })} onClose={onClose}>
      <View style={Layout.selfCenter}>
        <InsurerLogo name={insurer} width={160} />
      </View>
      <View style={layout.row}>
        <WideButton paired outlined text="Yes" onClick={() => setRefused(true)} />
        <WideButton paired text="No" onClick={proceed} />
      </View>
    </Dialog>
  );
}
