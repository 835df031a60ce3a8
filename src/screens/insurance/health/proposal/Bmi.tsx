import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { Dialog } from '@/components/ui/Dialog';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';

import { InsurerLogo } from '../../shared/InsurerLogo';
import { Action, look } from '../../shared/parts';

type Props = { leadId: string; Insurer: string; prod: string; onClose: () => void };

/** The insurer will not cover somebody of this height and weight. */
export function Bmi({ leadId, Insurer, prod, onClose }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const viewPlans = () => {
    onClose();
    nav.navigate('HealthQuotes', { Id: leadId });
  };
  return (
    <Dialog title={t('BMI Failure')} onClose={onClose}>
      <Text style={[Fonts.ssmall, Fonts.textnumber]}>
        {t('Based on the member(s) BMI, below plan(s) are unavailable')}
      </Text>
      <View style={look.row}>
        <InsurerLogo name={Insurer} />
        <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue, look.fill]}>{prod}</Text>
      </View>
      <View style={[look.row, { flexWrap: 'wrap' }]}>
        <Action text="Cancel" quiet onClick={onClose} />
        <Action text="View Plans" onClick={viewPlans} />
      </View>
    </Dialog>
  );
}
