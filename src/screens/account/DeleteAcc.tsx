import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { CustomAlert } from '@/components/ui/CustomAlert';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Spinner } from '@/components/ui/Spinner';
import { FootButton } from '@/components/ui/WideButton';
import { DELETEMYUSER } from '@/graphql/me';
import { useSave } from '@/hooks/useSave';
import { logout } from '@/session/session';
import { useTheme } from '@/theme';
import { palette } from '@/theme/palette';
import { showMessage } from '@/utils/flash';
import { clearSavedForms } from '@/utils/savedForms';

const points = [
  { title: 'Permanent_Deletion', text: 'DELETE_ACC_DATA_WARNING' },
  { title: 'Loss_of_Access', text: 'DELETE_ACC_LOSS_ACCESS' },
  { title: 'Note', text: 'DELETE_ACC_FINAL_WARNING' },
];

export default function DeleteAcc() {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();

  const [asking, setAsking] = useState(false);
  const [remove, loading] = useSave(DELETEMYUSER);

  const confirm = async () => {
    setAsking(false);
    if (!(await remove({})).ok) return;
    showMessage({ message: t('Your Account has been Deleted!!!'), type: 'success' });
    await logout();
    // After a logout drafts and filters wait for their user. This one does not come back.
    await clearSavedForms();
  };

  if (loading) {
    return (
      <View style={styles.page}>
        <Spinner />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <ScreenHeader headerName="Delete_Account" />
      <ScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={[Fonts.regular, Fonts.semibold, Fonts.textblue]}>
          {t('Are_you_sure_you_want_to_delete_your_account?')}
        </Text>
        <Text style={[Fonts.ssmall, { color: Colors.textGray400 }]}>
          {t('Deleting_your_account_will_result_in_the_following')}
        </Text>
        {points.map(({ title, text }, index) => (
          <View key={title} style={styles.point}>
            <View style={[styles.badge, { backgroundColor: Colors.secondary }]}>
              <Text style={[Fonts.ssmall, Fonts.bold, Fonts.black]}>{index + 1}</Text>
            </View>
            <View style={styles.words}>
              <Text style={[Fonts.ssmall, Fonts.bold, Fonts.textblue]}>{t(title)}</Text>
              <Text style={[Fonts.ssmall, styles.text, { color: Colors.textGray400 }]}>{t(text)}</Text>
            </View>
          </View>
        ))}
      </ScrollView>
      <FootButton text="Continue_to_delete" color={Colors.red} onClick={() => setAsking(true)} />
      <CustomAlert
        isVisible={asking}
        message={t('Are you sure you want to delete account?')}
        onCancel={() => setAsking(false)}
        onConfirm={confirm}
        noBgColor="secondary"
        yesBgColor="lightgrey"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  content: { width: '83.33%', alignSelf: 'center', paddingVertical: 28, gap: 16 },
  point: { flexDirection: 'row', gap: 14, marginTop: 4 },
  badge: { width: 28, height: 28, borderRadius: 9, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, gap: 4 },
  text: { lineHeight: 22 },
});
