import { Image } from 'expo-image';
import { Suspense } from 'react';
import { StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { getImage } from '@/utils/images';

import { sections } from '../sections';
import { ButtonGridList } from '../shared/ButtonGridList';
import type { LeadRecord, LeadViewProps, SectionProps } from '../shared/section';

/** What a product is called in the labels of its section. */
function headerTitleOf({ ProductType, Insurance, Finance }: LeadRecord): string {
  if (ProductType === 'Motor Insurance' && Insurance?.Motor?.Type) return Insurance.Motor.Type;
  if (ProductType === 'Loan') return Finance?.Loan?.SubType ? `${Finance.Loan.SubType} Loan` : 'Loan';
  return ProductType || 'Lead';
}

/** The section and the background that a lead's product calls for. */
function sectionOf({ ProductType, Insurance }: LeadRecord): (typeof sections)[string] {
  const type = ProductType ?? '';
  const known = Object.hasOwn(sections, type) ? sections[type] : undefined;
  if (!known) return { background: type.includes('Insurance') ? 'insurance-bg.png' : 'default-bg.png' };
  // Without a vehicle there is nothing that the motor section could work on.
  if (type === 'Motor Insurance' && !Insurance?.Motor?.Type) return { background: known.background };
  return known;
}

/** The part of a lead that belongs to its product, over a picture of it. */
export function Content(props: LeadViewProps) {
  const { model } = props;
  const { background, Section = PlainSection } = sectionOf(model);
  return (
    <View style={styles.screen}>
      <Image
        source={getImage('pos/leadview/finance', background)}
        style={StyleSheet.absoluteFill}
        contentFit="fill"
        accessible={false}
      />
      <Suspense fallback={<ActivityInd />}>
        <Section {...props} headerTitle={headerTitleOf(model)} />
      </Suspense>
    </View>
  );
}

/** For products without a section of their own: the way back, and the customer. */
function PlainSection({ setActiveView }: SectionProps) {
  return (
    <View style={styles.screen}>
      <ScreenHeader headerName="Lead Details" onPress={() => setActiveView('Main')} />
      <View style={styles.grid}>
        <ButtonGridList
          buttons={[
            {
              txt: 'Personal\nDetails',
              img: 'personal.png',
              onClick: () => setActiveView('ContactDetails'),
            },
          ]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  grid: { padding: 16 },
});
