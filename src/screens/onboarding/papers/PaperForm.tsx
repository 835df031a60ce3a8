import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View, type ScrollView } from 'react-native';

import { FormScroll } from '@/components/forms/FormScroll';
import { FileUploadField } from '@/components/forms/upload/FileUploadField';
import { ErrComponent } from '@/components/ui/ErrComponent';
import { Page } from '@/components/ui/Page';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { AboutRecord } from '@/entries/useKept';
import { useCorrection, type Corrected } from '@/hooks/useCorrection';
import { useKeyboardOpen } from '@/hooks/useKeyboardOpen';
import { useNav } from '@/hooks/useNav';
import { Alert } from '@/platform/alert';
import { getImgUrl } from '@/session/files';
import { useTheme } from '@/theme';
import { showMessage } from '@/utils/flash';
import type { Kyc } from '@/utils/me';
import { GetErrValue } from '@/utils/string';
import type { UploadFile } from '@/utils/uploads';

import { UPDATEMYKYC } from '../documents';
import type { PaperParams } from '../routes';
import { noticeOf, obstacleOf, type Paper } from './papers';

type Props = PaperParams & {
  paper: Paper;
  form: Corrected;
  readAgain: (() => Promise<unknown>) | undefined;
  isValid: boolean;
  isChanged: boolean;
  values: () => Kyc;
  /** Brings the fields into sight when the keyboard opens. */
  onKeyboard?: (page: ScrollView) => void;
  /** The fields, drawn under the documents. */
  children: ReactNode;
};

/** The frame of the four KYC forms: the stored and the picked documents, and the sending. */
export function PaperForm({
  paper,
  me,
  form,
  readAgain,
  refetch,
  values,
  onKeyboard,
  children,
  ...details
}: Props) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const nav = useNav();
  const navigation = useNavigation();
  const page = useRef<ScrollView>(null);
  const kyc = me?.Kyc;
  const links = useStoredLinks(paper, Boolean(kyc) && kyc?.[paper.status] !== 'NOT_SUBMITTED');
  const [picked, setPicked] = useState<Record<string, UploadFile>>({});
  const [notice, setNotice] = useState<unknown>(noticeOf(paper, kyc));
  const files = paper.sides.map(({ name }, at) => [`File${at + 1}`, picked[name] ?? null] as const);
  const [send, sending] = useCorrection(UPDATEMYKYC, {
    forms: [form],
    readAgain,
    variables: () => ({ Kyc: values(), Field: paper.Field, ...Object.fromEntries(files) }),
    silent: true,
  });

  const isTyping = useKeyboardOpen();
  const makeRoom = useEffectEvent(() => page.current && onKeyboard?.(page.current));
  useEffect(() => {
    if (isTyping) makeRoom();
  }, [isTyping]);

  const isFrozen = kyc?.Status === 'VERIFIED';
  const sides = paper.sides.map(({ name }) => ({ isPicked: name in picked, isOnFile: Boolean(links[name]) }));
  const obstacle = isFrozen ? 'Verified details cannot be changed' : obstacleOf(sides, details);

  const submit = async () => {
    const outcome = await send();
    if (!outcome.ok) {
      setNotice(outcome.error);
      // A user who has left the form would otherwise believe that the paper was sent.
      if (!navigation.isFocused()) Alert.alert(t(paper.title), GetErrValue(outcome.error, t));
      page.current?.scrollTo({ y: 0 });
      return;
    }
    showMessage({ type: 'success', message: t(paper.saved) });
    refetch?.();
    nav.goBack();
  };

  const foot = (
    <ScreenFoot>
      {obstacle && !isTyping && (
        <Text style={[Fonts.tiny, Fonts.textnumber, Fonts.center]}>{t(obstacle)}</Text>
      )}
      <WideButton text="Submit" onClick={submit} disabled={Boolean(obstacle)} busy={sending} />
    </ScreenFoot>
  );

  return (
    <Page fixed title={paper.title} style={{ backgroundColor: Colors.white }}>
      <FormScroll ref={page} footer={foot} contentContainerStyle={styles.page}>
        <ErrComponent errMsg={notice} setErrMsg={setNotice} />
        {paper.sides.map(({ name, caption }) => (
          <View key={name} style={styles.side}>
            <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue]}>
              {caption.map((word) => t(word)).join(' ')}
            </Text>
            <AboutRecord value={name}>
              <FileUploadField
                prevUrl={links[name]}
                disabled={isFrozen}
                setNewFile={(file) => setPicked((before) => ({ ...before, [name]: file }))}
                imagestyle={[styles.upload, { backgroundColor: Colors.lightblue }]}
              />
            </AboutRecord>
          </View>
        ))}
        <View>{children}</View>
      </FormScroll>
    </Page>
  );
}

/** The links of the sides that the server has, by their names. */
function useStoredLinks({ sides }: Paper, wasSent: boolean) {
  const [links, setLinks] = useState<Record<string, string>>({});
  useEffect(() => {
    if (!wasSent) return;
    for (const { name } of sides)
      void getImgUrl('kyc', name, null, (link) => setLinks((before) => ({ ...before, [name]: link })));
  }, [sides, wasSent]);
  return links;
}

const styles = StyleSheet.create({
  page: { gap: 16 },
  side: { gap: 10 },
  upload: { minHeight: 150, borderRadius: 16 },
});
