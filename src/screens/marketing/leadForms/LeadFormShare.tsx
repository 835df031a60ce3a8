import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { QrCode } from '@/components/ui/QrCode';
import { Sheet } from '@/components/ui/Sheet';
import { failureOf } from '@/graphql/failure';
import { shareText } from '@/platform/share';
import { WebView } from '@/platform/webView';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { GET_LEADFORM_SHARE_URL, LEAD_FORM_VERSIONS, LEAD_FORMS } from '../documents';
import { Action } from '../parts/Action';
import { leadFormLink } from '../parts/addresses';
import { ChoiceSheet } from '../parts/ChoiceSheet';
import { Bar } from '../parts/foot';
import { look } from '../parts/look';
import { Page } from '../parts/Page';
import { useLanguage } from '../parts/useLanguage';
import { objectFromJson, whereEqual } from '../parts/values';

/** A form as the visitor will see it, with the partner's own link to it. */
export default function LeadFormShare({ route }: ScreenProps<'LeadFormShare'>) {
  const { leadFormId } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const myId = useMe()?.Id ?? '';
  const formQuery = useQuery(LEAD_FORMS, whereEqual('Id', leadFormId));
  const versionsQuery = useQuery(LEAD_FORM_VERSIONS, whereEqual('LeadFormId', leadFormId));
  const form = formQuery.data?.LeadForms?.LeadForms?.[0];
  const { languages, language, setLanguage } = useLanguage(versionsQuery.data?.LeadFormHtmls?.LeadFormHtmls);
  // Without the versions, the link might be for a language that the form doesn't have.
  const error = failureOf(formQuery.error) ?? failureOf(versionsQuery.error);
  const ready = form && (versionsQuery.data?.LeadFormHtmls || (!versionsQuery.loading && !error));
  const retry = () => Promise.all([formQuery.refetch(), versionsQuery.refetch()]);

  // Its answer always belongs to the language that is chosen now. Without one the long link does as well.
  const short = useQuery(GET_LEADFORM_SHARE_URL, {
    variables: { LeadFormId: leadFormId, Language: language },
    skip: !ready,
    fetchPolicy: 'no-cache',
    context: { silent: true },
  });
  const { ShortUrl } = objectFromJson(short.data?.GetLeadFormShareUrl);
  const longLink = leadFormLink(leadFormId, myId, language);
  const link = typeof ShortUrl === 'string' && ShortUrl ? ShortUrl : longLink;
  const title = form?.Title || form?.Name || t('Lead Form');

  const [loaded, setLoaded] = useState<string>();
  const [unreached, setUnreached] = useState<string>();
  const [showsCode, setShowsCode] = useState(false);
  const [choosing, setChoosing] = useState(false);
  const share = () => shareText({ title, message: [`*${title}*`, form?.Description ?? '', link].join('\n') });

  return (
    <Page
      title={title}
      source={{ loading: formQuery.loading || versionsQuery.loading, error, retry }}
      has={ready}
      empty="Lead form not found"
    >
      <View style={[styles.preview, { borderColor: Colors.primLightDarker, backgroundColor: Colors.white }]}>
        {unreached === longLink ? (
          <LoadError block onRetry={() => setUnreached(undefined)} />
        ) : (
          <WebView
            source={{ uri: longLink }}
            title={title}
            onLoadEnd={() => setLoaded(longLink)}
            onError={() => setUnreached(longLink)}
          />
        )}
        {loaded !== longLink && <ActivityInd />}
      </View>
      <Bar>
        <View style={look.row}>
          <Action
            text="Show QR"
            icon="qrcode"
            outlined
            color={Colors.textLink}
            onPress={() => setShowsCode(true)}
          />
          <Action
            text={`${t('Language')}: ${t(language)}`}
            icon="translate"
            outlined
            color={Colors.textLink}
            onPress={() => setChoosing(true)}
            style={Layout.fill}
          />
        </View>
        <Action
          text={short.loading ? 'Generating Link...' : 'Share Form'}
          icon="share-variant"
          color={Colors.secondary}
          disabled={short.loading}
          onPress={share}
        />
      </Bar>
      <Sheet open={showsCode} setOpen={setShowsCode} label={t('Scan QR Code')}>
        <View style={look.column}>
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>
            {t('Scan QR Code')}
          </Text>
          <QrCode value={link} color={Colors.primary} />
          <Action text="Close" onPress={() => setShowsCode(false)} />
        </View>
      </Sheet>
      <ChoiceSheet
        open={choosing}
        setOpen={setChoosing}
        title={t('Select Language')}
        options={languages}
        value={language}
        onChange={setLanguage}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  preview: { flex: 1, margin: 12, borderWidth: 1, borderRadius: 16, overflow: 'hidden' },
});
