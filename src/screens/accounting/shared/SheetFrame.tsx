import type { ReactNode } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { CloseButton } from '@/components/ui/CloseButton';
import { FieldScroll } from '@/components/ui/FieldScroll';
import { Sheet } from '@/components/ui/Sheet';
import { useTheme } from '@/theme';

import { layout } from './layout';

type Props = { open: boolean; close: () => void; title: string; foot: ReactNode; children: ReactNode };

/** A sheet whose title and foot stay in sight while the rest scrolls. */
export function SheetFrame({ open, close, title, foot, children }: Props) {
  const { Fonts } = useTheme();
  const { height } = useWindowDimensions();
  return (
    <Sheet open={open} setOpen={close} label={title}>
      <View style={[layout.stack, layout.shrink, styles.sheet, { maxHeight: height * 0.8 - 38 }]}>
        <View style={layout.row}>
          <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.textblue, layout.fill]}>
            {title}
          </Text>
          <CloseButton onPress={close} />
        </View>
        <FieldScroll contentContainerStyle={layout.stack}>{children}</FieldScroll>
        {foot}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ sheet: { paddingHorizontal: 16 } });
