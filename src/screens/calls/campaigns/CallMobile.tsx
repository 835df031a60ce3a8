import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Image } from '@/components/ui/Image';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import type { ResultOf } from '@/graphql/tada';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { trimChar } from '@/utils/string';

import type { campaignModels } from '../shared/documents';

type Props = {
  /** Nothing while it is on its way. */
  ruzuraro?: ResultOf<typeof campaignModels.Calls.queries.myRuzuraro>['MyRuzuraro'];
  busy: boolean;
  onSkip: () => Promise<void>;
  onCall: () => Promise<void>;
};

/** Who is to be called and about what. The two buttons stay under the thumb. */
export function CallMobile({ ruzuraro, busy, onSkip, onCall }: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images } = useTheme();
  const contact = ruzuraro?.Tcontact;
  const ready = ruzuraro && !busy;
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.person}>
          <Image
            source={Images.screens.ruzuraro.campaignCall.call.contact}
            style={styles.portrait}
            contentFit="contain"
            accessible={false}
          />
          <Text role="heading" style={[Fonts.lsmall, Fonts.bold, Fonts.textblue]}>
            {trimChar(contact?.FullName, 15)}
          </Text>
          <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textnumber]}>{contact?.Mobile}</Text>
        </View>
        {ready ? (
          <Card style={styles.panel}>
            <Detail title="Product Type" text={t(term(ruzuraro.ProductType))} picture="productType" />
            <Detail title="Status" text={t(term(ruzuraro.Status))} picture="status" />
            <Detail title="Campaign" text={contact?.Tcampaign?.Name} picture="campaign" />
            <Detail title="Notes" text={contact?.Tcampaign?.Notes} picture="notes" last />
          </Card>
        ) : (
          <Spinner />
        )}
      </ScrollView>
      {ready ? (
        <ScreenFoot pair>
          <WideButton
            paired
            outlined
            text="Skip"
            onClick={onSkip}
            Icon={<Ionicons name="play-forward" size={18} color={Colors.altprimary} />}
          />
          <WideButton
            paired
            text="Call now"
            onClick={onCall}
            Icon={<Ionicons name="call" size={18} color={Colors.textGray800} />}
          />
        </ScreenFoot>
      ) : null}
    </>
  );
}

type DetailProps = {
  title: string;
  text?: string | null;
  picture: 'productType' | 'status' | 'campaign' | 'notes';
  last?: boolean;
};

function Detail({ title, text, picture, last }: DetailProps) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  return (
    <View
      style={[Layout.rowHCenter, styles.detail, !last && styles.divided, { borderColor: Colors.mediumblue }]}
    >
      <Image
        source={Images.screens.ruzuraro.campaignCall.call[picture]}
        style={styles.picture}
        accessible={false}
      />
      <View style={Layout.fill}>
        <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{t(title)}</Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>{text}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: 12, padding: 16, paddingTop: 8, paddingBottom: 4 },
  person: { alignItems: 'center' },
  portrait: { width: 175, height: 100 },
  panel: { gap: 0, paddingVertical: 4 },
  detail: { gap: 14, paddingVertical: 10 },
  divided: { borderBottomWidth: 1, borderStyle: 'dashed' },
  picture: { width: 50, height: 50 },
});
