import { ScrollView, StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useTheme } from '@/theme';

import { FinanceDocsGrid, type PaperProduct } from '../shared/papers';
import type { PageProps } from './fields';
import type { Read } from './useRecord';

type Props = PageProps & { type: PaperProduct; read: Read<object> };

/** The papers of a loan, a card or a fund. */
export function UploadDocuments({ type, read, lead, lrefetch, onClose }: Props) {
  const { Layout } = useTheme();
  return (
    <View style={Layout.fill}>
      <ScreenHeader headerName="Upload Documents" onPress={onClose} onPale />
      {read.loading ? (
        <ActivityInd />
      ) : read.failed ? (
        <LoadError block onRetry={read.reload} />
      ) : (
        <ScrollView contentContainerStyle={styles.content}>
          <FinanceDocsGrid
            type={type}
            id={lead.Id}
            parentId={lead.ParentId}
            model={read.record}
            lrefetch={lrefetch}
          />
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ content: { padding: 16, paddingTop: 8 } });
