import { useQuery } from '@apollo/client/react';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { Image } from 'expo-image';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Alert } from '@/platform/alert';
import { systemDownload } from '@/platform/files';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';
import { getDownloadType, safeFileName } from '@/utils/uploads';

import { BROCHURES } from '../documents';
import { Action } from '../parts/Action';
import { brochureFileOf, thumbnailOf } from '../parts/addresses';
import { useClearEnd } from '../parts/foot';
import { look } from '../parts/look';
import { Page } from '../parts/Page';
import { shareQuietly } from '../parts/shareFile';
import { whereEqual } from '../parts/values';
import { Badges, type Brochure } from './Badges';

export default function BrochureDetail({ route }: ScreenProps<'BrochureDetail'>) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const end = useClearEnd();
  const query = useQuery(BROCHURES, whereEqual('Id', route.params.brochureId));
  const brochure = query.data?.Brochures?.Brochures?.[0];
  return (
    <Page title="Brochure Details" source={query} has={brochure} empty="Brochure not found">
      {brochure && (
        <ScrollView contentContainerStyle={[look.column, end]}>
          <View>
            <Text role="heading" style={[Fonts.regular, Fonts.bold, Fonts.textblue]}>
              {brochure.Title || brochure.Name}
            </Text>
            {brochure.Description ? (
              <Text style={[Fonts.ltiny, Fonts.textnumber]}>{brochure.Description}</Text>
            ) : null}
          </View>
          <Image source={thumbnailOf('brochure', brochure.Id)} accessible={false} style={styles.picture} />
          <Badges brochure={brochure} />
          <View style={look.wrap}>
            {brochure.Tags?.map(({ Id, Tag }) => (
              <Text
                key={Id}
                style={[Fonts.tiny, Fonts.textnumber, look.badge, { backgroundColor: Colors.lightgrey }]}
              >
                {Tag?.Name}
              </Text>
            ))}
          </View>
          <Text role="heading" style={[Fonts.small, Fonts.bold, Fonts.textblue]}>
            {t('Available Downloads')}
          </Text>
          {brochure.Contents?.map((content) => (
            <ContentCard key={content.Id} brochure={brochure} content={content} />
          ))}
          {!brochure.Contents?.length && (
            <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t('No content files available')}</Text>
          )}
        </ScrollView>
      )}
    </Page>
  );
}

type CardProps = { brochure: Brochure; content: NonNullable<Brochure['Contents']>[number] };

function ContentCard({ brochure, content: { Id, Language, FileType } }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const kind = FileType?.toLowerCase() ?? '';
  const isPdf = kind.includes('pdf');
  const ending = isPdf ? 'pdf' : 'jpg';
  const type = getDownloadType(ending);
  const language = t(Language ?? '');

  const download = () => {
    const name = safeFileName(`${[brochure.Name, Language].filter(Boolean).join('_')}.${ending}`);
    return systemDownload(brochureFileOf(Id), { name, type, description: t('Downloading brochure...') }).then(
      () => Alert.alert(t('Success'), `${t('Downloaded')} ${name}`),
      () => Alert.alert(t('Error'), t('Failed to download file')),
    );
  };
  const share = () =>
    shareQuietly(brochureFileOf(Id), {
      name: `brochure_${Id}.${ending}`,
      title: brochure.Title || brochure.Name || '',
      message: brochure.Description ?? '',
      type,
    });

  return (
    <View style={[look.card, look.row]}>
      <MaterialCommunityIcons
        name={isPdf ? 'file-pdf-box' : /image|jpg|png/.test(kind) ? 'file-image' : 'file-document'}
        color={isPdf ? Colors.error : kind.includes('image') ? Colors.success : Colors.primary}
        size={40}
      />
      <View style={Layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{language}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{FileType}</Text>
      </View>
      <Action
        label={`${t('Download')}, ${language}`}
        icon="download"
        color={Colors.secondary}
        onPress={download}
      />
      <Action
        label={`${t('Share')}, ${language}`}
        icon="share-variant"
        color={Colors.success}
        onPress={share}
      />
    </View>
  );
}

const styles = StyleSheet.create({ picture: { height: 160, borderRadius: 16 } });
