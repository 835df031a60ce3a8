import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { Dialog } from '@/components/ui/Dialog';
import { WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useShown } from '@/hooks/useShown';
import { useTheme } from '@/theme';

import { InsurerLogo } from '../../shared/InsurerLogo';
import { layout } from '../../shared/layout';

type Props = {
  leadId: string;
  Insurer: string;
  prod: string;
  /** Stores the members as they were entered: the other plans are priced for them. Gives whether that is done. */
  keep: () => Promise<boolean>;
  onClose: () => void;
};

/** The insurer will not cover somebody of this height and weight. */
export function Bmi({ leadId, Insurer, prod, keep, onClose }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const nav = useNav();
  const shown = useShown();
  const viewPlans = async () => {
    if (!(await keep()) || !shown.current) return;
    onClose();
    nav.navigate('HealthQuotes', { Id: leadId });
  };
  return (
    <Dialog title={t('BMI Failure')} onClose={onClose}>
      <Text style={[Fonts.ssmall, Fonts.textnumber]}>
        {t('Based on the member(s) BMI, below plan(s) are unavailable')}
      </Text>
      <View style={layout.row}>
        <InsurerLogo name={Insurer} />
        <Text style={[Fonts.small, Fonts.fw600, Fonts.textblue, layout.fill]}>{prod}</Text>
      </View>
      <View style={[layout.row, { flexWrap: 'wrap' }]}>
        <WideButton paired outlined text="Cancel" onClick={onClose} />
        <WideButton paired spins text="View Plans" onClick={viewPlans} />
      </View>
    </Dialog>
  );
}
