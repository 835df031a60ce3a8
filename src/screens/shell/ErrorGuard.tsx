import { Component, type ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { family } from '@/platform/font';
import { restart } from '@/platform/restart';
import { palette } from '@/theme/palette';

type Props = { children: ReactNode; failure?: unknown };

/** Replaces the whole app by a page with a way out when something below could not be drawn or loaded. */
export class ErrorGuard extends Component<Props, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  restart = () => {
    this.setState({ failed: false });
    void restart();
  };

  override render() {
    return this.state.failed || this.props.failure ? (
      <CustomFallback onRestart={this.restart} />
    ) : (
      this.props.children
    );
  }
}

// It stands outside all providers, so it brings its own few colours and sizes.
function CustomFallback({ onRestart }: { onRestart: () => void }) {
  return (
    <View style={styles.page}>
      <View style={styles.center}>
        <Image
          source={require('@/theme/assets/images/screens/error.png')}
          style={styles.picture}
          resizeMode="contain"
          accessible={false}
        />
        <Text role="heading" style={styles.title}>
          Oops! an error occured
        </Text>
      </View>
      <Press label="Reload" onPress={onRestart} style={styles.button}>
        <Text style={styles.buttonText}>Reload</Text>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  // Nobody tells it how high the phone's own bars are.
  page: { flex: 1, backgroundColor: palette.white, paddingHorizontal: 24, paddingVertical: 60 },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  picture: { width: 250, height: 250 },
  title: {
    fontFamily: family('Poppins-SemiBold'),
    fontSize: 20,
    color: palette.textGray800,
    textAlign: 'center',
  },
  button: { minHeight: 52, borderRadius: 14, backgroundColor: palette.navyDeep, alignItems: 'center' },
  buttonText: { fontFamily: family('Poppins-SemiBold'), fontSize: 16, color: palette.white },
});
