import { CombinedGraphQLErrors } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { SmallButton } from '@/components/ui/SmallButton';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';
import { openPage } from '@/utils/contactLinks';
import { writeDay } from '@/utils/dates';
import { notePlace } from '@/utils/navigation';

import { NONE } from '../figures';
import { layout } from '../layout';
import { TDS_FORM_DOWNLOAD_URL, type MY_TDS_FORMS_POS } from './documents';

type Form = RowOf<ResultOf<typeof MY_TDS_FORMS_POS>>;

export const CertificateCard = memo(function CertificateCard({ form }: { form: Form }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const client = useApolloClient();

  const open = async () => {
    const isHere = notePlace();
    const { data, error } = await client
      .query({ query: TDS_FORM_DOWNLOAD_URL, variables: { Id: form.Id }, fetchPolicy: 'no-cache' })
      .catch((failure: unknown) => ({ data: undefined, error: failure }));
    if (!isHere()) return;
    if (data?.TdsFormDownloadUrl) {
      if (!(await openPage(data.TdsFormDownloadUrl))) Alert.alert(t('Could not open the certificate'));
    } else if (error && !CombinedGraphQLErrors.is(error)) {
      Alert.alert(t('Error'), t('Could not download the certificate'));
    } else Alert.alert(t('Download unavailable'), t('Could not generate the download link.'));
  };

  return (
    <Card style={[layout.row, layout.listed]}>
      <View accessible style={layout.words}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>
          {form.Company?.CompanyName || form.DeductorPan || NONE}
        </Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>
          {`${t('Cert')} ${form.CertificateNo || NONE} · ${form.AssessmentYear || NONE} ${form.Quarter ?? ''}`}
        </Text>
        <Text
          style={[Fonts.tiny, Fonts.shadowblue]}
        >{`${writeDay(form.PeriodFrom)} – ${writeDay(form.PeriodTo)}`}</Text>
        <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}>
          {`${t('Paid')} ${writeAmount(form.AmountPaid)} · TDS ${writeAmount(form.TdsAmount)}`}
        </Text>
      </View>
      <SmallButton
        quiet
        text="PDF"
        label={`PDF, ${form.CertificateNo ?? ''}`}
        icon="document-text-outline"
        onPress={open}
        style={styles.pdf}
      />
    </Card>
  );
});

const styles = StyleSheet.create({ pdf: { flexDirection: 'column', gap: 2, paddingVertical: 8 } });
