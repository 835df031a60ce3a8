import { ScrollView, StyleSheet, View } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import type { Reading } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import { FinanceDocsGrid, type PaperProduct } from '../shared/papers';
import type { PageProps } from './fields';

type Props = PageProps & { type: PaperProduct; read: Reading; record?: object | null };

/** The papers of a loan, a card or a fund. */
export function UploadDocuments({ type, read, record, lead, lrefetch, onClose }: Props) {
  const { Layout } = useTheme();
  return (
    <View style={Layout.fill}>
      <ScreenHeader headerName="Upload Documents" onPress={onClose} onPale />
      <Loaded read={read}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
          <FinanceDocsGrid
            type={type}
            id={lead.Id}
            parentId={lead.ParentId}
            model={record}
            lrefetch={lrefetch}
          />
        </ScrollView>
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({ content: { padding: 16, paddingTop: 8 } });
