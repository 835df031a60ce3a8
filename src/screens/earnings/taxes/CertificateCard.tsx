import { CombinedGraphQLErrors } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { Press } from '@/components/ui/Press';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';
import { writeAmount } from '@/utils/amounts';
import { openPage } from '@/utils/contactLinks';

import { dayText, look, NONE } from '../look';
import { TDS_FORM_DOWNLOAD_URL, type MY_TDS_FORMS_POS } from './documents';

type Form = RowOf<ResultOf<typeof MY_TDS_FORMS_POS>>;

export const CertificateCard = memo(function CertificateCard({ form }: { form: Form }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const client = useApolloClient();
  const [fetching, setFetching] = useState(false);

  const open = async () => {
    setFetching(true);
    const { data, error } = await client
      .query({ query: TDS_FORM_DOWNLOAD_URL, variables: { Id: form.Id }, fetchPolicy: 'no-cache' })
      .catch((failure: unknown) => ({ data: undefined, error: failure }));
    setFetching(false);
    if (data?.TdsFormDownloadUrl) {
      if (!(await openPage(data.TdsFormDownloadUrl))) Alert.alert(t('Could not open the certificate'));
    } else if (error && !CombinedGraphQLErrors.is(error)) {
      Alert.alert(t('Error'), t('Could not download the certificate'));
    } else Alert.alert(t('Download unavailable'), t('Could not generate the download link.'));
  };

  return (
    <View style={[look.card, look.row]}>
      <View accessible style={look.words}>
        <Text numberOfLines={1} style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>
          {form.Company?.CompanyName || form.DeductorPan || NONE}
        </Text>
        <Text style={[Fonts.tiny, Fonts.textnumber]}>
          {`${t('Cert')} ${form.CertificateNo || NONE} · ${form.AssessmentYear || NONE} ${form.Quarter ?? ''}`}
        </Text>
        <Text
          style={[Fonts.tiny, Fonts.shadowblue]}
        >{`${dayText(form.PeriodFrom)} – ${dayText(form.PeriodTo)}`}</Text>
        <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}>
          {`${t('Paid')} ${writeAmount(form.AmountPaid)} · TDS ${writeAmount(form.TdsAmount)}`}
        </Text>
      </View>
      <Press
        label={`PDF, ${form.CertificateNo ?? ''}`}
        busy={fetching}
        onPress={open}
        style={[styles.pdf, { backgroundColor: Colors.skyblue }]}
      >
        {fetching ? (
          <ActivityIndicator color={Colors.altprimary} />
        ) : (
          <>
            <Ionicons name="document-text-outline" size={20} color={Colors.altprimary} />
            <Text style={[Fonts.microB, Fonts.fw600, { color: Colors.altprimary }]}>PDF</Text>
          </>
        )}
      </Press>
    </View>
  );
});

const styles = StyleSheet.create({ pdf: { width: 52, height: 56, alignItems: 'center', borderRadius: 14 } });
