import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { Loaded } from '@/components/ui/Loaded';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import type { Reading } from '@/hooks/useRead';
import { palette } from '@/theme/palette';

import { Banner } from './Banner';

type Props = {
  read: Pick<Reading, 'state' | 'reload'>;
  failed?: string;
  onBack?: () => void;
  picture: string;
  /** Beside the picture. */
  head: ReactNode;
  /** A course is being opened. */
  opening: boolean;
  children: ReactNode;
};

/** A page of the academy: a banner on blue, and the pale sheet that lies over its foot. */
export const Academy = ({ read, failed, onBack, picture, head, opening, children }: Props) => (
  <View style={styles.page}>
    <ScreenHeader Color="transparent" onPress={onBack} />
    <Loaded read={read} failed={failed}>
      <ScrollView contentContainerStyle={styles.content}>
        <Banner picture={picture}>{head}</Banner>
        <View style={styles.sheet}>{children}</View>
      </ScrollView>
    </Loaded>
    {opening && <ActivityInd />}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.primary },
  content: { flexGrow: 1 },
  sheet: {
    flexGrow: 1,
    gap: 14,
    paddingVertical: 20,
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
    backgroundColor: palette.shadowmediumblue,
  },
});
