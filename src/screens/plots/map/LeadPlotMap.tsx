import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';

import { entriesOf, type MapPlot } from './geometry';
import { MapBox, MapLoading, SHADE, usePictureSize, WHOLE_SCREEN, type MapLook } from './MapBox';
import { OwnPlot } from './shapes';

const leadLook: MapLook = { ground: '#fef3e8', spinner: '#ea6608' };

/** The plots of a lead, to look at. A double tap gives them the whole screen. */
export function LeadPlotMap({
  layoutImageUrl,
  plots,
}: {
  layoutImageUrl: string;
  plots: readonly MapPlot[];
}) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const insets = useSafeAreaInsets();
  const picture = usePictureSize(layoutImageUrl);
  const entries = useMemo(() => entriesOf(plots), [plots]);
  const [whole, setWhole] = useState(false);
  if (!picture) return <MapLoading {...leadLook} />;

  const toggle = () => setWhole(!whole);
  const map = {
    address: layoutImageUrl,
    picture,
    onDoubleTap: toggle,
    draw: (ratio: number) => entries.map((entry) => <OwnPlot key={entry.Id} entry={entry} ratio={ratio} />),
  };
  return (
    <>
      {/* The key brings it back to rest with each change. */}
      <MapBox
        key={String(whole)}
        {...map}
        ground={leadLook.ground}
        hint={t('Pinch to zoom · Drag to pan · Double tap to view fullscreen')}
      />
      <Modal viewer visible={whole} animationType="fade" onRequestClose={toggle}>
        <View style={[styles.screen, { backgroundColor: Colors.black }]}>
          <MapBox
            {...map}
            box={WHOLE_SCREEN}
            insets={insets}
            ground={Colors.black}
            hint={t('Pinch to zoom · Drag to pan · Double tap to exit fullscreen')}
            corner={
              <Press label={t('Close')} onPress={toggle}>
                <View style={styles.close}>
                  <Ionicons name="close" size={20} color={Colors.white} />
                </View>
              </Press>
            }
          />
        </View>
      </Modal>
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  close: {
    width: 32,
    height: 32,
    margin: 8,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SHADE,
  },
});
