import type { ComponentType } from 'react';

import type { SectionProps } from '@/screens/leads/shared/section';
import { TileMenu } from '@/screens/leads/shared/TileMenu';

import type { PageProps } from './fields';

/** The section of a product that has one page of details and nothing else. */
export function DetailsSection({
  img,
  Page,
  ...props
}: SectionProps & { img: string; Page: ComponentType<PageProps> }) {
  return (
    <TileMenu
      {...props}
      tiles={[
        { txt: `${props.headerTitle}\nDetails`, img, page: (close) => <Page {...props} onClose={close} /> },
      ]}
    />
  );
}
