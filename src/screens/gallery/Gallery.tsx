import { useState, type ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { HeaderButton } from '@/components/ui/HeaderButton';
import { HorizontalScroll } from '@/components/ui/HorizontalScroll';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import type { ScreenProps } from '@/utils/navigation';

import { ButtonPage } from './ButtonPage';
import { ChartPage } from './ChartPage';
import { ChoicePage } from './ChoicePage';
import { DatePage } from './DatePage';
import { FacilityPage } from './FacilityPage';
import { FilterPage } from './FilterPage';
import { FilledPage, FormsPage } from './FormsPage';
import { KitPage } from './KitPage';
import { LeadTilesPage, LeadWizardPage } from './LeadKitPages';
import { ListPage } from './ListPage';
import { HeaderBelowPage, ParallaxPage } from './ParallaxPage';
import { PicturePage } from './PicturePage';
import { SliderPage } from './SliderPage';
import { StatePage } from './StatePage';
import { ThemePage } from './ThemePage';
import { UploadPage } from './UploadPage';
import { ViewerPage } from './ViewerPage';
import { WizardPage } from './WizardPage';

const pages: { label: string; Page: ComponentType; scrolls?: boolean }[] = [
  { label: 'Buttons', Page: ButtonPage },
  { label: 'Kit', Page: KitPage },
  { label: 'States', Page: StatePage },
  { label: 'Pictures', Page: PicturePage },
  { label: 'Dates', Page: DatePage },
  { label: 'Forms', Page: FormsPage, scrolls: true },
  { label: 'Filled', Page: FilledPage, scrolls: true },
  { label: 'Choices', Page: ChoicePage },
  { label: 'Filter', Page: FilterPage, scrolls: true },
  { label: 'Upload', Page: UploadPage },
  { label: 'Files', Page: ViewerPage },
  { label: 'Sliders', Page: SliderPage },
  { label: 'Facilities', Page: FacilityPage },
  { label: 'Lead', Page: LeadWizardPage, scrolls: true },
  { label: 'Tiles', Page: LeadTilesPage, scrolls: true },
  { label: 'Wizard', Page: WizardPage, scrolls: true },
  { label: 'List', Page: ListPage, scrolls: true },
  { label: 'Parallax', Page: ParallaxPage, scrolls: true },
  { label: 'Slide over', Page: HeaderBelowPage, scrolls: true },
  { label: 'Charts', Page: ChartPage },
  { label: 'Theme', Page: ThemePage },
];
const chips = pages.map(({ label }, key) => ({ key, label, width: 96 }));

export default function Gallery({ route }: ScreenProps<'Gallery'>) {
  const { i18n } = useTranslation();
  const { Gutters, Layout } = useTheme();
  const [chosen, setChosen] = useState(() =>
    Math.max(
      0,
      pages.findIndex(({ label }) => label === route.params?.page),
    ),
  );
  const other = i18n.language === 'ta' ? 'en' : 'ta';
  const page = pages[chosen];

  return (
    <View style={[Layout.fill, styles.screen]}>
      <ScreenHeader
        headerName="Gallery"
        component={
          <HeaderButton
            text={other === 'ta' ? 'தமிழ்' : 'English'}
            clickEvt={() => {
              i18n.changeLanguage(other).catch(() => {});
            }}
          />
        }
      />
      <HorizontalScroll data={chips} selected={chosen} onClick={({ key }) => setChosen(key)} />
      {page &&
        (page.scrolls ? (
          <View style={[Layout.fill, Gutters.tinyHPadding]}>
            <page.Page />
          </View>
        ) : (
          <ScrollView key={chosen} contentContainerStyle={[Gutters.defPadding, styles.page]}>
            <page.Page />
          </ScrollView>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.white },
  page: { gap: 24 },
});
