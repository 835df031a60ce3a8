import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native';

import { noOutline } from '@/components/forms/fields/fieldStyles';
import { TextBox } from '@/components/forms/fields/TextBox';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { WideButton } from '@/components/ui/WideButton';
import { useKept } from '@/entries/useKept';
import { under } from '@/graphql/filters';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { readCallLog, type CallEntry } from '@/platform/callLog';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import { RemoveMobPrefix } from '@/utils/string';

import { campaignModels } from '../shared/documents';
import { RecentCalls } from './RecentCalls';
import { StatusRow } from './StatusRow';

/** Finds the campaign calls of a number, so that a call made elsewhere can be recorded too. */
export default function UpdateRuzuraro() {
  const { t } = useTranslation();
  const { Colors, Fonts, Gutters, Layout } = useTheme();
  const nav = useNav();
  const [{ number }, setNumber] = useKept(() => ({ number: '' }));
  const [searched, setSearched] = useState('');
  const [recent, setRecent] = useState<CallEntry[]>();
  const search = useRead(
    campaignModels.Calls.queries.myFeedbackRuzuraros,
    { Filters: { Conditions: [`Tcontact.Mobile,=,${searched}`], Hierarchy: under('TcallerId') } },
    { skip: !searched },
  );
  const isWhole = number.length === 10;

  const searchCall = () => {
    if (!isWhole) return;
    Keyboard.dismiss();
    if (number === searched) void search.reload();
    else setSearched(number);
  };
  const showRecent = async () => setRecent(await readCallLog(50, { askAgain: true }));

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.lightblue }]}>
      <View style={[styles.head, { backgroundColor: Colors.primary }]}>
        <ScreenHeader headerName="Update Call" Color="transparent" />
        <View style={styles.search}>
          <Text style={[Fonts.tiny, Fonts.fw500, Fonts.white]}>{t('Mobile')}</Text>
          <View style={[Layout.rowHCenter, styles.box, { backgroundColor: Colors.white }]}>
            <TextBox
              value={number}
              onChangeText={(text) => setNumber({ number: text })}
              onSubmitEditing={searchCall}
              accessibilityLabel={t('Mobile')}
              placeholder={t('10 digits')}
              placeholderTextColor={Colors.shadowlightblue}
              inputMode="tel"
              returnKeyType="search"
              style={[Fonts.small, Fonts.textblue, styles.input, noOutline]}
            />
            <Press label={t('Recent Call History')} onPress={showRecent} style={Layout.alignItemsCenter}>
              <FontAwesome5 name="address-book" size={22} color={Colors.hButton} />
            </Press>
          </View>
          <WideButton
            text="Search"
            color={Colors.hButton}
            disabled={!isWhole}
            onClick={searchCall}
            containerStyle={styles.button}
          />
        </View>
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={Gutters.defVPadding}>
        <Loaded block read={search} empty="No Records found !">
          {search.rows.map((ruzuraro) => (
            <StatusRow
              key={ruzuraro.Id}
              status={ruzuraro.Status}
              caption={t('Product Type')}
              value={t(term(ruzuraro.ProductType))}
              action={ruzuraro.Tcontact?.FullName}
              detail={ruzuraro.Tcontact?.Mobile}
              onPress={() => nav.navigate('CampTcFeedback', { ruzuraro, refetch: search.reload })}
            />
          ))}
        </Loaded>
      </ScrollView>
      {recent && (
        <RecentCalls
          entries={recent}
          close={() => setRecent(undefined)}
          onPick={({ phoneNumber }) => setNumber({ number: RemoveMobPrefix(phoneNumber) })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { borderBottomLeftRadius: 24, borderBottomRightRadius: 24 },
  search: { gap: 6, paddingHorizontal: 20, paddingBottom: 20 },
  box: { paddingRight: 4, borderRadius: 14 },
  input: { flex: 1, minWidth: 0, minHeight: 48, paddingHorizontal: 14, paddingVertical: 0 },
  button: { marginTop: 6 },
});
