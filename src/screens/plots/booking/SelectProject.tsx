import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { cardStyle } from '@/components/ui/Card';
import { Image } from '@/components/ui/Image';
import { Loaded } from '@/components/ui/Loaded';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { SearchField } from '@/components/ui/SearchField';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { together, useRead } from '@/hooks/useRead';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import { joined } from '@/utils/string';

import { layout } from '../layout';
import { pictures } from '../pictures';
import { ALL_PLOTS_STATUS, REAL_ESTATE_PROJS } from '../shared/documents';
import { countFree } from '../shared/plots';
import { tints } from '../tints';
import { projectsFor, type BookingStep } from './booking';

const photos = buildConfig.projectImageUrls;

export function SelectProject({ saveState, next }: BookingStep) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const projects = useRead(REAL_ESTATE_PROJS, {}, { fetchPolicy: 'cache-and-network' });
  const plots = useRead(ALL_PLOTS_STATUS, {}, { fetchPolicy: 'cache-and-network' });
  const free = useMemo(() => countFree(plots.answer?.Plots), [plots.answer]);
  const [search, setSearch] = useState('');
  const [{ chosenId }, setChosen] = useKept<{ chosenId?: string }>(() => ({ chosenId: undefined }));

  const all = projects.rows;
  const chosen = all.find(({ Id }) => Id === chosenId);
  const proceed = () => {
    saveState({ RealEstateProjectId: chosen?.Id, ProjectName: chosen?.ProjectName ?? '' });
    next();
  };

  return (
    <Loaded read={plots.state === 'failed' ? together(projects, plots) : projects}>
      <View style={layout.fill}>
        <Image source={pictures.skyline} contentFit="cover" style={layout.skyline} accessible={false} />
        <ScrollView contentContainerStyle={layout.body} keyboardShouldPersistTaps="handled">
          <View style={layout.row}>
            <View style={layout.fill}>
              <SearchField value={search} onChange={setSearch} placeholder={t('Search project name...')} />
            </View>
            <View aria-hidden style={styles.options}>
              <Ionicons name="options-outline" size={20} color={tints.blue.ink} />
            </View>
          </View>
          {projectsFor(all, search).map((project) => {
            const { Id, ProjectName } = project;
            const isChosen = project === chosen;
            const number = plots.state === 'loading' ? '…' : (free.get(Id) ?? 0);
            const available = t('Available Plots: {{number}}', { number });
            return (
              <Press
                key={Id}
                role="radio"
                checked={isChosen}
                label={joined(', ', ProjectName, available)}
                onPress={() => setChosen({ chosenId: Id })}
                style={[
                  cardStyle,
                  layout.row,
                  styles.project,
                  isChosen && { borderColor: Colors.primary, backgroundColor: Colors.lightblue },
                ]}
              >
                <Image
                  source={photos[all.indexOf(project) % photos.length]}
                  style={styles.photo}
                  accessible={false}
                />
                <View style={styles.about}>
                  <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
                    {ProjectName}
                  </Text>
                  <Pill start text={available} {...tints.green} />
                </View>
                <View style={styles.marks}>
                  <Ionicons
                    name={isChosen ? 'radio-button-on' : 'radio-button-off'}
                    size={22}
                    color={isChosen ? Colors.primary : Colors.dot}
                  />
                  <Ionicons name="chevron-forward" size={16} color={Colors.shadow} />
                </View>
              </Press>
            );
          })}
        </ScrollView>
      </View>
      <ScreenFoot bar>
        <WideButton text="Next" onClick={proceed} disabled={!chosen} />
      </ScreenFoot>
    </Loaded>
  );
}

const styles = StyleSheet.create({
  options: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: tints.blue.ground,
  },
  project: { padding: 7, borderWidth: 1.5, borderColor: 'transparent' },
  photo: { width: 88, height: 76, borderRadius: 12, backgroundColor: tints.blue.ground },
  about: { flex: 1, gap: 6 },
  marks: { flexDirection: 'row', alignItems: 'center' },
});
