import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Image } from '@/components/ui/Image';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';

type Props = {
  picture?: ComponentProps<typeof Image>['source'];
  /** A header without a ground of its own. */
  header?: ComponentProps<typeof ScreenHeader> | false;
  children: ReactNode;
};

/** A page over a picture: the landscape of the motor screens, unless it is given another. */
export function Ground({ picture, header, children }: Props) {
  const { Colors, Fonts, Images } = useTheme();
  return (
    <View style={[layout.fill, { backgroundColor: Colors.white }]}>
      <Image
        source={picture ?? Images.pos.bg}
        style={StyleSheet.absoluteFill}
        contentPosition="bottom"
        accessible={false}
      />
      {header ? (
        <ScreenHeader
          home={false}
          Color="transparent"
          iconcolor={Colors.altprimary}
          textStyle={[
            Fonts.small,
            Fonts.fw600,
            Fonts.textblue,
            header.backicon !== false && Fonts.center,
            styles.title,
          ]}
          {...header}
        />
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ title: { paddingHorizontal: 6 } });
