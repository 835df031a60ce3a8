import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { together, useRead } from '@/hooks/useRead';
import { REAL_ESTATE_LAYOUTS } from '@/screens/leads/shared/plots/documents';
import { useTheme } from '@/theme';

import { Tile } from '../facts';
import { layout } from '../layout';
import { isAvailable } from '../map/geometry';
import { MapLoading } from '../map/MapBox';
import { offerLook, PlotMap } from '../map/PlotMap';
import { paints } from '../map/shapes';
import { Swatch } from '../map/Swatch';
import { ALL_PLOTS_FOR_MAP } from '../shared/documents';
import { mapPictureOf, priceOf } from '../shared/plots';
import { LINE, tints } from '../tints';
import { plotsSelected, rupees, type BookingStep, type Plot } from './booking';
import { PlotCard } from './PlotCard';

const fetchPolicy = 'cache-and-network';
const none: Plot[] = [];

export function SelectPlot({ getState, saveState, next }: BookingStep) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { RealEstateProjectId: project = '', ProjectName = '' } = getState();
  const layouts = useRead(REAL_ESTATE_LAYOUTS, {}, { fetchPolicy });
  const plots = useRead(
    ALL_PLOTS_FOR_MAP,
    { Filters: { Conditions: [`RealEstateProjId,=,${project}`] } },
    { skip: !project, fetchPolicy },
  );
  const all = together(plots, layouts);
  const nothing: { chosen: string[]; about: string } = { chosen: [], about: project };
  const [{ chosen, about }, setSelected] = useKept(() => nothing);
  // Another project empties the selection.
  if (about !== project) setSelected(nothing);
  const onMap = plots.answer?.Plots ?? none;
  // Somebody else may have booked one meanwhile, or its price may have changed.
  const selectedPlots = useMemo(
    () => chosen.flatMap((id) => onMap.find((plot) => plot.Id === id && isAvailable(plot)) ?? []),
    [chosen, onMap],
  );
  const [toggle] = useState(
    () =>
      ({ Id }: Plot) =>
        setSelected(({ chosen: held, ...rest }) => ({
          ...rest,
          chosen: held.includes(Id) ? held.filter((id) => id !== Id) : [...held, Id],
        })),
  );
  const proceed = () => {
    saveState({ selectedPlots });
    next();
  };

  if (all.state === 'failed') return <LoadError onRetry={all.reload} />;
  return (
    <>
      {all.state === 'loading' ? (
        <MapLoading {...offerLook} />
      ) : (
        <PlotMap
          layoutImageUrl={mapPictureOf(layouts.rows, project)}
          plots={onMap}
          selectedPlots={selectedPlots}
          onTogglePlot={toggle}
        />
      )}
      <View style={[styles.legend, { backgroundColor: Colors.white }]}>
        {Object.entries(paints).map(([name, paint]) => (
          <View key={name} style={styles.cell}>
            <Swatch paint={paint} text={t(name)} />
          </View>
        ))}
      </View>
      <ScrollView style={layout.fill} contentContainerStyle={styles.cards}>
        {selectedPlots.map((plot) => (
          <PlotCard key={plot.Id} plot={plot} projectName={ProjectName} onRemove={toggle} />
        ))}
        {selectedPlots.length === 0 && (
          <View style={styles.prompt}>
            <Tile icon="location" tint={tints.green} />
            <Text style={[Fonts.ltiny, Fonts.textnumber, layout.shrink]}>
              {t('Tap green plots on the map to select them')}
            </Text>
          </View>
        )}
      </ScrollView>
      <ScreenFoot bar pair style={styles.foot}>
        {selectedPlots.length > 0 ? (
          <>
            <View style={layout.fill}>
              <Text style={[Fonts.tiny, Fonts.textnumber]}>{plotsSelected(selectedPlots.length)}</Text>
              <Text style={[Fonts.lsmall, Fonts.bold, Fonts.primary]}>
                {rupees(priceOf(...selectedPlots))}
              </Text>
            </View>
            <WideButton text="Next →" onClick={proceed} containerStyle={styles.next} />
          </>
        ) : (
          <WideButton text="Next" disabled containerStyle={layout.fill} />
        )}
      </ScreenFoot>
    </>
  );
}

const styles = StyleSheet.create({
  legend: {
    flexDirection: 'row',
    paddingVertical: 8,
    paddingHorizontal: 6,
    borderBottomWidth: 1,
    borderColor: LINE,
  },
  cell: { flex: 1, flexDirection: 'row', justifyContent: 'center' },
  cards: { flexGrow: 1, padding: 12, gap: 12 },
  prompt: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10 },
  foot: { alignItems: 'center' },
  next: { width: '46%' },
});
