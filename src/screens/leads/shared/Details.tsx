import type { ReactNode } from 'react';
import { View } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { Loaded } from '@/components/ui/Loaded';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import type { Reading } from '@/hooks/useRead';
import { useTheme } from '@/theme';

import type { SectionProps } from './section';
import type { MenuTile } from './TileMenu';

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

type Props = {
  headerTitle: string;
  onClose?: () => void;
  /** What the page reads, unless the lead holds it. */
  read?: Reading;
  children: ReactNode;
};

/** The frame of such a page. */
export function DetailsPage({ headerTitle, onClose, read, children }: Props) {
  const { Colors, Layout } = useTheme();
  const form = <FormScroll>{children}</FormScroll>;
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.white }]}>
      <ScreenHeader headerName={headerTitle} onPress={onClose} />
      {read ? (
        <Loaded block read={read}>
          {form}
        </Loaded>
      ) : (
        form
      )}
    </View>
  );
}

/** The frame of a lead's papers, on the section's own ground. */
export function PapersPage({ onClose, children }: Pick<Props, 'onClose' | 'children'>) {
  const { Layout } = useTheme();
  return (
    <View style={Layout.fill}>
      <ScreenHeader headerName="Upload Documents" onPress={onClose} onPale />
      {children}
    </View>
  );
}
