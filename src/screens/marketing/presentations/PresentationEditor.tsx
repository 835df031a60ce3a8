import { useQuery } from '@apollo/client/react';
import { useTranslation } from 'react-i18next';

import { ReportPages } from '@/components/forms/viewers/ReportViewer';
import { useHoldScreen } from '@/hooks/useHoldScreen';
import { Alert } from '@/platform/alert';
import { systemDownload } from '@/platform/files';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';
import { GetErrValue } from '@/utils/string';
import { safeFileName } from '@/utils/uploads';

import { PRESENTATION_VERSIONS } from '../documents';
import { Action } from '../parts/Action';
import { presentationAddress } from '../parts/addresses';
import { LanguageChips } from '../parts/Chips';
import { Bar } from '../parts/foot';
import { look } from '../parts/look';
import { Page } from '../parts/Page';
import { Rise } from '../parts/Rise';
import { shareFile } from '../parts/shareFile';
import { useLanguage } from '../parts/useLanguage';
import { useToken } from '../parts/useToken';
import { whereEqual } from '../parts/values';
import { formDataOf } from './inputs';

const type = 'application/pdf';

/** A presentation as the server fills it, to be saved or sent. */
export default function PresentationEditor({ route: { params } }: ScreenProps<'PresentationEditor'>) {
  const id = params.presentationId ?? params.id ?? '';
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  // The filled form lies behind this screen.
  useHoldScreen();
  const token = useToken();
  const query = useQuery(PRESENTATION_VERSIONS, whereEqual('PresentationId', id));
  const versions = query.data?.PresentationHtmls?.PresentationHtmls;
  const choice = useLanguage(versions);
  const { language } = choice;
  const presentation = versions?.find(({ Language }) => Language === language)?.Presentation;

  const address = presentationAddress(id, token ?? '', language, formDataOf(params.formData));
  const headers = { Authorization: `Bearer ${token}` };
  // A failed transfer may quote its address, and with it the token.
  const reasonOf = (error: unknown) =>
    GetErrValue(error, t)
      .replace(/https?:\/\/\S+/g, '')
      .trim();

  const download = () =>
    systemDownload(address, {
      name: safeFileName(`${presentation?.Name || 'presentation'}_${language}.pdf`),
      type,
      description: t('Downloading PDF...'),
      headers,
    }).then(
      () => Alert.alert(t('Downloaded'), t('PDF saved to Downloads folder.')),
      (error: unknown) =>
        Alert.alert(t('Error'), `${t('Failed to download')}: ${reasonOf(error) || t('Unknown error')}`),
    );

  const share = () =>
    shareFile(address, {
      name: `presentation_${id}_${language}.pdf`,
      title: presentation?.Title || presentation?.Name || '',
      message: presentation?.Text ?? '',
      type,
      headers: { ...headers, Accept: type },
    }).catch((error: unknown) => Alert.alert(t('Error'), reasonOf(error) || t('Failed to share PDF.')));

  return (
    <Page
      title="Investment proposal"
      source={{ ...query, loading: query.loading || token === undefined }}
      has={token !== undefined && presentation}
      empty="Presentation not found"
      waiting="Loading..."
    >
      <ReportPages address={address} />
      <Rise by={0} duration={500}>
        <LanguageChips heading="Language" {...choice} />
      </Rise>
      <Rise by={40} duration={500}>
        <Bar style={look.row}>
          <Action key={language} text="Download PDF" icon="download" onPress={download} style={Layout.fill} />
          <Action
            text="Share"
            icon="share-variant"
            color={Colors.secondary}
            onPress={share}
            style={Layout.fill}
          />
        </Bar>
      </Rise>
    </Page>
  );
}
