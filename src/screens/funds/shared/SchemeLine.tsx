import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { AmcLogo } from '@/components/ui/AmcLogo';
import { useTheme } from '@/theme';

import { layout } from './layout';

type Props = {
  FundCode?: string | null;
  name?: string | null;
  below?: string | null;
  children?: ReactNode;
};

/** A scheme by its logo and name; `children` stand at the end. */
export function SchemeLine({ FundCode, name, below, children }: Props) {
  const { Fonts } = useTheme();
  return (
    <View style={layout.row}>
      <AmcLogo FundCode={FundCode} size={40} />
      <View style={layout.fill}>
        <Text numberOfLines={3} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {name}
        </Text>
        {below ? <Text style={[Fonts.tiny, Fonts.textnumber]}>{below}</Text> : null}
      </View>
      {children}
    </View>
  );
}
