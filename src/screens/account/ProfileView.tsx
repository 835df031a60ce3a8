import Ionicons from '@expo/vector-icons/Ionicons';
import { useTranslation } from 'react-i18next';
import { ImageBackground, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { profile as ids } from '@/components/forms/automationIds';
import { Button } from '@/components/ui/Button';
import { GradientBox } from '@/components/ui/GradientBox';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { FootButton } from '@/components/ui/WideButton';
import { MY_ROLE_INFO } from '@/graphql/me';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { palette, shadows } from '@/theme/palette';
import { dayFromServer, getMomentDate } from '@/utils/dates';
import { getImage } from '@/utils/images';
import type { Me } from '@/utils/me';
import { capitalizeFirstLetter, getFistNameFromFullName, getLastNameFromFullName } from '@/utils/string';

import { ProfilePhoto } from './ProfilePhoto';
import { RoleLabel } from './RoleLabel';

/** "04-05-1990", or "-" for no date. */
export function birthday(text: string | null | undefined): string {
  const day = dayFromServer(text);
  return (day && getMomentDate(day, 'DD-MM-YYYY')) ?? '-';
}

export function ProfileView({ me, onEdit }: { me: Me; onEdit: () => void }) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { height } = useWindowDimensions();

  const nav = useNav();
  const role = useRead(MY_ROLE_INFO, undefined, { fetchPolicy: 'cache-first', silent: true });
  const { Profile: profile } = me;
  const name = me.FullName ?? '';

  return (
    <View style={styles.page}>
      <ScreenHeader headerName="Profile Details" home={false} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={[styles.band, { height: height / 5, backgroundColor: Colors.primary }]} />
        <GradientBox colors={[palette.white, '#F3FAEF']} style={[styles.card, { marginTop: height * 0.08 }]}>
          <View style={styles.photo}>
            <ProfilePhoto key={me.Id} me={me} />
          </View>
          <Text role="heading" style={[Fonts.regular, Fonts.semibold, Fonts.textblue, Fonts.center]}>
            {name || me.UserName}
          </Text>
          <RoleLabel roleInfo={role.answer} roleLoading={role.state === 'loading'} meRole={me.Role} />
          <Text style={[Fonts.ssmall, { color: Colors.textGray400 }]}>
            {t('Mobile')}: {me.Mobile}
          </Text>
          <Button
            text="Edit Profile"
            onClick={onEdit}
            testID={ids.profileEditButton}
            containerStyle={[styles.edit, { backgroundColor: Colors.altprimary }]}
            style={styles.editArea}
            textStyle={Fonts.ssmall}
          />
          <View style={styles.details}>
            <DetailItem label="First Name" value={getFistNameFromFullName(name) || me.UserName} />
            <DetailItem label="Last Name" value={getLastNameFromFullName(name) || '-'} />
            <DetailItem label="Date of Birth" value={birthday(profile?.DoB)} />
            {!profile?.Address && <DetailItem label="Address" value="-" />}
          </View>
          {profile?.Address && (
            <ImageBackground
              source={{ uri: getImage('profile', 'google-map.png') }}
              style={styles.map}
              imageStyle={styles.mapPicture}
            >
              <Ionicons name="location" size={30} color={Colors.red} />
              <View style={styles.address}>
                <Text style={[Fonts.ssmall, Fonts.semibold, Fonts.textblue]}>{t('Address')}</Text>
                <Text style={[Fonts.ssmall, Fonts.textblue]}>{profile.Address}</Text>
                <Text style={[Fonts.ssmall, Fonts.textblue]}>
                  {capitalizeFirstLetter(profile.District?.toLowerCase())} , {profile.State} -{' '}
                  {profile.Pincode}
                </Text>
              </View>
            </ImageBackground>
          )}
        </GradientBox>
      </ScrollView>
      <FootButton
        text="Back to Home"
        color={Colors.altprimary}
        onClick={nav.goBack}
        testID={ids.profileBacktoHome}
      />
    </View>
  );
}

function DetailItem({ label, value }: { label: string; value: string }) {
  const { t } = useTranslation();
  const { Fonts, Colors } = useTheme();
  return (
    <View style={styles.item}>
      <Text style={[Fonts.ssmall, { color: Colors.textGray400 }]}>{t(label)}</Text>
      <Text style={[Fonts.ssmall, Fonts.fw500, Fonts.textblue, styles.value]}>{t(value)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  content: { paddingBottom: 24 },
  band: { position: 'absolute', top: 0, left: 0, right: 0 },
  card: {
    width: '90%',
    alignSelf: 'center',
    alignItems: 'center',
    gap: 8,
    padding: 20,
    paddingTop: 0,
    borderRadius: 24,
    boxShadow: shadows.over,
  },
  photo: { marginTop: -40, marginBottom: 4 },
  edit: { marginTop: 8, borderRadius: 12 },
  editArea: { paddingVertical: 8, paddingHorizontal: 24 },
  details: { alignSelf: 'stretch', marginTop: 12 },
  item: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 16,
    paddingVertical: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '#D5DEEA',
  },
  value: { flexShrink: 1, textAlign: 'right' },
  map: { alignSelf: 'stretch', alignItems: 'center', padding: 16, marginTop: 8 },
  mapPicture: { borderRadius: 16 },
  address: {
    alignSelf: 'stretch',
    marginTop: 8,
    padding: 14,
    gap: 4,
    borderRadius: 14,
    backgroundColor: 'rgba(255, 255, 255, 0.92)',
  },
});
