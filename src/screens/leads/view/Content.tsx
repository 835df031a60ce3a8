import { createElement, use, type ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

import { lazyScreen } from '@/components/navigation/lazyScreen';
import { Image } from '@/components/ui/Image';
import { getImage } from '@/utils/images';
import { LeadSectionsContext, type LeadSections } from '@/utils/navigation';

import type { LeadRecord, LeadViewProps, SectionProps } from '../shared/section';
import { TileMenu } from '../shared/TileMenu';

/** What a product is called in the labels of its section. */
function headerTitleOf({ ProductType, Insurance, Finance }: LeadRecord): string {
  if (ProductType === 'Motor Insurance' && Insurance?.Motor?.Type) return Insurance.Motor.Type;
  if (ProductType === 'Loan') return Finance?.Loan?.SubType ? `${Finance.Loan.SubType} Loan` : 'Loan';
  return ProductType || 'Lead';
}

/** Pictures of the folder "pos/leadview/finance", by the lead's `ProductType`. */
const backgrounds: Record<string, string> = {
  Loan: 'loan-bg.png',
  // The blank belongs to the stored name.
  'Credit Card': 'creditcard-bg.png ',
  'Mutual Fund': 'mf-bg.png',
  CreditFix: 'creditfix.png',
  'Motor Insurance': 'motor-bg.png',
};

function backgroundOf(type: string): string {
  const own = Object.hasOwn(backgrounds, type) ? backgrounds[type] : undefined;
  return own ?? (type.includes('Insurance') ? 'insurance-bg.png' : 'default-bg.png');
}

/** The section that the product's own feature brings; without one, the way back and the customer. */
function sectionOf(
  { ProductType, Insurance }: LeadRecord,
  sections: LeadSections,
): ComponentType<SectionProps> {
  const load = ProductType && Object.hasOwn(sections, ProductType) ? sections[ProductType] : undefined;
  // Without a vehicle there is nothing that the motor section could work on.
  if (!load || (ProductType === 'Motor Insurance' && !Insurance?.Motor?.Type)) return TileMenu;
  return lazyScreen(load);
}

/** The part of a lead that belongs to its product, over a picture of it. */
export function Content(props: LeadViewProps) {
  const { model } = props;
  const section = sectionOf(model, use(LeadSectionsContext));
  return (
    <View style={styles.screen}>
      <Image
        source={getImage('pos/leadview/finance', backgroundOf(model.ProductType ?? ''))}
        style={StyleSheet.absoluteFill}
        contentFit="fill"
        accessible={false}
      />
      {createElement(section, { ...props, headerTitle: headerTitleOf(model) })}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
