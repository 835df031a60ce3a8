import { useQuery } from '@apollo/client/react';
import { Image } from 'expo-image';
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { declarations } from '@/screens/onboarding/shared/declarations';
import { buildConfig, serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { GETMYCERTIFICATE, type Appointment } from '../exam/documents';
import { look } from '../look';
import { letterOf } from './letter';

/** The appointment letter and the partner's declaration. Both are legal texts, and stay English. */
export default function Certificate({ route }: ScreenProps<'Certificate'>) {
  const { Colors, Layout } = useTheme();
  const { data, error, refetch } = useQuery(GETMYCERTIFICATE, { variables: { QuizId: route.params.id } });
  const record = data?.GetMyCertificate;

  if (!record && (data ?? error)) return <LoadError onRetry={refetch} />;
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.shadowmediumblue }]}>
      <ScreenHeader headerName="Certificate" />
      {record ? (
        <ScrollView contentContainerStyle={styles.pages}>
          <Letter record={record} />
          <Page>
            <Line bold>I have agreed that:</Line>
            {declarations.map(({ text, inFull = text }, at) => (
              <Line key={text}>{`${at + 1}. ${inFull}`}</Line>
            ))}
          </Page>
        </ScrollView>
      ) : (
        <ActivityInd />
      )}
    </View>
  );
}

function Letter({ record }: { record: Appointment }) {
  const { Layout } = useTheme();
  const { reference, date, subject, paragraphs, closing } = letterOf(record);
  return (
    <Page>
      <View>
        <Line>{`Ref No. ${reference}`}</Line>
        <Line>{`Date : ${date}`}</Line>
      </View>
      <View style={Layout.row}>
        <View style={Layout.fill}>
          <Line>To</Line>
          <Line bold>{`Name : Mr./Ms: ${record.Name ?? ''}`}</Line>
          <Line>{`Address : ${record.Address ?? ''}`}</Line>
          <Line>{record.District}</Line>
          <Line>{record.State}</Line>
        </View>
        <Photo />
      </View>
      <Line>Dear Sir/Madam,</Line>
      <Line bold>{subject}</Line>
      {paragraphs.map((text) => (
        <Line key={text}>{text}</Line>
      ))}
      <Line>{closing}</Line>
      <View>
        <Line bold>{buildConfig.signatoryName}</Line>
        <Line>{buildConfig.signatoryTitle}</Line>
      </View>
      <Line>This is a system generated certificate, no signature required.</Line>
    </Page>
  );
}

function Page({ children }: { children: ReactNode }) {
  const { certificate } = useTheme().Images;
  const head = useMe()?.PosInsurance?.OtherPos ? certificate.otherHeader : certificate.header;
  return (
    <View style={[look.card, styles.page]}>
      <Image source={head} contentFit="contain" style={styles.head} />
      <View style={styles.body}>{children}</View>
      <Image source={certificate.footer} contentFit="contain" style={styles.foot} />
    </View>
  );
}

function Line({ children, bold }: { children: string | null; bold?: boolean }) {
  const { Fonts } = useTheme();
  return <Text style={[Fonts.ltiny, Fonts.textblue, bold && Fonts.fw600]}>{children}</Text>;
}

function Photo() {
  const { Images } = useTheme();
  const id = useMe()?.Id;
  const [openedAt] = useState(Date.now);
  const [isMissing, setMissing] = useState(false);
  return (
    <Image
      source={
        isMissing ? Images.certificate.photo : `${serverConfig.uploadUrl}profile/${id}/Img?param=${openedAt}`
      }
      onError={() => setMissing(true)}
      contentFit="cover"
      style={styles.photo}
    />
  );
}

const styles = StyleSheet.create({
  pages: { gap: 16, padding: 12, paddingBottom: 32 },
  page: { borderRadius: 8, overflow: 'hidden' },
  head: { width: '100%', aspectRatio: 3.6 },
  foot: { width: '100%', aspectRatio: 6 },
  body: { gap: 12, padding: 16 },
  photo: { width: 80, height: 100, marginLeft: 8, borderRadius: 6 },
});
