/*
 * Lets the user pick a kind of commercial vehicle from a grid, as the step before the usual motor
 * steps. The pick is kept for marking the tile and goes no further: nothing is written to the
 * wizard's answers.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';

import { useKept } from '@/entries/useKept';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';
import { TileGrid } from '../TileGrid';
import { Ground } from '../vehicle/Ground';
import type { MotorStepProps } from './answers';

/**
 * Kind, label and icon. The kind identifies a tile, as two of them share the tractor icon. The
 * line breaks are part of the translation keys, and "as const" keeps the icon names literal, so
 * that the icon component's types can check them.
 */
const kinds = [
  ['Van', 'Delivery\nVan', 'truck-fast'],
  ['Truck', 'Cargo\nTruck', 'truck'],
  ['Auto', 'Auto\nRickshaw', 'caravan'],
  ['Taxi', 'Taxi\nCab', 'car-hatchback'],
  ['Tractor', 'Farm\nTractor', 'tractor-variant'],
  ['School Bus', 'School\nbus', 'bus-school'],
  ['Tanker', 'Fuel\nTanker', 'tanker-truck'],
  ['Tipper', 'Heavy\nTipper', 'dump-truck'],
  ['GC Tractor', 'Goods\nTractor', 'tractor-variant'],
  ['Pas Bus', 'Passenger\nbus', 'bus'],
  ['Tempo', 'Tempo\nTraveller', 'van-utility'],
  ['Other Motor', 'Other\nVehicles', 'car-multiple'],
] as const;

/** The kinds of commercial vehicle. The server keeps none of them: each makes a "Commercial Vehicle". */
export function ComOptions({ next }: MotorStepProps) {
  const { t } = useTranslation();
  const { Colors, Images } = useTheme();
  // Nothing is marked until a first pick.
  const [{ chosen }, choose] = useKept<{ chosen?: string }>(() => ({ chosen: undefined }));
  const tiles = kinds.map(([kind, label, icon]) => ({
    label: t(label),
    chosen: kind === chosen,
    picture: (
      <MaterialCommunityIcons
        name={icon}
        size={40}
        color={kind === chosen ? Colors.white : Colors.altprimary}
      />
    ),
    onPress() {
      // Kept before moving on, so the choice is there to be marked when the step is drawn again.
      choose({ chosen: kind });
      next();
    },
  }));
  return (
    <Ground picture={Images.pos.combg}>
      <ScrollView contentContainerStyle={layout.content}>
        <TileGrid columns={2} tiles={tiles} />
      </ScrollView>
    </Ground>
  );
}
