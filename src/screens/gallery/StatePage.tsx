import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ActivityInd } from '@/components/ui/ActivityInd';
import { Avatar } from '@/components/ui/Avatar';
import { Button } from '@/components/ui/Button';
import { EmptyState } from '@/components/ui/EmptyState';
import { ErrComponent } from '@/components/ui/ErrComponent';
import { FaqUI } from '@/components/ui/FaqUI';
import { openWebView } from '@/components/ui/openWebView';
import { Pill } from '@/components/ui/Pill';
import { Skeleton } from '@/components/ui/Skeleton';
import { SkeletonGroup } from '@/components/ui/SkeletonGroup';
import { useNav } from '@/hooks/useNav';
import { serverConfig } from '@/settings';
import { useTheme } from '@/theme';

import { Sample } from './Sample';

const questions = [
  { title: 'What is a SIP?', content: 'A fixed amount that is invested every month.' },
  {
    title: 'Which documents do I need before I can sell my first insurance policy?',
    content: ['A PAN card and an Aadhaar card.', 'A bank account in your own name.'],
  },
];

export function StatePage() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const navigation = useNav();
  const [error, setError] = useState('ERR_TOO_MANY_REQUESTS');
  return (
    <>
      <Sample name="ErrComponent">
        <ErrComponent errMsg={error} setErrMsg={setError} />
        <ErrComponent errMsg={new Error('ERR_PAN:INVALID_PAN_NUMBER')} />
        <ErrComponent errMsg="Saved at 10:30" htmlOnly type="success" />
        <ErrComponent errMsg="ERR_INVALID_OTP" textOnly />
      </Sample>
      <Sample name="Pill">
        <View style={styles.row}>
          <Pill text={t('Approved')} ink={Colors.darkGreen} icon="checkmark-circle" />
          <Pill text={t('Pending')} ink={Colors.darkOrange} dot={Colors.warning} ring={Colors.warning} />
          <Pill text="12" ink={Colors.white} ground={Colors.primary} />
        </View>
      </Sample>
      <Sample name="Avatar">
        <View style={styles.row}>
          <Avatar letters="AK" size={56} />
          <Avatar letters="MS" ground={Colors.secondary} />
        </View>
      </Sample>
      <Sample name="EmptyState">
        <EmptyState message={t('No_Notifications,_yet')} des={t('Please_check_back_later')} />
      </Sample>
      <Sample name="ActivityInd">
        <View style={styles.busy}>
          <Text style={Fonts.ssmall}>{t('APP_SUBMITTED_SUCCESS')}</Text>
          <ActivityInd />
        </View>
      </Sample>
      <Sample name="Skeleton, SkeletonGroup">
        <View style={styles.row}>
          <Skeleton circle radius={48} />
          <View style={styles.fill}>
            <Skeleton w="70%" h={14} bR={7} />
            <Skeleton w="45%" h={14} bR={7} />
          </View>
        </View>
        <SkeletonGroup numberOfItems={3}>
          <Skeleton w={96} h={72} bR={15} mX={4} />
        </SkeletonGroup>
      </Sample>
      <Sample name="FaqUI">
        <FaqUI data={questions} />
      </Sample>
      <Sample name="openWebView">
        <Button
          text="Learn_more_about_Quilmora"
          onClick={() =>
            openWebView({
              navigation,
              url: serverConfig.webUrl,
              headerName: 'About Us',
              injectInfoOnly: true,
            })
          }
        />
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  busy: { minHeight: 120, justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1 },
});
