/*
 * Three steps of the vehicle picker, which narrow the catalogue from make to model to variant.
 * Each reads VEHICLEMAKE under what was picked before, lays the pick over the shared vehicle data
 * with change, then calls next. They build on each other: the model step filters by the stored
 * make, the variant step by make and model, so those texts must match the catalogue exactly.
 * Picking another make or model empties what hangs on it, while picking the same one again just
 * moves on.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Imageurl } from '@/components/ui/Imageurl';
import { useRead } from '@/hooks/useRead';

import { VEHICLEMAKE } from '../documents';
import { ofKind } from '../rules/vehicleTypes';
import { TileGrid } from '../TileGrid';
import { AutoSuggest, NoneYet } from './AutoSuggest';
import type { PickerStepProps } from './step';
import { distinctRows, useSearch } from './useSearch';

/** The logo's file, the make as the catalogue writes it, and a shorter label. */
type QuickPick = readonly [file: string, make: string, label?: string];

/**
 * The make goes into the vehicle data as written here, and the model step compares it with "=", so
 * the spelling must be the catalogue's own.
 */
const bikes: QuickPick[] = [
  ['yamaha', 'YAMAHA'],
  ['ktm', 'KTM'],
  ['bajaj', 'BAJAJ'],
  ['harley', 'HARLEY DAVIDSON'],
  ['hero-motocorp', 'HERO MOTOCORP'],
  ['honda', 'HONDA'],
  ['lml', 'LML'],
  ['mahindra', 'MAHINDRA'],
  ['suzuki', 'SUZUKI'],
  ['tvs', 'TVS'],
  ['royal-enfield', 'ROYAL ENFIELD'],
];
/**
 * Where the label differs, just the tile shows it: the MARUTI tile stores MARUTI SUZUKI, and the
 * next step asks for Make = MARUTI SUZUKI.
 */
const cars: QuickPick[] = [
  ['honda', 'HONDA'],
  ['hyundai', 'HYUNDAI'],
  ['toyota', 'TOYOTA'],
  ['maruti', 'MARUTI SUZUKI', 'MARUTI'],
  ['ford', 'FORD'],
  ['mahindra', 'MAHINDRA AND MAHINDRA', 'MAHINDRA'],
  ['tata', 'TATA'],
  ['nissan', 'NISSAN MOTORS', 'NISSAN'],
  ['renault', 'RENAULT'],
  ['jeep', 'JEEP'],
  ['mg', 'MORRIS GARAGES', 'MG'],
  ['kia', 'KIA'],
];

export function Manufacturer({ vehicleData, change, motorType, next }: PickerStepProps) {
  const { t } = useTranslation();
  const [search, setSearch] = useState<string>();
  // Matches from the start of the make, whatever the case. Nothing is asked until the user types,
  // as search is undefined until then.
  const makesFound = useSearch(VEHICLEMAKE, search, (text) => ({
    Filters: { Conditions: ofKind(motorType, `Make,ilike,${text}%`), Distinct: ['Make'] },
  }));
  const pick = (manufacturer: string) => () => {
    // Models and variants belong to one make, so a different make empties both, and isComplete
    // refuses the vehicle until they are picked again.
    if (manufacturer !== vehicleData.manufacturer) change({ manufacturer, model: '', variant: '' });
    next();
  };

  // Just two sets of logos exist: each type other than "Two Wheeler", commercial ones too, gets
  // the cars.
  const [folder, makes] = motorType === 'Two Wheeler' ? ['bikeimages', bikes] : ['carimages', cars];
  const tiles = makes.map(([file, make, label = make]) => {
    const chosen = make === vehicleData.manufacturer;
    const picture = (
      <View style={Boolean(vehicleData.manufacturer) && !chosen && styles.other}>
        <Imageurl path={`pos/leadview/insurance/${folder}`} name={`${file}.jpg`} style={styles.logo} />
      </View>
    );
    return { label, chosen, picture, onPress: pick(make) };
  });

  return (
    <AutoSuggest
      placeholder={t('Click here to search for a manufacturer')}
      options={makesFound.rows.map(({ Make }) => ({ label: Make ?? '', onPress: pick(Make ?? '') }))}
      read={makesFound}
      onSearch={setSearch}
    >
      <TileGrid columns={2} tiles={tiles} />
    </AutoSuggest>
  );
}

export function VehicleModel({
  vehicleData: { manufacturer, model },
  change,
  motorType,
  next,
}: PickerStepProps) {
  const { t } = useTranslation();
  // Distinct rows may share an identifier, so they are read with distinctRows, past the cache.
  const models = useRead(
    VEHICLEMAKE,
    { Filters: { Conditions: ofKind(motorType, `Make,=,${manufacturer}`), Distinct: ['Model'] } },
    distinctRows,
  );
  const tiles = models.rows.map(({ Model }) => ({
    label: Model ?? '',
    chosen: Model === model,
    onPress() {
      if (Model !== model) change({ model: Model ?? '', variant: '' });
      next();
    },
  }));
  return (
    <AutoSuggest
      placeholder={t('Click here to search for your {{manufacturer}} Model', { manufacturer })}
      options={tiles}
      read={models}
    >
      {tiles.length ? <TileGrid columns={2} tiles={tiles} /> : <NoneYet read={models} />}
    </AutoSuggest>
  );
}

export function VehicleVarient({ vehicleData, change, motorType, next }: PickerStepProps) {
  const { t } = useTranslation();
  const { manufacturer, model, vehicleId } = vehicleData;
  // Without Distinct these are whole catalogue rows, each with its own Id, which is why a pick can
  // keep the row itself.
  const variants = useRead(VEHICLEMAKE, {
    Filters: { Conditions: ofKind(motorType, `Make,=,${manufacturer}`, `Model,=,${model}`) },
  });
  const tiles = variants.rows.map((vehicle) => {
    const { Id, Variant, CubicCapacity, FuelType } = vehicle;
    // Petrol goes without saying, and empty values drop out: a 1197 diesel reads "LXI (1197)
    // (Diesel)", the same in petrol "LXI (1197)".
    const notes = [CubicCapacity, FuelType !== 'Petrol' && FuelType]
      .filter(Boolean)
      .map((note) => `(${note})`);
    return {
      key: Id,
      label: [Variant, ...notes].join(' '),
      text: Variant,
      chosen: Id === vehicleId,
      onPress() {
        // Name, identifier and row are written in one change, so they describe the same variant.
        change({ variant: Variant ?? '', vehicleId: Id, vehicle });
        next();
      },
    };
  });
  return (
    <AutoSuggest
      placeholder={t('Click here to search for your {{model}} variant', { model })}
      options={tiles}
      read={variants}
    >
      {tiles.length ? <TileGrid columns={1} tiles={tiles} /> : <NoneYet read={variants} />}
    </AutoSuggest>
  );
}

const styles = StyleSheet.create({
  logo: { width: 48, height: 48, borderRadius: 10 },
  other: { opacity: 0.45 },
});
