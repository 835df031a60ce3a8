import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Image } from '@/components/ui/Image';
import { Page } from '@/components/ui/Page';
import { Pill } from '@/components/ui/Pill';
import { SmallButton } from '@/components/ui/SmallButton';
import { tellLater } from '@/components/ui/tellLater';
import { useRead } from '@/hooks/useRead';
import { systemDownload } from '@/platform/files';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';
import { joined } from '@/utils/string';
import { getDownloadType, savedFileName } from '@/utils/uploads';

import { brochureFileOf, thumbnailOf } from '../addresses';
import { BROCHURES } from '../documents';
import { whereEqual } from '../filters';
import { layout } from '../layout';
import { shareQuietly } from '../shareFile';
import { Badges, type Brochure } from './Badges';

export default function BrochureDetail({ route }: ScreenProps<'BrochureDetail'>) {
  const read = useRead(BROCHURES, whereEqual('Id', route.params.brochureId));
  const [brochure] = read.rows;
  return (
    <Page title="Brochure Details" read={read} empty="Brochure not found">
      {brochure && <Detail brochure={brochure} />}
    </Page>
  );
}

function Detail({ brochure }: { brochure: Brochure }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  return (
    <>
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
      <View style={layout.wrap}>
        {brochure.Tags?.map(({ Id, Tag }) => (
          <Pill key={Id} text={Tag?.Name ?? ''} ink={Colors.darkshadow} ground={Colors.primLightDarker} />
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
    </>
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
    const name = savedFileName(`${joined('_', brochure.Name, Language)}.${ending}`);
    const tell = tellLater();
    return systemDownload(brochureFileOf(Id), { name, type, description: t('Downloading brochure...') }).then(
      () => tell('success', t('Success'), `${t('Downloaded')} ${name}`),
      () => tell('danger', t('Error'), t('Failed to download file')),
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
    <Card style={layout.row}>
      <MaterialCommunityIcons
        name={isPdf ? 'file-pdf-box' : /image|jpg|png/.test(kind) ? 'file-image' : 'file-document'}
        color={isPdf ? Colors.error : kind.includes('image') ? Colors.success : Colors.primary}
        size={40}
      />
      <View style={Layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{language}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{FileType}</Text>
      </View>
      <SmallButton
        label={`${t('Download')}, ${language}`}
        icon="download-outline"
        color={Colors.secondary}
        onPress={download}
      />
      <SmallButton
        label={`${t('Share')}, ${language}`}
        icon="share-social"
        color={Colors.success}
        onPress={share}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ picture: { height: 160, borderRadius: 16 } });
