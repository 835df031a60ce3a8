import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';

import { ReportPages } from '@/components/forms/viewers/ReportViewer';
import { Page } from '@/components/ui/Page';
import { tellLater } from '@/components/ui/tellLater';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { noteSending } from '@/entries/typed';
import { useStayOffline } from '@/entries/useStayOffline';
import { useRead } from '@/hooks/useRead';
import { Alert } from '@/platform/alert';
import { systemDownload } from '@/platform/files';
import { useTheme } from '@/theme';
import type { ScreenProps } from '@/utils/navigation';
import { GetErrValue } from '@/utils/string';
import { savedFileName } from '@/utils/uploads';

import { presentationAddress } from '../addresses';
import { PRESENTATION_VERSIONS } from '../documents';
import { whereEqual } from '../filters';
import { LanguageChips } from '../LanguageChips';
import { shareFile } from '../shareFile';
import { useLanguage } from '../useLanguage';
import { useToken } from '../useToken';
import { formDataOf } from './inputs';
import { Rise } from './Rise';

const type = 'application/pdf';

/** A presentation as the server fills it, to be saved or sent. */
export default function PresentationEditor({ route: { params } }: ScreenProps<'PresentationEditor'>) {
  const id = params.presentationId ?? params.id ?? '';
  const { t } = useTranslation();
  const { Colors } = useTheme();
  // The filled form lies behind this screen.
  useStayOffline();
  const token = useToken();
  const read = useRead(PRESENTATION_VERSIONS, whereEqual('PresentationId', id), { skip: !id });
  const choice = useLanguage(read.rows);
  const { language } = choice;
  const presentation = read.rows.find(({ Language }) => Language === language)?.Presentation;

  const entered = formDataOf(params.formData);
  const address = presentationAddress(id, token ?? '', language, entered);
  // The file holds what was entered in the form behind: nobody has to ask about it any more.
  const noteTaken = () => noteSending(entered)('saved');
  const headers = { Authorization: `Bearer ${token}` };
  // A failed transfer may quote its address, and with it the token.
  const reasonOf = (error: unknown) =>
    GetErrValue(error, t)
      .replace(/https?:\/\/\S+/g, '')
      .trim();

  const download = () => {
    const tell = tellLater();
    return systemDownload(address, {
      name: savedFileName(`${presentation?.Name || 'presentation'}_${language}.pdf`),
      type,
      description: t('Downloading PDF...'),
      headers,
    }).then(
      () => {
        noteTaken();
        return tell('success', t('Downloaded'), t('PDF saved to Downloads folder.'));
      },
      (error: unknown) =>
        tell('danger', t('Error'), `${t('Failed to download')}: ${reasonOf(error) || t('Unknown error')}`),
    );
  };

  const share = () =>
    shareFile(address, {
      name: `presentation_${id}_${language}.pdf`,
      title: presentation?.Title || presentation?.Name || '',
      message: presentation?.Text ?? '',
      type,
      headers: { ...headers, Accept: type },
    }).then(
      (isShared) => isShared && noteTaken(),
      (error: unknown) => Alert.alert(t('Error'), reasonOf(error) || t('Failed to share PDF.')),
    );

  const foot = (
    <Rise by={40} duration={500}>
      <ScreenFoot pair>
        <WideButton
          key={language}
          paired
          outlined
          spins
          text="Download PDF"
          Icon={<Ionicons name="download-outline" size={20} color={Colors.altprimary} />}
          onClick={download}
        />
        <WideButton
          paired
          spins
          text="Share"
          Icon={<Ionicons name="share-social" size={20} />}
          onClick={share}
        />
      </ScreenFoot>
    </Rise>
  );

  return (
    <Page
      fixed
      title="Investment proposal"
      read={token === undefined ? { ...read, state: 'loading' } : read}
      empty="Presentation not found"
      waiting="Loading..."
      foot={read.state === 'content' && foot}
    >
      <ReportPages address={address} />
      <Rise by={0} duration={500}>
        <LanguageChips heading="Language" {...choice} />
      </Rise>
    </Page>
  );
}
