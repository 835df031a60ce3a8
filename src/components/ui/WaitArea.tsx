import { StyleSheet } from 'react-native';

import { showObstacles } from '@/hooks/obstacles';

import { TapArea } from './TapArea';

/** Lies over a grey button, which takes no tap itself: it shows what the button waits for. */
export const WaitArea = () => <TapArea aria-hidden style={StyleSheet.absoluteFill} onPress={showObstacles} />;
