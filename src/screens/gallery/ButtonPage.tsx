import Ionicons from '@expo/vector-icons/Ionicons';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { Button } from '@/components/ui/Button';
import { CustomAlert } from '@/components/ui/CustomAlert';
import { HeaderButton } from '@/components/ui/HeaderButton';
import { HorizontalScroll } from '@/components/ui/HorizontalScroll';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Sheet } from '@/components/ui/Sheet';
import { Alert } from '@/platform/alert';
import { useTheme } from '@/theme';

import { Sample } from './Sample';

const days = Array.from({ length: 31 }, (_, i) => ({ key: i + 1, label: String(i + 1), width: 56 }));

const ask = () =>
  Alert.alert('Discard this quote?', 'What you have typed is kept for a week.', [
    { text: 'Keep', style: 'cancel' },
    { text: 'Discard', style: 'destructive' },
  ]);

export function ButtonPage() {
  const { Colors, Fonts, Gutters } = useTheme();
  const [day, setDay] = useState(5);
  const [shown, setShown] = useState<'alert' | 'cross' | 'sheet'>();
  const hide = () => setShown(undefined);
  return (
    <>
      <Sample name="ScreenHeader">
        <ScreenHeader headerName="Calculators" />
        <ScreenHeader headerName="Complete_summary_of_your_financial_profile" Color={Colors.primMedium} />
        <ScreenHeader headerName="My_Leads" home={false} iconName="search-outline" menuPress={ask} />
        <ScreenHeader
          headerName="Profile"
          backicon={false}
          component={<HeaderButton text="Edit" clickEvt={ask} />}
        />
      </Sample>
      <Sample name="Button">
        <Button text="Submit" onClick={ask} />
        <Button text="Submit" disabled />
        <Button
          text="Track_My_Application"
          onClick={ask}
          Icon={<Ionicons name="navigate-outline" size={18} color={Colors.white} />}
          containerStyle={[styles.round, { backgroundColor: Colors.primary }]}
        />
        <Button
          text="Continue_to_delete"
          onClick={ask}
          containerStyle={[styles.round, styles.outline, { borderColor: Colors.error }]}
          textStyle={{ color: Colors.error }}
        />
        <Button
          label="Call"
          onClick={ask}
          containerStyle={[styles.badge, { backgroundColor: Colors.success }]}
        >
          <Ionicons name="call" size={20} color={Colors.white} />
        </Button>
      </Sample>
      <Sample name="HorizontalScroll">
        <HorizontalScroll data={days} selected={day} onClick={({ key }) => setDay(key)} />
      </Sample>
      <Sample name="HeaderButton">
        <View style={styles.row}>
          <HeaderButton text="01 Mar - 31 Mar" icon="calendar-alt" endIcon="chevron-down" clickEvt={ask} />
          <HeaderButton text="01 Mar - 31 Mar" icon="calendar-alt" endIcon="chevron-down" disabled />
        </View>
      </Sample>
      <Sample name="CustomAlert, Alert, Sheet">
        <View style={styles.row}>
          <Button text="Yes / No" onClick={() => setShown('alert')} />
          <Button text="With a cross" onClick={() => setShown('cross')} />
          <Button text="Alert" onClick={ask} />
          <Button text="Sheet" onClick={() => setShown('sheet')} />
        </View>
      </Sample>
      <CustomAlert
        isVisible={shown === 'alert'}
        title="Log out"
        message="Are you sure you want to logout?"
        onConfirm={hide}
        onCancel={hide}
      />
      <CustomAlert
        isVisible={shown === 'cross'}
        iconName="alert-circle-outline"
        message="Your account will be deleted."
        onConfirm={hide}
        onConfirmText="Continue_to_delete"
        onCancel={hide}
        yesBgColor="lightgrey"
        noBgColor="secondary"
        isDisable
        setIsAlertVisible={hide}
      />
      <Sheet open={shown === 'sheet'} setOpen={hide} label="Sheet">
        <View style={[Gutters.smallPadding, styles.sheet]}>
          <Text style={[Fonts.small, Fonts.semibold, Fonts.textblue]}>As high as its content</Text>
          <Button text="Save" onClick={hide} />
        </View>
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  round: { borderRadius: 14 },
  outline: { borderWidth: 1, backgroundColor: 'transparent' },
  badge: { width: 52, height: 52, borderRadius: 26 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  sheet: { gap: 16 },
});
