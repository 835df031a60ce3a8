import { ScrollView, StyleSheet } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import type { Reading } from '@/hooks/useRead';
import { PapersPage, type PageProps } from '@/screens/leads/shared/Details';

import { FinanceDocsGrid, type PaperProduct } from '../shared/papers';

type Props = PageProps & { type: PaperProduct; read: Reading; record?: object | null };

/** The papers of a loan, a card or a fund. */
export function UploadDocuments({ type, read, record, lead, lrefetch, onClose }: Props) {
  return (
    <PapersPage onClose={onClose}>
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
    </PapersPage>
  );
}

const styles = StyleSheet.create({ content: { padding: 16, paddingTop: 8 } });
