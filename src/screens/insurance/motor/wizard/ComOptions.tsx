import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';
import { TileGrid } from '../TileGrid';
import { Ground } from '../vehicle/Ground';
import type { MotorStepProps } from './answers';

const kinds = {
  Van: 'Delivery\nVan',
  Truck: 'Cargo\nTruck',
  Auto: 'Auto\nRickshaw',
  Taxi: 'Taxi\nCab',
  Tractor: 'Farm\nTractor',
  'School Bus': 'School\nbus',
  Tanker: 'Fuel\nTanker',
  Tipper: 'Heavy\nTipper',
  'GC Tractor': 'Goods\nTractor',
  'Pas Bus': 'Passenger\nbus',
  Tempo: 'Tempo\nTraveller',
  'Other Motor': 'Other\nVehicles',
};

/** The kinds of commercial vehicle. The server keeps none of them: each makes a "Commercial Vehicle". */
export function ComOptions({ next }: MotorStepProps) {
  const { t } = useTranslation();
  const { Images } = useTheme();
  const [chosen, setChosen] = useState<string>();
  const tiles = Object.entries(kinds).map(([kind, label]) => ({
    label: t(label),
    chosen: kind === chosen,
    picture: (
      <Imageurl path="pos/products/insurance" name={`${kind.toLowerCase()}.png`} style={styles.picture} />
    ),
    onPress() {
      setChosen(kind);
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

const styles = StyleSheet.create({ picture: { width: 52, height: 52 } });
