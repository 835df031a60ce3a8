import type { ComponentType } from 'react';

import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import type { ScreenProps } from '@/utils/navigation';

import { MYMOTORS } from '../../shared/documents';
import { ofLead } from '../../shared/ofLead';
import { AddonsComponent } from './AddonsComponent';
import type { EditorProps } from './editor';
import { IDV } from './IDV';
import { PreviousInsurance } from './PreviousInsurance';

const editors: Record<string, ComponentType<EditorProps> | undefined> = {
  'Insured Value': IDV,
  Addons: AddonsComponent,
  'Previous Insurance Details': PreviousInsurance,
};

/** One group of what the quotes depend on. Saving it leads back to the desk. */
export default function PolicyEdit({ route: { params } }: ScreenProps<'PolicyEdit'>) {
  const { Id, section } = params;
  const nav = useNav();
  const read = useRead(MYMOTORS, ...ofLead(Id));
  const [motor] = read.rows;
  const Editor = Object.hasOwn(editors, section) ? editors[section] : undefined;

  return (
    <Page title={section} header={{ home: false }} read={read} empty="Nothing was found" fixed>
      {Editor && motor && <Editor motor={motor} readAgain={read.readAgain} close={nav.goBack} />}
    </Page>
  );
}
