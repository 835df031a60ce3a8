import { useEffect, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';

import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useRefresh } from '@/hooks/useRefresh';
import { useTheme } from '@/theme';

import { tones } from '../tones';
import { layout, Words } from './pieces';

/** The text of the green strip under the header. Each new one gets its full time. */
export function useBanner() {
  const [banner, setBanner] = useState<{ text: string; time: number }>();
  useEffect(() => {
    if (!banner) return undefined;
    const timer = setTimeout(() => setBanner(undefined), banner.time);
    return () => clearTimeout(timer);
  }, [banner]);
  return [banner?.text, (text: string, time = 3000) => setBanner({ text, time })] as const;
}

type FrameProps = {
  title: string;
  banner?: string;

  /** Drawn outside the scrolling body, which would otherwise take their first tap for closing the keyboard. */
  sheets?: ReactNode;
  children: ReactNode;
};

/** The header and the banner around a body that scrolls by itself. */
export function Frame({ title, banner, sheets, children }: FrameProps) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  return (
    <View style={[layout.fill, { backgroundColor: Colors.shadowmediumblue }]}>
      <ScreenHeader headerName={title} />
      <View style={layout.fill}>
        {children}
        {banner ? (
          <Words role="alert" kind="name" center color={tones.present.ink} style={styles.banner}>
            {t(banner)}
          </Words>
        ) : null}
      </View>
      {sheets}
    </View>
  );
}

export function Page({ onRefresh, children, ...frame }: FrameProps & { onRefresh?: () => Promise<unknown> }) {
  const { refreshing, refresh } = useRefresh(async () => onRefresh?.());
  return (
    <Frame {...frame}>
      <ScrollView
        contentContainerStyle={layout.page}
        refreshControl={onRefresh && <RefreshControl refreshing={refreshing} onRefresh={refresh} />}
      >
        {children}
      </ScrollView>
    </Frame>
  );
}

const styles = StyleSheet.create({
  // It lies over the page, so that no button moves under a finger when it goes.
  banner: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    padding: 10,
    backgroundColor: tones.present.ground,
    pointerEvents: 'none',
  },
});
