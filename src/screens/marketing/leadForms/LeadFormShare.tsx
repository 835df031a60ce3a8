import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { ChoiceSheet } from '@/components/ui/ChoiceSheet';
import { LoadError } from '@/components/ui/LoadError';
import { Page } from '@/components/ui/Page';
import { QrCode } from '@/components/ui/QrCode';
import { Sheet } from '@/components/ui/Sheet';
import { SmallButton } from '@/components/ui/SmallButton';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { together, useRead } from '@/hooks/useRead';
import { shareText } from '@/platform/share';
import { WebView } from '@/platform/webView';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { leadFormLink } from '../addresses';
import { GET_LEADFORM_SHARE_URL, LEAD_FORM_VERSIONS, LEAD_FORMS } from '../documents';
import { whereEqual } from '../filters';
import { objectFromJson } from '../json';
import { layout } from '../layout';
import { useLanguage } from '../useLanguage';

/** A form as the visitor will see it, with the partner's own link to it. */
export default function LeadFormShare({ route }: ScreenProps<'LeadFormShare'>) {
  const { leadFormId } = route.params;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const myId = useMe()?.Id ?? '';
  const forms = useRead(LEAD_FORMS, whereEqual('Id', leadFormId));
  const versions = useRead(LEAD_FORM_VERSIONS, whereEqual('LeadFormId', leadFormId));
  const [form] = forms.rows;
  const { languages, language, setLanguage } = useLanguage(versions.rows);
  // Without the versions, the link might be for a language that the form doesn't have.
  const read = forms.state === 'empty' ? forms : together(forms, versions);

  // Its answer always belongs to the language that is chosen now. Without one the long link does as well.
  const short = useRead(
    GET_LEADFORM_SHARE_URL,
    { LeadFormId: leadFormId, Language: language },
    { skip: read.state !== 'content', fetchPolicy: 'no-cache', silent: true },
  );
  const { ShortUrl } = objectFromJson(short.answer);
  const longLink = leadFormLink(leadFormId, myId, language);
  const link = typeof ShortUrl === 'string' && ShortUrl ? ShortUrl : longLink;
  const title = form?.Title || form?.Name || t('Lead Form');

  const [loaded, setLoaded] = useState<string>();
  const [unreached, setUnreached] = useState<string>();
  const [showsCode, setShowsCode] = useState(false);
  const [choosing, setChoosing] = useState(false);
  const share = () => shareText({ title, message: [`*${title}*`, form?.Description ?? '', link].join('\n') });

  const foot = (
    <ScreenFoot>
      <View style={layout.row}>
        <SmallButton
          quiet
          beside
          text="Show QR"
          icon="qr-code-outline"
          color={Colors.textLink}
          onPress={() => setShowsCode(true)}
        />
        <SmallButton
          quiet
          beside
          text={`${t('Language')}: ${t(language)}`}
          icon="language-outline"
          color={Colors.textLink}
          onPress={() => setChoosing(true)}
        />
      </View>
      <WideButton
        text={short.asking ? 'Generating Link...' : 'Share Form'}
        Icon={<Ionicons name="share-social" size={20} />}
        disabled={short.asking}
        onClick={share}
      />
    </ScreenFoot>
  );

  return (
    <>
      <Page fixed title={title} read={read} empty="Lead form not found" foot={form && foot}>
        <View
          style={[styles.preview, { borderColor: Colors.primLightDarker, backgroundColor: Colors.white }]}
        >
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
      </Page>
      <Sheet open={showsCode} setOpen={setShowsCode} label={t('Scan QR Code')}>
        <View style={styles.code}>
          <Text role="heading" style={[Fonts.small, Fonts.fw600, Fonts.textblue, Fonts.center]}>
            {t('Scan QR Code')}
          </Text>
          <QrCode value={link} color={Colors.primary} />
          <WideButton text="Close" color={Colors.primary} onClick={() => setShowsCode(false)} />
        </View>
      </Sheet>
      <ChoiceSheet
        open={choosing}
        setOpen={setChoosing}
        title={t('Select Language')}
        options={languages.map((value) => ({ value, label: t(value) }))}
        value={language}
        onChange={setLanguage}
      />
    </>
  );
}

const styles = StyleSheet.create({
  code: { gap: 12, padding: 16 },
  preview: { flex: 1, margin: 12, borderWidth: 1, borderRadius: 16, overflow: 'hidden' },
});
