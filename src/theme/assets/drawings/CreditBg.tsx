import Svg, { Path, type SvgProps } from 'react-native-svg';

// Drawn by `npm run art`.
export default function CreditBg(props: SvgProps) {
  return (
    <Svg viewBox="0 0 141 117" {...props}>
      <Path d="M26.62 108.92A60 60 0 0 1 10.95 60.69" fill="none" stroke="#F0563F" strokeWidth={12} strokeLinecap="butt" />
      <Path d="M11.60 56.55A60 60 0 0 1 41.41 15.52" fill="none" stroke="#F79A3A" strokeWidth={12} strokeLinecap="butt" />
      <Path d="M45.14 13.62A60 60 0 0 1 95.86 13.62" fill="none" stroke="#F6CC3C" strokeWidth={12} strokeLinecap="butt" />
      <Path d="M99.59 15.52A60 60 0 0 1 129.40 56.55" fill="none" stroke="#5FD9C8" strokeWidth={12} strokeLinecap="butt" />
      <Path d="M130.05 60.69A60 60 0 0 1 114.38 108.92" fill="none" stroke="#0B93AE" strokeWidth={12} strokeLinecap="butt" />
      <Path d="M26.98 109.30A60 60 0 0 1 26.26 108.54" fill="none" stroke="#F0563F" strokeWidth={12} strokeLinecap="round" />
      <Path d="M114.74 108.54A60 60 0 0 1 114.02 109.30" fill="none" stroke="#0B93AE" strokeWidth={12} strokeLinecap="round" />
    </Svg>
  );
}
