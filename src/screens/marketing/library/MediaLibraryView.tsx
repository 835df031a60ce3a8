import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useState, type ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FileViewer } from '@/components/forms/viewers/FileViewer';
import { FullScreen } from '@/components/forms/viewers/FullScreen';
import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Image } from '@/components/ui/Image';
import { Page } from '@/components/ui/Page';
import { SmallButton } from '@/components/ui/SmallButton';
import type { Filters } from '@/graphql/filters';
import { reasonOf } from '@/graphql/outcome';
import { nameOf } from '@/hooks/checkPicked';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { pickDocument } from '@/platform/files';
import { useTheme } from '@/theme';
import type { MaterialIconName } from '@/theme/icons';
import { getMomentDate, toDate } from '@/utils/dates';
import { showMessage } from '@/utils/flash';
import { generateRNFile, type UploadFile } from '@/utils/uploads';

import { TileGrid } from '../Tiles';

export type Item = {
  Id: string;
  Name?: string | null;
  Title?: string | null;
  ThumbnailUrl: string | null;
  CreatedAt: string | null;
};

type Props<Data> = {
  title: string;
  /** What the empty library says it has none of; the title in small letters when absent. */
  plural?: string;
  fetchQuery: TypedDocumentNode<Data, { Filters?: Filters | null }>;
  filters?: Filters;
  dataExtractor: (data: Data | undefined) => readonly Item[];
  insertMutation: TypedDocumentNode<unknown, never>;
  variablesOf?: (file: UploadFile, name: string) => OperationVariables;
  emptyIcon?: MaterialIconName;
  /** Stands on a card in place of its picture. */
  iconOf?: (item: Item) => { name: MaterialIconName; color: string };
  viewerLabel?: string;
  header?: ReactElement;
  /** In place of the preview. */
  onItemPress?: (item: Item) => void;
};

const dayOf = ({ CreatedAt }: Item) => getMomentDate(toDate(CreatedAt), 'DD MMM YYYY') ?? '';
const asThumbnail = (Thumbnail: UploadFile, name: string) => ({
  Input: { Name: name, Title: name },
  Thumbnail,
});

/** The files of one kind, to which the user adds from the phone. */
export function MediaLibraryView<Data>({
  title,
  plural = title.toLowerCase(),
  fetchQuery,
  filters,
  dataExtractor,
  insertMutation,
  variablesOf = asThumbnail,
  emptyIcon = 'file-document-outline',
  iconOf,
  viewerLabel = 'View & Download',
  header,
  onItemPress,
}: Props<Data>) {
  const { t } = useTranslation();
  const { Colors, Fonts, Gutters } = useTheme();
  const read = useRead(fetchQuery, { Filters: filters ?? null });
  const items = dataExtractor(read.data);
  const [insert] = useSave(insertMutation as TypedDocumentNode);
  const [shown, setShown] = useState<Item>();

  const upload = async () => {
    const picked = await pickDocument(['*/*']).catch(() =>
      showMessage({ message: t('Upload failed'), type: 'danger' }),
    );
    const asset = picked?.assets?.[0];
    const file = asset && generateRNFile(asset, nameOf(asset));
    if (!file) return;
    const outcome = await insert(variablesOf(file, nameOf(asset)), { label: nameOf(asset) });
    if (!outcome.ok) return showMessage({ message: reasonOf(outcome, 'Upload failed'), type: 'danger' });
    showMessage({ message: t('{{title}} uploaded successfully', { title: t(title) }), type: 'success' });
    void read.reload();
  };

  return (
    <>
      <Page
        fixed
        title={title}
        header={{
          component: (
            <SmallButton text="Upload" icon="cloud-upload-outline" onPress={upload} style={styles.upload} />
          ),
        }}
        read={read}
        empty={
          <>
            <EmptyState
              icon={
                <MaterialCommunityIcons name={emptyIcon} size={36} color={Colors.altprimary} aria-hidden />
              }
              message={t(`No ${plural} yet`)}
              des={t('Tap Upload to add one')}
            />
            {header}
          </>
        }
      >
        <TileGrid
          data={items}
          keyExtractor={({ Id }) => Id}
          numColumns={2}
          gap={16}
          ListHeaderComponent={header}
          tile={(item) => (
            <ItemCard
              item={item}
              title={title}
              icon={iconOf?.(item)}
              fallback={emptyIcon}
              onPress={onItemPress ?? setShown}
            />
          )}
        />
      </Page>
      <FullScreen open={!!shown} close={() => setShown(undefined)} title={shown?.Title || title}>
        <Text
          style={[
            Fonts.tiny,
            Fonts.white,
            Fonts.center,
            Gutters.tinyBPadding,
            { backgroundColor: Colors.primary },
          ]}
        >
          {shown && dayOf(shown)}
        </Text>
        {shown?.ThumbnailUrl ? (
          <Preview file={shown.ThumbnailUrl} label={t(viewerLabel)} pictured={!iconOf} />
        ) : null}
      </FullScreen>
    </>
  );
}

/** A picture is shown large; the viewer under it opens and saves a file of any kind. */
function Preview({ file, label, pictured }: { file: string; label: string; pictured: boolean }) {
  const [large, setLarge] = useState(pictured);
  return (
    <>
      {large && (
        <Image
          source={file}
          contentFit="contain"
          accessible={false}
          onError={() => setLarge(false)}
          style={styles.large}
        />
      )}
      <FileViewer file={file} label={label} style={large && styles.underLarge} />
    </>
  );
}

type CardProps = {
  item: Item;
  title: string;
  icon?: { name: MaterialIconName; color: string };
  fallback: MaterialIconName;
  onPress: (item: Item) => void;
};

function ItemCard({ item, title, icon, fallback, onPress }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { Id, Title, ThumbnailUrl } = item;
  // An upload may be any file, not only a picture.
  const [broken, setBroken] = useState<string>();
  return (
    <Card label={`${Title || t(title)}, ${dayOf(item)}`} onPress={() => onPress(item)} style={styles.card}>
      <View style={[styles.picture, { backgroundColor: Colors.lightgrey }]}>
        {icon ? (
          <MaterialCommunityIcons size={48} {...icon} />
        ) : !ThumbnailUrl || broken === Id ? (
          <MaterialCommunityIcons name={fallback} color={Colors.primary} size={40} />
        ) : (
          <Image
            source={ThumbnailUrl}
            recyclingKey={Id}
            contentPosition="top"
            accessible={false}
            onError={() => setBroken(Id)}
            style={StyleSheet.absoluteFill}
          />
        )}
      </View>
      <View style={styles.words}>
        {Title ? (
          <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>
            {Title}
          </Text>
        ) : null}
        <Text style={[Fonts.tiny, Fonts.textnumber, icon && Fonts.center]}>{dayOf(item)}</Text>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  large: { flex: 1, margin: 16 },
  underLarge: { marginTop: 0, paddingBottom: 32 },
  upload: { minHeight: 40, marginLeft: 8, borderRadius: 20 },
  card: { flexGrow: 1, justifyContent: 'flex-start', gap: 0, padding: 0, overflow: 'hidden' },
  picture: { width: '100%', aspectRatio: 4 / 3, alignItems: 'center', justifyContent: 'center' },
  words: { paddingHorizontal: 10, paddingVertical: 8 },
});
