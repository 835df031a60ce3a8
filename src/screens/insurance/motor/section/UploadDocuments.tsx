import { ScrollView } from 'react-native';

import { PapersPage, type PageProps } from '../../shared/Details';
import type { Motor } from '../../shared/documents';
import { MotorDocsGrid, motorPapers } from '../../shared/MotorDocs';
import { layout } from '../../shared/layout';

type Props = Pick<PageProps, 'lead' | 'lrefetch' | 'onClose'> & { model?: Motor };

export function UploadDocuments({ lead, model, lrefetch, onClose }: Props) {
  return (
    <PapersPage onClose={onClose}>
      <ScrollView contentContainerStyle={layout.content}>
        <MotorDocsGrid
          id={lead.Id}
          parentId={lead.ParentId}
          model={model}
          lrefetch={lrefetch}
          kinds={motorPapers}
        />
      </ScrollView>
    </PapersPage>
  );
}
