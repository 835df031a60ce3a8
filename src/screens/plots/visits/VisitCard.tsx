import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Pill } from '@/components/ui/Pill';
import { Press } from '@/components/ui/Press';
import { useTheme } from '@/theme';
import { writeDay } from '@/utils/dates';

import { Detail } from '../facts';
import { layout } from '../layout';
import { LINE, tints } from '../tints';
import type { Visit } from './documents';

type Props = { visit: Visit; onEdit: (visit: Visit) => void; onDelete: (visit: Visit) => void };

export function VisitCard({ visit, onEdit, onDelete }: Props) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const day = writeDay(visit.VisitDate);
  const name = visit.CustomerName ?? '';
  const project = visit.RealEstateProj?.ProjectName || '—';
  return (
    <View style={layout.listed}>
      <Card label={`${t('Edit')} ${name}, ${project}, ${day}`} onPress={() => onEdit(visit)}>
        <View style={[layout.row, styles.head]}>
          <Text numberOfLines={2} style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue, layout.fill]}>
            {project}
          </Text>
          <Pill start text={t('Edit')} icon="create-outline" {...tints.blue} style={styles.edit} />
        </View>
        <View style={[layout.row, styles.facts]}>
          <View style={[styles.column, layout.fill]}>
            <Detail icon="person-outline" text={name} />
            <Detail icon="call-outline" text={visit.CustomerMobile ?? ''} />
          </View>
          <View style={styles.column}>
            <Detail icon="calendar-outline" text={day} />
            <Detail icon="time-outline" text={visit.VisitTime ?? ''} />
          </View>
        </View>
      </Card>
      {/* Beside the card's own button, not inside it: a screen reader would not find it there. */}
      <Press label={`${t('Delete')} ${name}`} onPress={() => onDelete(visit)} style={styles.bin}>
        <Ionicons name="trash-outline" size={19} color={tints.red.ink} />
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { minHeight: 32, paddingRight: 36 },
  edit: { alignSelf: 'center' },
  facts: { paddingTop: 10, borderTopWidth: 1, borderColor: LINE },
  column: { gap: 6 },
  bin: { position: 'absolute', top: 8, right: 4, alignItems: 'center' },
});
