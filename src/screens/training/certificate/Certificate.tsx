import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Image } from '@/components/ui/Image';
import { LoadError } from '@/components/ui/LoadError';
import { Page } from '@/components/ui/Page';
import { useRead } from '@/hooks/useRead';
import { declarations } from '@/screens/onboarding/shared/declarations';
import { buildConfig, serverConfig } from '@/settings';
import { useTheme } from '@/theme';
import { useMe } from '@/utils/me';
import type { ScreenProps } from '@/utils/navigation';

import { GETMYCERTIFICATE, type Appointment } from '../exam/documents';
import { letterOf } from './letter';

/** The appointment letter and the partner's declaration. Both are legal texts, and stay English. */
export default function Certificate({ route }: ScreenProps<'Certificate'>) {
  const read = useRead(GETMYCERTIFICATE, { QuizId: route.params.id });
  return (
    <Page title="Certificate" read={read} empty={<LoadError onRetry={read.reload} />} style={styles.pages}>
      {read.answer && <Letter record={read.answer} />}
      <Sheet>
        <Line bold>I have agreed that:</Line>
        {declarations.map(({ text, inFull = text }, at) => (
          <Line key={text}>{`${at + 1}. ${inFull}`}</Line>
        ))}
      </Sheet>
    </Page>
  );
}

function Letter({ record }: { record: Appointment }) {
  const { Layout } = useTheme();
  const { reference, date, subject, paragraphs, closing } = letterOf(record);
  return (
    <Sheet>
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
    </Sheet>
  );
}

/** A page of the firm's paper. */
function Sheet({ children }: { children: ReactNode }) {
  const { certificate } = useTheme().Images;
  const head = useMe()?.PosInsurance?.OtherPos ? certificate.otherHeader : certificate.header;
  return (
    <Card style={styles.page}>
      <Image source={head} contentFit="contain" style={styles.head} />
      <View style={styles.body}>{children}</View>
      <Image source={certificate.footer} contentFit="contain" style={styles.foot} />
    </Card>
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
  pages: { gap: 16, padding: 12 },
  page: { gap: 0, padding: 0, borderRadius: 8, overflow: 'hidden' },
  head: { width: '100%', aspectRatio: 3.6 },
  foot: { width: '100%', aspectRatio: 6 },
  body: { gap: 12, padding: 16 },
  photo: { width: 80, height: 100, marginLeft: 8, borderRadius: 6 },
});
