import { LinearGradient } from 'expo-linear-gradient';
import { memo, useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  FlatList,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type StyleProp,
  type TextStyle,
} from 'react-native';

import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { Skeleton } from '@/components/ui/Skeleton';
import { Spinner } from '@/components/ui/Spinner';
import { useNav } from '@/hooks/useNav';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';

import { titleLines, type Post } from './posts';
import { useBlog } from './useBlog';

const cardHeight = 150;
const keyOf = (post: Post, index: number) => `${post.id}${index}`;

type Props = { /** Of the heading. */ style?: StyleProp<TextStyle>; bgColor?: string };

/** The latest entries of the company's blog, where it has one. */
export const Blog = (props: Props) => (buildConfig.blogUrl ? <Strip {...props} /> : null);

function Strip({ style, bgColor = '#EAF5FC' }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const { width } = useWindowDimensions();
  const nav = useNav();
  const { posts, loading, loadMore } = useBlog();
  const cardWidth = width / 1.8;
  const open = useCallback((url: string) => nav.navigate('WebView', { url }), [nav]);
  return (
    <View style={[styles.strip, { backgroundColor: bgColor }]}>
      <Text role="heading" style={[Fonts.lsmall, Fonts.semibold, Fonts.textblue, styles.heading, style]}>
        {t('Guided_blogs_for_you')}
      </Text>
      {posts.length || !loading ? (
        <FlatList
          horizontal
          data={posts}
          keyExtractor={keyOf}
          initialNumToRender={3}
          windowSize={5}
          renderItem={({ item }) => <Card post={item} width={cardWidth} onPress={open} />}
          showsHorizontalScrollIndicator={false}
          onEndReached={() => void loadMore()}
          onEndReachedThreshold={0.1}
          contentContainerStyle={styles.row}
          ListFooterComponent={loading ? <Spinner small style={styles.more} /> : undefined}
          style={styles.list}
        />
      ) : (
        <View style={[styles.row, styles.list]} role="progressbar" accessibilityLabel={t('Loading')}>
          <Skeleton w={cardWidth} h={cardHeight} bR={16} mX={0} mY={0} />
          <Skeleton w={cardWidth} h={cardHeight} bR={16} mX={0} mY={0} stagger={1} />
        </View>
      )}
    </View>
  );
}

type CardProps = { post: Post; width: number; onPress: (link: string) => void };

const Card = memo(function Card({ post, width, onPress }: CardProps) {
  const { Fonts } = useTheme();
  const { title, link, picture } = post;
  const [failed, setFailed] = useState(false);
  return (
    <Press label={title} role="link" onPress={() => onPress(link)} style={[styles.card, { width }]}>
      <Image
        source={failed || !picture ? buildConfig.blogPictureUrl : picture}
        onError={() => setFailed(true)}
        contentFit="cover"
        accessible={false}
        style={StyleSheet.absoluteFill}
      />
      <LinearGradient colors={['transparent', 'rgba(8, 31, 69, 0.85)']} style={styles.shade} />
      <View style={styles.title}>
        {titleLines(title).map((line) => (
          <Text key={line} numberOfLines={1} style={[Fonts.lmicro, Fonts.fw500, Fonts.white, styles.line]}>
            {line}
          </Text>
        ))}
      </View>
    </Press>
  );
});

const lineHeight = 17;
const styles = StyleSheet.create({
  strip: { paddingVertical: 20 },
  heading: { paddingHorizontal: 16, marginBottom: 14 },
  list: { height: cardHeight, flexGrow: 0 },
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16 },
  card: { height: cardHeight, borderRadius: 16, overflow: 'hidden', backgroundColor: '#DCE8F2' },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '65%' },
  // A title of one line stands where the first of two does.
  title: { position: 'absolute', left: 12, right: 8, bottom: 12, height: 2 * lineHeight },
  line: { lineHeight },
  more: { height: cardHeight, width: 56 },
});
