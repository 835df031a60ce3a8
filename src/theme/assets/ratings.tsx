import type { SvgProps } from 'react-native-svg';

import Rating from './drawings/Rating';

export const Excellent = (props: SvgProps) => <Rating turn={72} {...props} />;
export const Good = (props: SvgProps) => <Rating turn={22} {...props} />;
export const Fair = (props: SvgProps) => <Rating turn={-25} {...props} />;
