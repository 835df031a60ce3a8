import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useRef, type Ref } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Image as PlainImage,
  Platform,
  ScrollView,
  StyleSheet,
  Text,
  View,
  type ImageStyle,
} from 'react-native';

import { useForm } from '@/components/forms/formState/useForm';
import { ASelect } from '@/components/forms/selects/ASelect';
import { getAvatarUrl } from '@/components/shell/avatar';
import { Image } from '@/components/ui/Image';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { WideButton } from '@/components/ui/WideButton';
import { useEntry } from '@/entries/useEntry';
import { useKept } from '@/entries/useKept';
import type { RowOf } from '@/graphql/builder';
import { ME } from '@/graphql/me';
import type { ResultOf } from '@/graphql/tada';
import { useRead } from '@/hooks/useRead';
import { captureView } from '@/platform/captureView';
import { deliverFile } from '@/platform/files';
import { buildConfig, names } from '@/settings';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import { getImage } from '@/utils/images';
import type { Me } from '@/utils/me';

import { BRANCHES } from '../documents';
import { layout } from '../layout';

type Branch = RowOf<ResultOf<typeof BRANCHES>>;

type Entries = { branch?: Branch; design: number };
type Choice = { BranchName: string | { value: string; label: string } };

const designs = [1, 2, 3];

const addressOf = ({ Address, District, State, Pincode }: Branch) =>
  `${(Address ?? '').replaceAll('\\n', '\n')},\n${District ?? ''}, ${State?.Name ?? ''} - ${Pincode ?? ''}`;

/** A certified partner's card, sent as a picture. */
export default function VisitingCard() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const read = useRead(ME);
  const me = read.answer;
  const certified = !me?.Status || me.Status === 'Active';
  const { control } = useForm<Choice>({
    mode: 'onChange',
  });
  const [{ branch, design }, setEntries] = useKept<Entries>(() => ({ branch: undefined, design: 1 }));
  const enter = (changes: Partial<Entries>) => setEntries((held) => ({ ...held, ...changes }));
  const choose = useEntry<number>({ value: design, change: (number) => enter({ design: number }) });
  const card = useRef<View>(null);

  const share = () =>
    captureView(card, 'visiting-card')
      .then((file) =>
        deliverFile(file, { title: t('Visiting Card'), type: 'image/png', name: 'visiting-card.png' }),
      )
      .catch(() => {});

  return (
    <Page
      title="Business Card"
      fixed
      read={certified ? read : { ...read, state: 'empty' }}
      empty="Please complete your certification to download the Visiting Card."
    >
      <Image
        source={getImage('visitingcard', 'vcbg.png')}
        accessible={false}
        style={StyleSheet.absoluteFill}
      />
      <ScrollView contentContainerStyle={styles.page}>
        <ASelect<Choice, ResultOf<typeof BRANCHES>, Branch>
          control={control}
          name="BranchName"
          label="Branch Name"
          title="Branch Name"
          defaultValue={branch?.BranchName ?? t('Corporate Office')}
          query={BRANCHES}
          itemKey="Id"
          disp={['BranchName']}
          conditions={[`Company.CompanyName,=,${names.broker}`]}
          minThreshold={0}
          skipCount={20}
          newScreen
          required={!branch}
          onChange={(row) => enter({ branch: row })}
        />
        <View style={styles.lifted}>
          <Card
            ref={card}
            me={me}
            design={design}
            address={branch ? addressOf(branch) : buildConfig.cardFallbackAddress}
          />
        </View>
        <View role="radiogroup" style={styles.designs}>
          {designs.map((number) => {
            const chosen = number === design;
            return (
              <Press
                key={number}
                role="radio"
                label={t('Design {{number}}', { number })}
                checked={chosen}
                onPress={() => choose(number)}
                style={[
                  styles.design,
                  {
                    backgroundColor: chosen ? Colors.secondary : Colors.white,
                    borderColor: chosen ? Colors.secondary : Colors.primary,
                  },
                ]}
              >
                <Text style={[Fonts.small, Fonts.bold, chosen ? Fonts.black : Fonts.primary]}>{number}</Text>
              </Press>
            );
          })}
        </View>
        <WideButton
          spins
          text="Share Visiting Card"
          Icon={<Ionicons name="share-social" size={20} />}
          onClick={share}
        />
      </ScrollView>
    </Page>
  );
}

type CardProps = { ref: Ref<View>; me?: Me | null; design: number; address: string };

/** Android can't copy expo-image's pictures into the shared one: Glide keeps them where only the screen reads them. */
const Picture = ({ source, whole, style }: { source: string; whole?: boolean; style: ImageStyle }) =>
  Platform.OS === 'android' ? (
    <PlainImage
      source={{ uri: source || undefined }}
      resizeMode={whole ? 'stretch' : 'cover'}
      accessible={false}
      style={style}
    />
  ) : (
    <Image source={source} contentFit={whole ? 'fill' : 'cover'} accessible={false} style={style} />
  );

function Card({ ref, me, design, address }: CardProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const color = design === 2 ? Colors.white : Colors.primary;
  const lines = [
    ['phone', me?.Mobile],
    ['email', me?.Email],
    ['map-marker', address],
  ] as const;
  return (
    <View ref={ref} collapsable={false} style={[styles.card, design === 3 && styles.besideBand]}>
      <Picture source={getImage('visitingcard', `0${design}.png`)} whole style={StyleSheet.absoluteFill} />
      <View style={[layout.row, styles.head]}>
        {design !== 3 && <Picture source={getAvatarUrl(me)} style={styles.avatar} />}
        <View style={Layout.fill}>
          <Text style={[Fonts.small, Fonts.semibold, { color }]}>{me?.FullName || t('Loading...')}</Text>
          {me?.PosId ? (
            <Text
              style={[Fonts.microB, Fonts.fw600, design === 2 ? Fonts.textgreen : { color: Colors.gain }]}
            >{`${t('Regn. No.')} ${me.PosId}`}</Text>
          ) : null}
        </View>
      </View>
      {lines.map(([icon, words]) =>
        words ? (
          <View key={icon} style={layout.row}>
            <MaterialCommunityIcons name={icon} size={15} color={color} />
            <Text style={[Fonts.microB, Fonts.fw500, Layout.fill, { color }]}>{words}</Text>
          </View>
        ) : null,
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 16, paddingBottom: 48 },
  lifted: { borderRadius: 12, boxShadow: shadows.raised },
  card: {
    minHeight: 220,
    justifyContent: 'center',
    gap: 8,
    padding: 20,
    borderRadius: 12,
    overflow: 'hidden',
  },
  besideBand: { paddingLeft: '30%' },
  head: { marginBottom: 6, marginRight: 30 },
  avatar: { width: 60, height: 60, borderRadius: 30 },
  designs: { flexDirection: 'row', justifyContent: 'center', gap: 16, marginVertical: 8 },
  design: { alignItems: 'center', borderWidth: 1, borderRadius: 22 },
});
