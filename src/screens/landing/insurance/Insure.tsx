import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LayoutAnimation, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { CommonLottie } from '@/components/ui/CommonLottie';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';

import { GroupTermLifeIcon } from './GroupTermLifeIcon';
import { pictures, type InsuranceType } from './products';
import { useGate } from './useGate';

const tiles: { label: string; img?: string; type: InsuranceType; ground: string; ink: string }[] = [
  { label: 'Life', img: 'life.png', type: 'Life Insurance', ground: '#E6F6EC', ink: '#1B6B3F' },
  { label: 'Car', img: 'Car.png', type: 'Pvt Car', ground: palette.skyblue, ink: '#1D4FA3' },
  { label: 'Bike', img: 'Bike.png', type: 'Two Wheeler', ground: '#FFEEE5', ink: '#A34A17' },
  { label: 'Commercial', img: 'commercial.png', type: 'Commercial', ground: '#FDF5DC', ink: '#7D5E0A' },
  { label: 'Health', img: 'Health.png', type: 'Health', ground: '#FFEBEF', ink: '#AD2447' },
  { label: 'Term', img: 'Term.png', type: 'Term', ground: '#F0ECFF', ink: '#5536B0' },
  { label: 'Travel', img: 'travel.png', type: 'Travel', ground: '#E0F6FA', ink: '#0D6577' },
  { label: 'Other', img: 'Others.png', type: 'Other', ground: '#F4EEE9', ink: '#74513A' },
  { label: 'Group\nTerm Life', type: 'GroupTermLife', ground: '#FAEAF7', ink: '#92308A' },
];
const AT_FIRST = 6;

/** The insurance products, three to a line. */
export function Insure() {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const arrow = useWindowDimensions().width * 0.07;
  const [showsAll, setShowsAll] = useState(false);
  const { open, dialog } = useGate();
  const toggle = t(showsAll ? 'See less' : 'See all');

  return (
    <View>
      <View style={styles.grid}>
        {(showsAll ? tiles : tiles.slice(0, AT_FIRST)).map(({ label, img, type, ground, ink }) => (
          <Press
            key={type}
            label={t(label).replace('\n', ' ')}
            onPress={() => open(type)}
            android_ripple={{ color: `${ink}22` }}
            style={[styles.tile, { backgroundColor: ground }]}
          >
            {img ? (
              <Imageurl path={pictures} name={img} style={styles.picture} />
            ) : (
              <GroupTermLifeIcon size={40} color={ink} />
            )}
            <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.center, { color: ink }]}>{t(label)}</Text>
          </Press>
        ))}
      </View>
      <Press
        label={toggle}
        expanded={showsAll}
        onPress={() => {
          LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
          setShowsAll(!showsAll);
        }}
        style={styles.toggle}
      >
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.primary]}>{toggle}</Text>
        <View style={showsAll && styles.turned}>
          <CommonLottie
            path={pictures}
            name="down-arrow.json"
            interval={300}
            style={{ width: arrow, height: arrow }}
          />
        </View>
      </Press>
      {dialog}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 10,
    paddingHorizontal: 20,
  },
  tile: {
    width: '31.2%',
    minHeight: 92,
    alignItems: 'center',
    gap: 4,
    paddingVertical: 8,
    paddingHorizontal: 2,
    borderRadius: 18,
    overflow: 'hidden',
  },
  picture: { width: 48, height: 48 },
  toggle: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginTop: 4,
    paddingHorizontal: 16,
  },
  turned: { transform: [{ rotate: '180deg' }] },
});
