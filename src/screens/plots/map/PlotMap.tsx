import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';

import { palette } from '@/theme/palette';

import { availableAt, entriesOf, isAvailable, type Entry, type MapPlot } from './geometry';
import { MapBox, MapLoading, MapNote, usePictureSize, type MapLook } from './MapBox';
import { OfferedPlot, paints } from './shapes';

export const offerLook: MapLook = { ground: '#e8f5e9', spinner: palette.green600 };

type Props<Plot extends MapPlot> = {
  layoutImageUrl?: string;
  plots: readonly Plot[];
  selectedPlots: readonly MapPlot[];
  /** Gets the available plot that was tapped. */
  onTogglePlot: (entry: Entry<Plot>) => void;
};

/** All plots of a project, to choose from. */
export function PlotMap<Plot extends MapPlot>({
  layoutImageUrl,
  plots,
  selectedPlots,
  onTogglePlot,
}: Props<Plot>) {
  const { t } = useTranslation();
  const picture = usePictureSize(layoutImageUrl);
  const entries = useMemo(() => entriesOf(plots), [plots]);
  if (!layoutImageUrl) return null;
  if (!picture) return <MapLoading {...offerLook} />;

  const chosen = new Set(selectedPlots.map(({ Id }) => Id));
  return (
    <MapBox
      address={layoutImageUrl}
      picture={picture}
      ground={offerLook.ground}
      hint={t(
        entries.some(isAvailable)
          ? 'Tap green plots to select · Pinch to zoom · Drag to pan'
          : 'No available plots',
      )}
      corner={
        chosen.size > 0 && (
          <MapNote text={t('{{number}} selected', { number: chosen.size })} ground={paints.Selected.stroke} />
        )
      }
      draw={(ratio) =>
        entries.map((entry) => (
          <OfferedPlot key={entry.Id} entry={entry} ratio={ratio} selected={chosen.has(entry.Id)} />
        ))
      }
      onTap={(pixel) => {
        const entry = availableAt(entries, pixel);
        if (entry) onTogglePlot(entry);
      }}
    />
  );
}
