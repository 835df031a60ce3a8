import Ionicons from '@expo/vector-icons/Ionicons';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { chosenGround } from '@/components/forms/fields/fieldStyles';
import { usePlatformForm } from '@/components/forms/formState/usePlatformForm';
import { OptionSelect } from '@/components/forms/selects/OptionSelect';
import { CloseButton } from '@/components/ui/CloseButton';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { Sheet } from '@/components/ui/Sheet';
import { FootButton } from '@/components/ui/WideButton';
import { useTheme } from '@/theme';

import { layout } from '../../shared/layout';
import { sexes } from '../proposal/options';
import {
  counted,
  selectionIn,
  stateOf,
  toggled,
  withGender,
  type HealthMember,
  type HealthStepProps,
  type Relation,
} from './selection';

const tilesFor = (isMale: boolean): [relation: Relation, label: string, picture: string][] => [
  ['You', 'You', isMale ? 'you' : 'wife'],
  ['Spouse', isMale ? 'Wife' : 'Husband', isMale ? 'wife' : 'you'],
  ['Daughter', 'Daughter', 'Daughter'],
  ['Son', 'Son', 'Son'],
  ['Father', 'Father', 'Father'],
  ['Mother', 'Mother', 'Mother'],
  ['FatherInLaw', 'Father-in-law', 'Father'],
  ['MotherInLaw', 'Mother-in-law', 'Mother'],
];

/** The customer's sex, and who of the family is to be insured. */
export function Members({ getState, saveState, next, SubType }: HealthStepProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const selection = selectionIn(getState(), SubType.stored);
  const isMale = selection.gender === 'MALE';
  const { control } = usePlatformForm({ defaultValues: { Sex: isMale ? 'M' : 'F' } });
  const [showsDetails, setShowsDetails] = useState(false);

  const chooseSex = (Sex: string) =>
    saveState({
      Contact: { ...getState().Contact, Sex },
      ...stateOf(withGender(selection, Sex === 'M' ? 'MALE' : 'FEMALE')),
    });

  return (
    <View style={layout.fill}>
      <LinearGradient
        colors={[Colors.white, Colors.skyblue, Colors.white]}
        locations={[0, 0.15, 0.7]}
        style={StyleSheet.absoluteFill}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={[Fonts.regular, Fonts.fw600, Fonts.textblue, Fonts.center]}>
          {t('Secure Health Insurance')}
        </Text>
        <Text style={[Fonts.small, Fonts.fw600, Fonts.link, Fonts.center, styles.offer]}>
          {t('at Rs.20 Per Day!*')}
        </Text>
        <OptionSelect control={control} name="Sex" label="Sex" options={sexes} OnChange={chooseSex} />
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
          {t('Select members you want to insure')}
        </Text>
        <View style={styles.grid}>
          {tilesFor(isMale).map(([relation, label, picture]) => {
            const tile = { label: t(label), picture };
            if (relation === 'Daughter' || relation === 'Son') {
              const change = (by: 1 | -1) => saveState(stateOf(counted(selection, relation, by)));
              const count = selection[relation];
              return (
                <Tile
                  key={relation}
                  {...tile}
                  chosen={count > 0}
                  onPress={() => change(1)}
                  counter={{ count, change }}
                />
              );
            }
            const chosen = selection.people.some(({ Relation, Insure }) => Relation === relation && Insure);
            const toggle = () => saveState(stateOf(toggled(selection, relation)));
            return <Tile key={relation} {...tile} chosen={chosen} onPress={toggle} />;
          })}
        </View>
        <Press label={t('Show Member Details')} onPress={() => setShowsDetails(true)}>
          <Text style={[Fonts.ssmall, Fonts.link, Fonts.center, styles.link]}>
            {t('Show Member Details')}
          </Text>
        </Press>
      </ScrollView>
      <FootButton text="Next" onClick={next} />
      <DetailsSheet people={selection.people} open={showsDetails} setOpen={setShowsDetails} />
    </View>
  );
}

type TileProps = {
  label: string;
  picture: string;
  chosen: boolean;
  onPress: () => void;
  counter?: { count: number; change: (by: 1 | -1) => void };
};

function Tile({ label, picture, chosen, onPress, counter }: TileProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const key = (by: 1 | -1, icon: 'add' | 'remove', name: string) => (
    <Press label={t(name, { label })} onPress={() => counter?.change(by)} rapid style={styles.key}>
      <Ionicons name={icon} size={20} color={Colors.altprimary} />
    </Press>
  );
  return (
    <View
      style={[
        styles.tile,
        chosen
          ? { borderColor: Colors.secondary, backgroundColor: chosenGround }
          : { borderColor: Colors.mediumblue, backgroundColor: Colors.white },
      ]}
    >
      <Press
        label={label}
        {...(counter ? { rapid: true } : { role: 'checkbox', checked: chosen })}
        onPress={onPress}
        style={styles.face}
      >
        <Imageurl
          key={picture}
          path="pos/leadview/insurance/health"
          name={`${picture}.png`}
          style={styles.picture}
        />
        <Text style={[Fonts.ltiny, Fonts.textblue, chosen ? Fonts.fw600 : Fonts.fw500, layout.fill]}>
          {label}
        </Text>
      </Press>
      {counter && (
        <View style={[styles.counter, { borderColor: chosen ? Colors.secondary : Colors.mediumblue }]}>
          {key(-1, 'remove', '{{label}}: one less')}
          <Text aria-live="polite" style={[Fonts.small, Fonts.fw600, Fonts.textblue]}>
            {counter.count}
          </Text>
          {key(1, 'add', '{{label}}: one more')}
        </View>
      )}
    </View>
  );
}

type SheetProps = { people: readonly HealthMember[]; open: boolean; setOpen: (open: boolean) => void };

/** All that is held of each member. */
function DetailsSheet({ people, ...sheet }: SheetProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <Sheet {...sheet} label={t('Member Details')} height="100%">
      <View style={[layout.row, styles.head]}>
        <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, layout.fill]}>
          {t('Member Details')}
        </Text>
        <CloseButton onPress={() => sheet.setOpen(false)} />
      </View>
      <ScrollView>
        {people.map((member) => (
          <View key={member.Id} style={[styles.member, { borderColor: Colors.mediumblue }]}>
            {Object.entries(member).map(([name, value]) =>
              value === null || value === undefined ? null : (
                <Text key={name} style={[Fonts.ltiny, Fonts.textnumber]}>
                  {name}: <Text style={[Fonts.fw500, Fonts.textblue]}>{String(value)}</Text>
                </Text>
              ),
            )}
          </View>
        ))}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 16, paddingTop: 8 },
  offer: { marginBottom: 8 },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 10,
    marginTop: 10,
  },
  tile: { width: '48.5%', borderWidth: 1, borderRadius: 14 },
  face: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 8, padding: 8 },
  picture: { width: 45, height: 45, borderRadius: 23 },
  counter: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', borderTopWidth: 1 },
  key: { alignItems: 'center' },
  link: { textDecorationLine: 'underline' },
  head: { paddingLeft: 20, paddingRight: 8 },
  member: { marginHorizontal: 20, paddingVertical: 12, borderTopWidth: StyleSheet.hairlineWidth },
});
