import { memo, useState, type ReactElement } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Dots } from '@/components/ui/Dots';
import { Image } from '@/components/ui/Image';
import { Imageurl } from '@/components/ui/Imageurl';
import { Press } from '@/components/ui/Press';
import { Slider } from '@/components/ui/Slider';
import { useTheme } from '@/theme';
import { alpha, Icon, INK, NAVY } from '@/theme/workspace';
import { getImage } from '@/utils/images';

import { useWorkspace } from '../frame/useWorkspace';
import { SectionHeader } from '../shared/headings';
import { IconTile } from '../shared/IconTile';
import { GLASS } from '../shared/PageHeader';
import { SLATE } from '../shared/styles';
import type { Highlight } from './documents';
import { visualOf } from './visuals';

const IMAGE_SLIDES = [
  { id: 1, file: 'ban1.png' },
  { id: 2, file: 'ban2.png' },
];

const FAQ_SLIDES = [
  { id: 1, title: 'Easiest way\nto get insured', text: 'The process is completely online', file: 'easy.png' },
  {
    id: 2,
    title: 'Quick, Hassle\nFree Buying',
    text: 'Top insurer quotes, instantly',
    file: 'datastore.png',
  },
  { id: 3, title: 'Data Security\nGuaranteed', text: 'ISO-certified data safety', file: 'secure.png' },
];

type PagerProps<Item> = {
  data: readonly Item[];
  renderItem: (slide: { item: Item }) => ReactElement;
  /** What the window's width loses, and the height as a share of that width. */
  margin: number;
  ratio: number;
  autoPlayInterval: number;
};

/** Keeps its own place, so that a move draws nothing else of the home again. */
function Pager<Item extends object>({ margin, ratio, ...slider }: PagerProps<Item>) {
  const { width } = useWindowDimensions();
  const [index, setIndex] = useState(0);
  return (
    <View style={styles.pager}>
      <Slider {...slider} width={width - margin} height={width * ratio} onSnap={setIndex} />
      <Dots sliderData={slider.data} activeIndex={index} />
    </View>
  );
}

const carousel = { margin: 32, ratio: 0.35, autoPlayInterval: 4000 };
const drawHighlight = ({ item }: { item: Highlight }) => <HighlightCard highlight={item} />;
const drawBanner = ({ item }: { item: { file: string } }) => (
  <Image
    source={getImage('orbisk', item.file)}
    style={[styles.slide, { backgroundColor: GLASS }]}
    accessible={false}
  />
);

/** The three most pressing actions of the day, or banners while there are none. */
export const Highlights = ({ highlights }: { highlights: readonly Highlight[] }) =>
  highlights.length > 0 ? (
    <Pager {...carousel} data={highlights.slice(0, 3)} renderItem={drawHighlight} />
  ) : (
    <Pager {...carousel} data={IMAGE_SLIDES} renderItem={drawBanner} />
  );

const HighlightCard = memo(function HighlightCard({ highlight }: { highlight: Highlight }) {
  const { Key, Count, Title, Subtitle, Nav } = highlight;
  const { Colors, Fonts } = useTheme();
  const { openAction } = useWorkspace();
  const { icon, color, bg } = visualOf(Key);
  return (
    <Press
      label={`${Title}, ${Count}. ${Subtitle}`}
      onPress={() => openAction(Nav)}
      style={[styles.slide, styles.highlight, { backgroundColor: Colors.white }]}
    >
      <View style={styles.row}>
        <IconTile icon={icon} color={color} bg={bg} size={34} />
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.fw700, styles.title]}>
          {Title}
        </Text>
        <View style={[styles.count, { backgroundColor: color }]}>
          <Text style={[Fonts.ltiny, Fonts.fw700, Fonts.white]}>{Count}</Text>
        </View>
      </View>
      <Text numberOfLines={2} style={[Fonts.ltiny, { color: SLATE }]}>
        {Subtitle}
      </Text>
      <View style={[styles.row, styles.view]}>
        <Text style={[Fonts.ltiny, Fonts.fw600, { color }]}>View</Text>
        <Icon name="arrow-right" size={14} color={color} />
      </View>
    </Press>
  );
});

type Faq = (typeof FAQ_SLIDES)[number];
const drawFaq = ({ item }: { item: Faq }) => <FaqCard {...item} />;

export const Faqs = memo(function Faqs() {
  return (
    <View style={styles.faqs}>
      <SectionHeader title="FAQ'S & QUERIES" />
      <Pager data={FAQ_SLIDES} renderItem={drawFaq} margin={32} ratio={0.4} autoPlayInterval={3000} />
    </View>
  );
});

function FaqCard({ title, text, file }: Faq) {
  const { Fonts } = useTheme();
  return (
    <View style={[styles.slide, styles.row, styles.faq]}>
      <View style={styles.words}>
        <Text style={[Fonts.lsmall, Fonts.fw700, { color: INK }]}>{title}</Text>
        <Text style={[Fonts.tiny, { color: SLATE }]}>{text}</Text>
      </View>
      <Imageurl path="dashboard/insurance" name={file} style={styles.picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  pager: { gap: 8 },
  slide: { flex: 1, borderRadius: 18 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  highlight: { justifyContent: 'space-between', paddingHorizontal: 14, paddingVertical: 12 },
  title: { flex: 1, color: INK },
  count: { minWidth: 30, alignItems: 'center', paddingHorizontal: 9, paddingVertical: 2, borderRadius: 13 },
  view: { gap: 4 },
  faqs: { gap: 10, paddingHorizontal: 16 },
  faq: { padding: 16, backgroundColor: alpha(NAVY, 0.09) },
  words: { flex: 7, gap: 4 },
  picture: { flex: 3, height: '100%' },
});
