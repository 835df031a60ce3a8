import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useKept, whereabouts } from '@/entries/useKept';
import { isAllowEdit } from '@/utils/roles';

import { ButtonGridList, type Tile } from './ButtonGridList';
import type { LeadViewProps } from './section';

/** A tile does something, or opens a page in place of the menu. */
export type MenuTile = Tile | (Omit<Tile, 'onClick'> & { page: (close: () => void) => ReactNode });

type Props = Pick<LeadViewProps, 'setActiveView'> & {
  /** They follow "Personal Details". What is false or missing is left out. */
  tiles?: readonly (MenuTile | false | null | undefined)[];
  /** False leaves out "Personal Details". */
  personal?: boolean;
  title?: string;
  /** In place of the way to the lead's overview. */
  onBack?: () => void;
  /** The `txt` of the tile whose page is open at first. */
  opensWith?: string;
  /** The record is on its way: a spinner stands for tiles and pages. */
  loading?: boolean;
  /** Stands below the tiles. */
  children?: ReactNode;
};

/** The first page of a product's part of a lead. */
export function TileMenu({
  setActiveView,
  tiles = [],
  personal = true,
  title = 'Lead Details',
  onBack = () => setActiveView('Main'),
  opensWith,
  loading,
  children,
}: Props) {
  // By its place among the tiles: its words may follow the record, which is corrected on the page.
  const [{ open }, show] = useKept<{ open?: string | number }>(() => ({ open: opensWith }), whereabouts);
  const opened = tiles.find((tile, place) => tile && (place === open || tile.txt === open));
  if (opened && 'page' in opened && !loading) return opened.page(() => show({ open: undefined }));

  const buttons = tiles.flatMap((tile, place) =>
    tile ? [{ onClick: () => show({ open: place }), ...tile }] : [],
  );
  if (personal) {
    buttons.unshift({
      txt: 'Personal\nDetails',
      img: 'personal.png',
      onClick: () => setActiveView('ContactDetails'),
    });
  }

  return (
    <View style={styles.fill}>
      <ScreenHeader key={title} headerName={title} onPress={onBack} onPale />
      {loading ? (
        <ActivityInd />
      ) : (
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          <ButtonGridList buttons={buttons} />
          {children}
        </ScrollView>
      )}
    </View>
  );
}

type Policy = { exists: boolean; view: () => void; add: () => void };

/** The way to a lead's policy once quotes are out: to the recorded one, or for those who may edit, to recording it. */
export function policyTile(
  { lead: { Status, OwnerId }, Me }: Pick<LeadViewProps, 'lead' | 'Me'>,
  { exists, view, add }: Policy,
): Tile | false {
  const edits = isAllowEdit(Me, OwnerId);
  const quoted = Status === 'Quotes Sent';
  if (!exists) return edits && quoted && { txt: 'Add\nPolicy', img: 'addpolicy.png', onClick: add };
  if (!quoted && Status !== 'Policy Issued') return false;
  // The picture's name is stored with its slip.
  return edits
    ? { txt: 'Edit\nPolicy', img: 'editploicy.png', onClick: view }
    : { txt: 'View\nPolicy', img: 'viewpolicy.png', onClick: view };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { gap: 16, padding: 16, paddingTop: 8, paddingBottom: 32 },
});
