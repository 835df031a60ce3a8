import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { creditScore as ids } from '@/components/forms/automationIds';
import { checkPermission } from '@/components/forms/viewers/download';
import { Press } from '@/components/ui/Press';
import { Spinner } from '@/components/ui/Spinner';
import { tellLater } from '@/components/ui/tellLater';
import { client } from '@/graphql/client';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { GetErrValue } from '@/utils/string';

import { GENCREDITREPORT } from '../shared/documents';

const done = (isSaved: boolean, message: string) =>
  showMessage({
    type: isSaved ? 'success' : 'danger',
    message: i18n.t(
      message || (isSaved ? 'Credit report downloaded successfully' : 'Failed to download credit report'),
    ),
  });

/** Has the server make a file of a report and saves it on the phone. `id` is the bureau answer's. */
export function DownloadButton({ id }: { id?: string | null }) {
  const { t } = useTranslation();
  const { Colors } = useTheme();
  const [isBusy, setBusy] = useState(false);

  async function download() {
    setBusy(true);
    const tell = tellLater();
    try {
      const { data } = await client.query({
        query: GENCREDITREPORT,
        variables: { Filters: { Conditions: [`Id,=,${id ?? ''}`] } },
        fetchPolicy: 'network-only',
        errorPolicy: 'none',
        context: { silent: true },
      });
      const path = data?.GenCreditReport?.DLink;
      if (path) await checkPermission(serverConfig.webUrl + path, done);
    } catch (error) {
      tell('danger', t('Error'), GetErrValue(error, t));
    } finally {
      setBusy(false);
    }
  }

  return (
    <Press
      label={t('Download credit report')}
      onPress={download}
      disabled={isBusy}
      busy={isBusy}
      unstable_pressDelay={200}
      android_ripple={{ color: Colors.darkGreen, radius: 30 }}
      testID={ids.creditDownload}
      style={[styles.button, { backgroundColor: Colors.secondary }]}
    >
      {isBusy ? (
        <Spinner small color={Colors.textGray800} />
      ) : (
        <Ionicons name="download-outline" size={24} color={Colors.textGray800} />
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 60,
    height: 60,
    borderRadius: 30,
    alignItems: 'center',
    opacity: 1,
    boxShadow: shadows.raised,
  },
});
