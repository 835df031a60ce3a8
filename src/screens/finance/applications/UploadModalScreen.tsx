import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Modal } from '@/components/ui/Modal';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useNav } from '@/hooks/useNav';
import { MotorDocs } from '@/screens/insurance/shared/MotorDocs';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';
import { getValForKey } from '@/utils/string';

import { MutualDocUploads } from '../shared/papers';

/** One kind of a fund's or a vehicle's papers, in a box of its own. */
export default function UploadModalScreen({ route: { params } }: ScreenProps<'UploadModal'>) {
  const { uploadDocuments, ...list } = params;
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const record = getValForKey(list.model, '__typename');

  if (!uploadDocuments) return <ScreenHeader />;
  return (
    <Modal transparent animationType="slide" onRequestClose={nav.goBack}>
      <View style={styles.backdrop}>
        <View style={[styles.box, { backgroundColor: Colors.white }]}>
          <View style={styles.head}>
            <Text role="heading" style={[Layout.fill, Fonts.small, Fonts.fw600, Fonts.textblue]}>
              {t('{{kind}} Uploads', { kind: t(list.docType) })}
            </Text>
            <Press label={t('Close')} onPress={nav.goBack} style={Layout.alignItemsCenter}>
              <Ionicons name="close" size={22} color={Colors.textGray800} />
            </Press>
          </View>
          <ScrollView contentContainerStyle={styles.list} keyboardShouldPersistTaps="handled">
            {record === 'MutualFund' && <MutualDocUploads {...list} />}
            {record === 'Motor' && <MotorDocs {...list} />}
          </ScrollView>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  box: { width: '93%', height: '80%', borderRadius: 18 },
  head: { flexDirection: 'row', alignItems: 'center', padding: 6, paddingLeft: 16 },
  list: { padding: 16, paddingTop: 0 },
});
