import { Platform, type TextStyle } from 'react-native';

const color = 'rgba(50, 62, 10, 0.6)';

/** Keeps white text readable on the lime and the light grey of the app's buttons. */
export const softEdge: TextStyle = Platform.select<object>({
  web: { textShadow: `0 0 3px ${color}` },
  default: { textShadowColor: color, textShadowOffset: { width: 0, height: 0 }, textShadowRadius: 3 },
});
