import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Image } from '@/components/ui/Image';
import { Press } from '@/components/ui/Press';
import { Skeleton } from '@/components/ui/Skeleton';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { joined } from '@/utils/string';

import type { Open } from './open';
import { Section } from './Section';
import type { HotProject } from './useFigures';

const cardWidth = 184;
const cardHeight = 180;
const block = { w: cardWidth, h: cardHeight, bR: 18, mX: 0, mY: 0, color: '#E6EBF5' };
const pictures = buildConfig.projectImageUrls;

type Props = { projects: HotProject[]; waiting: boolean; open: Open };

export const HotProjects = memo(function HotProjects({ projects, waiting, open }: Props) {
  return (
    <Section title="Hot Projects" onViewAll={() => open('RealEstatePlots')}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={[styles.row, (waiting || projects.length > 0) && styles.filled]}
      >
        {waiting && [0, 1].map((at) => <Skeleton key={at} {...block} stagger={at} />)}
        {projects.map((project, at) => (
          <HotProjectCard
            key={project.Id}
            project={project}
            picture={pictures[at % pictures.length]}
            onPress={open}
          />
        ))}
      </ScrollView>
    </Section>
  );
});

type CardProps = { project: HotProject; picture?: string; onPress: Open };

const HotProjectCard = memo(function HotProjectCard({ project, picture, onPress }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { Id: projectId, ProjectName: projectName, available } = project;
  const free = available === undefined ? undefined : `${available} ${t('Available')}`;
  return (
    <Press
      label={joined(', ', projectName, free)}
      onPress={() => onPress('RealEstatePlots', { projectId, projectName })}
      style={styles.card}
    >
      <Image source={picture} style={styles.picture} contentFit="cover" accessible={false} />
      <View style={styles.body}>
        <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue, styles.name]}>
          {projectName}
        </Text>
        <View style={styles.foot}>
          {free && (
            <View style={styles.pill}>
              <Text style={[Fonts.lmicro, Fonts.fw500, styles.free]}>{free}</Text>
            </View>
          )}
          <Ionicons name="arrow-forward" size={16} color={Colors.textLink} style={styles.arrow} />
        </View>
      </View>
    </Press>
  );
});

const styles = StyleSheet.create({
  // The cards' shadows need room, and the next section keeps its distance.
  list: { marginBottom: -20 },
  row: { gap: 12, paddingHorizontal: 16, paddingBottom: 24 },
  filled: { minHeight: cardHeight + 24 },
  card: {
    width: cardWidth,
    justifyContent: 'flex-start',
    borderRadius: 18,
    backgroundColor: palette.white,
    boxShadow: shadows.card,
  },
  picture: { height: 100, borderTopLeftRadius: 18, borderTopRightRadius: 18, backgroundColor: '#E4F1F8' },
  body: { flex: 1, padding: 12, gap: 8, justifyContent: 'space-between' },
  name: { lineHeight: 20 },
  foot: { flexDirection: 'row', alignItems: 'center' },
  arrow: { marginLeft: 'auto' },
  pill: { paddingHorizontal: 8, paddingVertical: 3, borderRadius: 10, backgroundColor: '#DDF5E6' },
  free: { color: '#1B7A45' },
});
