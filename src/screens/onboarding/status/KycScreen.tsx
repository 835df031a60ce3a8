import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Stepper } from '@/components/forms/Stepper';
import { Image } from '@/components/ui/Image';
import { Loaded } from '@/components/ui/Loaded';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { Spinner } from '@/components/ui/Spinner';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useTheme } from '@/theme';
import { capitalizeWords } from '@/utils/string';

import { useFreshMe } from '../useFreshMe';
import { CustomStepper } from './CustomStepper';
import { headerMessage, sectionsOf, type Section } from './sections';

const stepNames = ['Filling Out', 'Processing', 'Completed'];

/** How far the KYC has come, and the way into its five sections. */
export default function KycScreen() {
  const { Colors, Fonts, Layout } = useTheme();
  const nav = useNav();
  const { me, read } = useFreshMe();

  const addDetails = ({ route }: Section) => {
    if (route === 'PersonalDetails') nav.navigate(route, { via: 'kyc' });
    else nav.navigate(route, { me, refetch: read.reload });
  };

  const sections = sectionsOf(me ?? {});
  return (
    <View style={[Layout.fill, { backgroundColor: Colors.primary }]}>
      <ScreenHeader home={false} Color="transparent" />
      <Loaded read={read} failed="Server Error" waiting={<Spinner color={Colors.white} />}>
        <ScrollView contentContainerStyle={styles.page}>
          {me?.Kyc?.Status === 'VERIFIED' ? (
            <Greeting name={me.FullName} />
          ) : (
            <Progress sections={sections} />
          )}
          <ScreenFoot style={styles.panel}>
            <CustomStepper sections={sections} onOpen={addDetails} />
            <WideButton
              text="Back to Home"
              onClick={() => nav.popTo('CommonDashboard')}
              textStyle={Fonts.bold}
              containerStyle={styles.home}
            />
          </ScreenFoot>
        </ScrollView>
      </Loaded>
    </View>
  );
}

function Progress({ sections }: { sections: Section[] }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  return (
    <View>
      <Text role="heading" style={[Fonts.lsmall, Fonts.fw600, Fonts.white, Fonts.center, styles.message]}>
        {headerMessage(sections, t)}
      </Text>
      <Stepper
        currentStep={sections.every(({ isDone }) => isDone) ? 1 : 0}
        totalSteps={stepNames.length}
        stepNames={stepNames.map((name) => t(name))}
      />
    </View>
  );
}

function Greeting({ name }: { name: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Images, Layout } = useTheme();
  return (
    <View style={[Layout.rowHCenter, styles.greeting]}>
      <View style={styles.words}>
        <Text role="heading" style={[Fonts.regular, Fonts.fw600, Fonts.white]}>
          {`${t('Hi,')} ${capitalizeWords(name)}`}
        </Text>
        <View style={[Layout.rowHCenter, styles.pill, { backgroundColor: Colors.secondary }]}>
          <MaterialIcons name="verified" size={19} color={Colors.white} />
          <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue, styles.pillText]}>
            {t('you are verified')}
          </Text>
        </View>
      </View>
      <Image source={Images.screens.user.kycsuccess} contentFit="contain" style={styles.picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  message: { paddingHorizontal: 24, paddingBottom: 16 },
  greeting: { paddingLeft: 20, paddingRight: 8 },
  words: { flex: 1, alignItems: 'flex-start', gap: 10 },
  pill: { maxWidth: '100%', gap: 6, paddingHorizontal: 12, paddingVertical: 6, borderRadius: 18 },
  pillText: { flexShrink: 1 },
  picture: { width: '42%', maxWidth: 150, aspectRatio: 1 },
  panel: {
    flexGrow: 1,
    gap: 8,
    paddingTop: 18,
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
    backgroundColor: '#F5F6F9',
  },
  home: { marginTop: 'auto' },
});
