import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { BoxProps } from '@/components/forms/fields/FloatingLabelInput';
import { FormScroll } from '@/components/forms/FormScroll';
import { Pill } from '@/components/ui/Pill';
import { ScreenFoot } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';
import { FieldText } from '../FieldText';
import { typedAmount } from '../figures';
import { goalStyles } from '../goalStyles';
import { shownNumber } from './goal';

/** Both texts are looked up in the translations. */
type Heading = { step: number; title: string; intro: string };

export function StepHeading({ step, title, intro }: Heading) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <View>
      <View style={goalStyles.spread}>
        <Text role="heading" style={[Fonts.lsmall, Fonts.bold, Fonts.textblue, layout.fill]}>
          {t(title)}
        </Text>
        <Pill text={t('Step {{number}} of 5', { number: shownNumber(step) })} ink={Colors.altprimary} />
      </View>
      <Text style={[Fonts.tiny, Fonts.textnumber]}>{t(intro)}</Text>
    </View>
  );
}

/** A step that scrolls as a whole; its `actions`, which are `paired`, stay in sight. */
export function StepPage({
  actions,
  children,
  ...heading
}: Heading & { actions?: ReactNode; children?: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <FormScroll
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[layout.page, { paddingBottom: 20 + (actions ? 0 : bottom) }]}
      footer={
        actions ? (
          <ScreenFoot bar pair>
            {actions}
          </ScreenFoot>
        ) : undefined
      }
    >
      <StepHeading {...heading} />
      {children}
    </FormScroll>
  );
}

type AmountProps = BoxProps & { label: string; amount: number; onAmount: (amount: number) => void };

/** Empty while its amount is 0. */
export const AmountField = ({ amount, onAmount, ...box }: AmountProps) => (
  <FieldText
    grouped
    inputMode="decimal"
    placeholder="0"
    value={String(amount || '')}
    onChangeText={(text) => onAmount(typedAmount(text))}
    {...box}
  />
);
