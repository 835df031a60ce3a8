import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { CloseButton } from '@/components/ui/CloseButton';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { SearchField } from '@/components/ui/SearchField';
import { Sheet } from '@/components/ui/Sheet';
import type { Reading } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { Tile } from '../facts';
import { layout } from '../layout';
import { LINE, tints } from '../tints';
import type { Project } from './visit';

type Props = {
  close: () => void;
  projects: Pick<Reading, 'state' | 'reload'> & { rows: readonly Project[] };
  chosenId: string;
  onChoose: (project: Project) => void;
};

export function ProjectSheet({ open, ...props }: Props & { open: boolean }) {
  const { t } = useTranslation();
  return (
    <Sheet open={open} setOpen={props.close} label={t('Select Project')} height="75%">
      <Projects {...props} />
    </Sheet>
  );
}

function Projects({ close, projects, chosenId, onChoose }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const [search, setSearch] = useState('');
  const part = search.trim().toLowerCase();
  return (
    <View style={styles.sheet}>
      <View style={layout.row}>
        <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, layout.fill]}>
          {t('Select Project')}
        </Text>
        <CloseButton onPress={close} style={styles.close} />
      </View>
      <SearchField value={search} onChange={setSearch} placeholder={t('Search project...')} />
      <Loaded block read={projects}>
        <ScrollView keyboardShouldPersistTaps="handled">
          {projects.rows
            .filter(({ ProjectName }) => (ProjectName ?? '').toLowerCase().includes(part))
            .map((project) => (
              <Press
                key={project.Id}
                role="option"
                label={project.ProjectName ?? '—'}
                selected={project.Id === chosenId}
                onPress={() => onChoose(project)}
                style={[layout.row, styles.project]}
              >
                <Tile icon="business-outline" tint={tints.blue} size={32} />
                <Text style={[Fonts.ssmall, Fonts.textblue, layout.fill]}>{project.ProjectName}</Text>
                {project.Id === chosenId && (
                  <Ionicons name="checkmark-circle" size={22} color={Colors.primary} />
                )}
              </Press>
            ))}
        </ScrollView>
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1, paddingHorizontal: 16, gap: 4 },
  close: { alignItems: 'flex-end' },
  project: { paddingVertical: 10, borderBottomWidth: 1, borderColor: LINE },
});
