import type { ReactNode } from 'react';
import { View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { ActivityInd } from '@/components/ui/ActivityInd';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import type { SectionProps } from '@/screens/leads/shared/section';
import type { MenuTile } from '@/screens/leads/shared/TileMenu';
import { useTheme } from '@/theme';

import { look } from './parts';

/** What a page behind a tile of a lead's section is given. */
export type PageProps = SectionProps & { onClose: () => void };

/** The tile that opens the product's own details. */
export const detailsTile = (
  props: SectionProps,
  img: string,
  Page: (props: PageProps) => ReactNode,
): MenuTile => ({
  txt: `${props.headerTitle}\nDetails`,
  img,
  page: (close) => <Page {...props} onClose={close} />,
});

type Props = Pick<PageProps, 'headerTitle' | 'onClose'> & { loading?: boolean; children: ReactNode };

/** The frame of such a page. */
export function DetailsPage({ headerTitle, onClose, loading, children }: Props) {
  const { Colors } = useTheme();
  return (
    <View style={[look.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName={headerTitle} onPress={onClose} />
      {loading ? <ActivityInd /> : <FormScroll>{children}</FormScroll>}
    </View>
  );
}

/** The frame of a lead's papers, on the section's own ground. */
export function PapersPage({ onClose, children }: Pick<Props, 'onClose' | 'children'>) {
  return (
    <View style={look.fill}>
      <ScreenHeader headerName="Upload Documents" onPress={onClose} onPale />
      {children}
    </View>
  );
}
