import { useCallback } from 'react';

import { useOnReturn } from '@/hooks/useOnReturn';
import { useRead } from '@/hooks/useRead';
import type { SectionProps } from '@/screens/leads/shared/section';
import { policyTile, TileMenu } from '@/screens/leads/shared/TileMenu';

import { MYMOTORS } from '../../shared/documents';
import { ofLead } from '../../shared/ofLead';
import { MotorForm } from './MotorForm';
import { UploadDocuments } from './UploadDocuments';

const pictures: Record<string, string> = {
  'Pvt Car': 'car.png',
  'Two Wheeler': 'bike.png',
  'Commercial Vehicle': 'commercial.png',
};

/** The motor part of a lead: its vehicle, its papers, the quotes and the policy. */
export default function MotorView(props: SectionProps) {
  const { lead, headerTitle, navigation, lrefetch } = props;
  const { Id } = lead;
  const { rows, ...read } = useRead(MYMOTORS, ...ofLead(Id));
  const { reload } = read;
  const [motor] = rows;
  const model = motor ?? lead.Insurance?.Motor ?? {};

  // The lead's own copy of the vehicle follows no save.
  const reloadBoth = useCallback(() => Promise.all([reload(), lrefetch()]), [reload, lrefetch]);
  // On the screens behind the tiles the vehicle is corrected and its policy bought.
  useOnReturn(reloadBoth);

  const open = (screen: 'MotorPolicyView' | 'AddMotorPolicy') => () => navigation.navigate(screen, { Id });
  return (
    <TileMenu
      {...props}
      tiles={[
        {
          txt: `${headerTitle === 'Commercial Vehicle' ? 'Commercial' : headerTitle}\nDetails`,
          img: pictures[headerTitle] ?? 'loan.png',
          page: (close) => (
            <MotorForm
              Id={Id}
              headerTitle={headerTitle}
              read={read}
              model={model}
              reload={reloadBoth}
              onClose={close}
            />
          ),
        },
        {
          txt: 'Upload \nDocuments',
          img: 'upload.png',
          page: (close) => (
            <UploadDocuments lead={lead} read={read} model={motor} lrefetch={lrefetch} onClose={close} />
          ),
        },
        {
          txt: 'View\nQuotes',
          img: 'viewpolicy.png',
          onClick: () => navigation.navigate('ViewQuotes', { Id, Type: headerTitle }),
        },
        policyTile(props, {
          exists: Boolean((motor ?? lead.Insurance?.Motor)?.MotorPolicy),
          view: open('MotorPolicyView'),
          add: open('AddMotorPolicy'),
        }),
      ]}
    />
  );
}
