import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { useNav } from '@/hooks/useNav';
import { openLink } from '@/platform/openLink';
import { WebView } from '@/platform/webView';

import type { Card } from './Carousel';

const noZoom = `document.documentElement.style.touchAction = 'pan-x pan-y';
document.body.style.touchAction = 'pan-x pan-y';
true;`;

/** The card's own page loads in it. Other addresses go to the phone, and only pages, numbers and mail do. */
function mayLoadInCard(address: string): boolean {
  if (/^(about|data):/i.test(address)) return true;
  if (/^(https?|tel|mailto):/i.test(address)) void openLink(address);
  return false;
}

type Props = { item: Card; cardHeight: number; disableLink?: boolean };

/** A piece of the server's HTML. It stands in a view of its own, without access to the app. */
export const CarouselCard = memo(function CarouselCard({ item, cardHeight, disableLink }: Props) {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  const nav = useNav();
  const { Link } = item;
  const size = { width, height: cardHeight };
  const page = (
    <WebView
      source={{ html: item.Html }}
      title={t('Offer')}
      style={[styles.card, size]}
      scriptAfter={noZoom}
      scrollEnabled={false}
      mayLoad={mayLoadInCard}
    />
  );
  if (disableLink || !Link) return <View style={size}>{page}</View>;
  return (
    <Press label={t('Open offer')} role="link" onPress={() => nav.openNamed(Link)} style={size}>
      {/* The card is a picture here: the tap is the app's. */}
      <View style={styles.untouched}>{page}</View>
    </Press>
  );
});

const styles = StyleSheet.create({
  card: { borderRadius: 8, backgroundColor: 'transparent', overflow: 'hidden' },
  untouched: { flex: 1, pointerEvents: 'none' },
});
