import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { useTheme } from '@/theme';

import { usePolicyDocument, type PolicySources } from './usePolicyDocument';

const stages = { idle: 'Download Policy', checking: 'Checking...', generating: 'Generating...' };

export function DownloadPolicy({ sources }: { sources: PolicySources }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { handleDownload, stage } = usePolicyDocument(sources);
  const busy = stage !== 'idle';
  const label = t(stages[stage]);
  return (
    <Press
      label={label}
      busy={busy}
      disabled={busy}
      onPress={handleDownload}
      style={[
        styles.button,
        { borderColor: Colors.primary, backgroundColor: busy ? Colors.white : Colors.primary },
      ]}
    >
      <View style={styles.content}>
        {busy ? (
          <Spinner small color={Colors.primary} />
        ) : (
          <Ionicons name="download-outline" size={18} color={Colors.white} />
        )}
        <Text style={[Fonts.ssmall, Fonts.fw600, busy ? Fonts.primary : Fonts.white]}>{label}</Text>
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', minHeight: 48, borderRadius: 14, borderWidth: 1 },
  content: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
