import Ionicons from '@expo/vector-icons/Ionicons';
import { useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { Loaded } from '@/components/ui/Loaded';
import { Press } from '@/components/ui/Press';
import type { RowOf } from '@/graphql/builder';
import type { ResultOf } from '@/graphql/tada';
import { isKnown, useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { getMomentDate, toDate } from '@/utils/dates';
import { useMe } from '@/utils/me';
import { isRoleGreaterOrEqual } from '@/utils/roles';
import { joined } from '@/utils/string';

import { DASH } from '../shared/figures';
import { MFUSER_PROFILE } from '../shared/folios/documents';
import { layout } from '../shared/layout';
import { FactRow } from '../shared/Metrics';

/** How to reach an investor and, for staff, whose client they are. */
export function InvestorInfoCard({ mfUserId }: { mfUserId: string }) {
  const { t } = useTranslation();
  const { Colors, Fonts, Layout } = useTheme();
  const [expanded, setExpanded] = useState(false);
  const read = useRead(MFUSER_PROFILE, {
    Filters: { Conditions: [`Id,=,${mfUserId}`], Pagination: { Skip: 0, Count: 1 } },
  });
  const [investor] = read.rows;
  if (!investor && isKnown(read)) return null;

  return (
    <Card style={styles.card}>
      {investor ? (
        <Press
          label={t('INVESTOR DETAILS')}
          expanded={expanded}
          onPress={() => setExpanded(!expanded)}
          style={[layout.row, styles.head]}
        >
          <Ionicons name="person-circle-outline" size={22} color={Colors.primary} />
          <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue, Layout.fill]}>{t('INVESTOR DETAILS')}</Text>
          <Ionicons name={expanded ? 'chevron-up' : 'chevron-down'} size={18} color={Colors.darkshadow} />
        </Press>
      ) : read.state === 'failed' ? (
        <Loaded block read={read} />
      ) : (
        <View style={[layout.row, styles.head]}>
          <Text style={[Fonts.ltiny, Fonts.textnumber]}>{t('Loading investor details…')}</Text>
        </View>
      )}
      {investor && expanded && <Sections investor={investor} />}
    </Card>
  );
}

const rowsOf = (facts: Record<string, string | null | undefined>) =>
  Object.entries(facts).map(([label, value]) =>
    value ? <FactRow key={label} label={label} value={value} /> : null,
  );

function Sections({ investor }: { investor: RowOf<ResultOf<typeof MFUSER_PROFILE>> }) {
  const { t } = useTranslation();
  const { Fonts } = useTheme();
  const isStaff = isRoleGreaterOrEqual(useMe()?.Role, 'TC');
  const { Mobile, Email, DateOfBirth, Referrer } = investor;
  const DOB =
    (toDate(DateOfBirth)?.getFullYear() ?? 0) > 1900 ? getMomentDate(DateOfBirth, 'DD MMM YYYY') : null;
  const address = joined(', ', investor.Addr1, investor.Addr2, investor.Addr3);
  const locality = joined(' · ', investor.District, investor.State, investor.Pincode);
  const posId = Number(Referrer?.PosId) === 0 ? null : Referrer?.PosId;

  const section = (title: string, content: ReactNode) => (
    <>
      <View style={layout.line} />
      <View style={styles.section}>
        <Text role="heading" style={[Fonts.tiny, Fonts.fw600, Fonts.link]}>
          {t(title)}
        </Text>
        {content}
      </View>
    </>
  );
  const none = (text: string) => <Text style={[Fonts.ltiny, Fonts.italic, Fonts.shadowblue]}>{t(text)}</Text>;

  return (
    <>
      {section('INVESTOR', rowsOf({ Mobile, Email, DOB }))}
      {section(
        'ADDRESS',
        address ? (
          <Text style={[Fonts.ltiny, Fonts.textblue]}>{locality ? `${address}\n${locality}` : address}</Text>
        ) : (
          none('No address on file')
        ),
      )}
      {isStaff &&
        section(
          'WEALTH PARTNER',
          Referrer ? (
            <>
              <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>
                {Referrer.FullName || Referrer.UserName || DASH}
              </Text>
              {rowsOf({
                Login_name: Referrer.UserName,
                'POS ID': posId,
                Mobile: Referrer.Mobile,
                Email: Referrer.Email,
              })}
            </>
          ) : (
            none('No referrer mapped')
          ),
        )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 0, padding: 0 },
  head: { minHeight: 52, paddingHorizontal: 14 },
  section: { gap: 6, padding: 14 },
});
