import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { ReportViewer } from '@/components/forms/viewers/ReportViewer';
import { Button } from '@/components/ui/Button';
import { Alert } from '@/platform/alert';
import { openAppSettings } from '@/platform/appSettings';
import { captureView } from '@/platform/captureView';
import { askForContacts, readPhoneBook } from '@/platform/contacts';
import { deliverFile, mayUseCamera, saveToDownloads, takePhoto } from '@/platform/files';
import { htmlToPdf } from '@/platform/htmlToPdf';
import { getPosition } from '@/platform/position';
import { openWhatsAppChat, shareText, shareToWhatsApp } from '@/platform/share';
import { names } from '@/settings';
import { useTheme } from '@/theme';

import { Sample } from './Sample';

const invitation = {
  title: 'Meeting Link',
  message: 'Join the meeting here',
  url: 'https://example.com/m/7',
};
const twoPages = `<meta charset="utf-8"><style>.page { padding: 60px; font: 48px Arial; break-after: page }</style>
  <div class="page">₹1,00,000</div><div class="page">Second page</div>`;
const file = { name: 'Sample.pdf', title: 'Sample', type: 'application/pdf', description: 'PDF file' };

/** What only a phone has, and what stands for it in the browser. */
export function FacilityPage() {
  const { Colors, Fonts } = useTheme();
  const card = useRef<View>(null);
  const [report, setReport] = useState('');

  const trials: Record<string, () => Promise<unknown>> = {
    'Share a text': () => shareText(invitation),
    'Send by WhatsApp': () => shareToWhatsApp(invitation),
    'WhatsApp chat': () => openWhatsAppChat('919841055201'),
    'Make a report': async () => setReport(await htmlToPdf(twoPages, 'Sample')),
    Position: getPosition,
    'App settings': openAppSettings,
    Selfie: async () =>
      (await mayUseCamera()) && (await takePhoto({ lens: 'front', quality: 0.75 })).assets?.length,
    'Phone book': async () => (await askForContacts()).granted && (await readPhoneBook()).length,
  };
  const capture = async () =>
    deliverFile(await captureView(card, 'card'), { title: 'Card', type: 'image/png', name: 'card.png' });
  const tryOut = async (name: string) => {
    const answer = await trials[name]?.().catch(String);
    if (answer !== undefined && answer !== true) Alert.alert(name, JSON.stringify(answer, null, 1));
  };

  return (
    <>
      <View style={styles.trials}>
        {Object.keys(trials).map((name) => (
          <Button
            key={name}
            text={name}
            onClick={() => tryOut(name)}
            textStyle={Fonts.tiny}
            containerStyle={styles.trial}
          />
        ))}
      </View>
      <Sample name="A view to capture">
        <View ref={card} collapsable={false} style={[styles.card, { backgroundColor: Colors.altprimary }]}>
          <Text style={[Fonts.regular, Fonts.fw600, Fonts.white]}>{names.app}</Text>
        </View>
        <Button
          text="Capture the card"
          onClick={capture}
          textStyle={Fonts.tiny}
          containerStyle={styles.capture}
        />
      </Sample>
      <ReportViewer
        open={report !== ''}
        close={() => setReport('')}
        title="ReportViewer"
        address={report}
        download={() => saveToDownloads(report, file)}
        share={() => deliverFile(report, file)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  trials: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  trial: { flexGrow: 1, flexBasis: '45%', borderRadius: 14 },
  capture: { borderRadius: 14 },
  card: { padding: 32, borderRadius: 16 },
});
