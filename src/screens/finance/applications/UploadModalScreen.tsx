import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { Dialog } from '@/components/ui/Dialog';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useNav } from '@/hooks/useNav';
import { MotorDocs } from '@/screens/insurance/shared/MotorDocs';
import type { ScreenProps } from '@/utils/navigation';
import { getValForKey } from '@/utils/string';

import { MutualDocUploads } from '../shared/papers';

/** One kind of a fund's or a vehicle's papers, in a box of its own. */
export default function UploadModalScreen({ route: { params } }: ScreenProps<'UploadModal'>) {
  const { uploadDocuments, ...list } = params;
  const { t } = useTranslation();
  const nav = useNav();
  const record = getValForKey(list.model, '__typename');

  if (!uploadDocuments) return <ScreenHeader />;
  return (
    <Dialog title={t('{{kind}} Uploads', { kind: t(list.docType) })} onClose={nav.goBack} style={styles.box}>
      {record === 'MutualFund' && <MutualDocUploads {...list} />}
      {record === 'Motor' && <MotorDocs {...list} />}
    </Dialog>
  );
}

const styles = StyleSheet.create({ box: { width: '93%', height: '80%' } });
