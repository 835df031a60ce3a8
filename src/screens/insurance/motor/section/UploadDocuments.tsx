import { ScrollView } from 'react-native';

import { Loaded } from '@/components/ui/Loaded';
import type { Reading } from '@/hooks/useRead';
import { PapersPage, type PageProps } from '@/screens/leads/shared/Details';

import type { Motor } from '../../shared/documents';
import { layout } from '../../shared/layout';
import { MotorDocsGrid, motorPapers } from '../../shared/MotorDocs';

type Props = Pick<PageProps, 'lead' | 'lrefetch' | 'onClose'> & { read: Reading; model?: Motor };

export function UploadDocuments({ lead, read, model, lrefetch, onClose }: Props) {
  return (
    <PapersPage onClose={onClose}>
      <Loaded block read={read}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.content}>
          <MotorDocsGrid
            id={lead.Id}
            parentId={lead.ParentId}
            model={model}
            lrefetch={lrefetch}
            kinds={motorPapers}
          />
        </ScrollView>
      </Loaded>
    </PapersPage>
  );
}
