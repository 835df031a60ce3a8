import { useContext, type ComponentProps, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';

import { StepCount } from './StepCount';

type Look = Pick<
  ComponentProps<typeof ScreenHeader>,
  'Color' | 'iconcolor' | 'textStyle' | 'home' | 'iconName' | 'menuPress' | 'backicon' | 'component'
>;

type Props = Look & {
  currentStep: number;
  /** The title of each step. */
  stepNames: readonly string[];
  back: () => void;
  /** Keeps the back arrow of the first step inside the wizard too. */
  noback?: boolean;
  /** Not needed: the wizard tells. */
  totalSteps?: number;
  /** Tells below the title how far the user has come, in place of the line. */
  children?: ReactNode;
};

/** The customer step draws a header of its own. */
const ownHeader = 'AddCustomer';

/** The screen header of a wizard: the step's title, the way back through the steps, and how far the user has come. */
export function HeaderWithSteps({
  currentStep,
  stepNames,
  back,
  noback,
  totalSteps: _total,
  children,
  ...look
}: Props) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const total = useContext(StepCount);
  const title = stepNames[currentStep];
  if (title === ownHeader) return null;
  const done = `${Math.min(100, ((currentStep + 1) / total) * 100)}%` as const;

  return (
    <View>
      <ScreenHeader
        {...look}
        key={currentStep}
        headerName={title}
        onPress={noback || currentStep > 0 ? back : undefined}
      />
      {children}
      {!children && total > 1 && (
        <View
          accessible
          role="progressbar"
          accessibilityLabel={t('Step {{step}} of {{total}}', { step: currentStep + 1, total })}
          aria-valuemin={1}
          aria-valuemax={total}
          aria-valuenow={currentStep + 1}
          style={styles.track}
        >
          <View style={[styles.done, { width: done, backgroundColor: Colors.secondary }]} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 3,
    zIndex: 101,
    pointerEvents: 'none',
  },
  done: { height: 3, borderTopRightRadius: 2, borderBottomRightRadius: 2 },
});
