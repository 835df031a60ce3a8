import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Image } from '@/components/ui/Image';
import type { Filters } from '@/graphql/filters';
import { useRead } from '@/hooks/useRead';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import { joined } from '@/utils/string';

import { layout } from '../../shared/layout';
import { VEHICLERTO } from '../documents';
import { TileGrid } from '../TileGrid';
import { NoneYet, Search, Suggestions } from './AutoSuggest';
import type { PickerStepProps } from './step';
import { distinctRows, useSearch } from './useSearch';

type Office = Partial<Record<'RtoSlug' | 'RegionName' | 'DistrictName' | 'StateName', string | null>>;

/** "TN10-Chennai South West(Chennai)(Tamil Nadu)", without what is unknown. */
const labelOf = ({ RtoSlug, RegionName, DistrictName, StateName }: Office) =>
  joined('-', RtoSlug, RegionName) +
  [DistrictName, StateName].map((part) => (part ? `(${part})` : '')).join('');

/** The transport office of the vehicle: searched among all, or picked by its city. */
export function SelectRto({ vehicleData: { rto, rtoCity }, change, next }: PickerStepProps) {
  const { t } = useTranslation();
  const [city, setCity] = useState(rtoCity);
  const [search, setSearch] = useState<string>();
  const [searching, setSearching] = useState(false);

  const found = useSearch(VEHICLERTO, search, (text): { Filters: Filters } => ({
    Filters: { Conditions: [`Match,ilike,%${text}%`, 'or', `RtoSlug,ilike,${text}%`] },
  }));
  const ofCity = useRead(
    VEHICLERTO,
    { Filters: { Conditions: [`CityName,ilike,%${city}%`], Distinct: ['RtoSlug'] } },
    { skip: !city, ...distinctRows },
  );
  const matches = found.rows.slice(0, 10);

  const pick = (office: (typeof matches)[number]) => () => {
    change({ rto: office.RtoSlug ?? '', rtoCity: office.RegionName ?? '' });
    next();
  };
  const clear = () => {
    change({ rto: '', rtoCity: '' });
    setCity('');
  };
  const isChosen = Boolean(rto && rtoCity);

  return (
    <>
      <Search
        searchBoxText={t('Search RTO or City...')}
        onFocus={() => {
          setSearching(true);
          setSearch('');
        }}
        onBlur={() => setSearching(false)}
        onChangeText={(text) => text.trim() && setSearch(text.replaceAll(' ', ''))}
      />
      {matches.length > 0 && (
        <Suggestions
          entries={matches.map((office) => ({
            key: office.Id,
            label: labelOf(office),
            onPress: pick(office),
          }))}
        />
      )}
      {searching && !matches.length && <NoneYet read={found} />}
      {!searching && isChosen && (
        <>
          <Section title="Selected RTO" />
          <TileGrid
            columns={2}
            tiles={[rtoCity, rto].map((label) => ({ label, chosen: true, onPress: clear }))}
          />
        </>
      )}
      {!searching && !isChosen && (
        <>
          <Section title="Select City" />
          <TileGrid
            columns={2}
            tiles={buildConfig.rtoCities.map((label) => ({
              label,
              chosen: label === city,
              onPress: () => setCity(label),
            }))}
          />
          {ofCity.rows.length > 0 ? (
            <>
              <Section title="Select RTO Code" />
              <TileGrid
                columns={4}
                tiles={ofCity.rows.map((office) => ({
                  label: office.RtoSlug ?? '',
                  chosen: office.RtoSlug === rto,
                  onPress: pick(office),
                }))}
              />
            </>
          ) : (
            Boolean(city) && <NoneYet read={ofCity} />
          )}
        </>
      )}
    </>
  );
}

function Section({ title }: { title: string }) {
  const { t } = useTranslation();
  const { Fonts, Images } = useTheme();
  const { startstar, endstar } = Images.screens.user;
  return (
    <View style={[layout.row, styles.section]}>
      <Image source={startstar} style={styles.star} contentFit="contain" accessible={false} />
      <Text role="heading" style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, Fonts.center, styles.title]}>
        {t(title)}
      </Text>
      <Image source={endstar} style={styles.star} contentFit="contain" accessible={false} />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { justifyContent: 'center', marginTop: 6 },
  title: { flexShrink: 1 },
  star: { width: 40, height: 16 },
});
