import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Card } from '@/components/ui/Card';
import { LoadError } from '@/components/ui/LoadError';
import { Page } from '@/components/ui/Page';
import { Press } from '@/components/ui/Press';
import { WideButton } from '@/components/ui/WideButton';
import { useNav } from '@/hooks/useNav';
import { useRead } from '@/hooks/useRead';
import { useTheme } from '@/theme';
import { shadows } from '@/theme/palette';
import { writeNumber } from '@/utils/amounts';
import type { Routes, ScreenProps } from '@/utils/navigation';

import { MYMOTORS } from '../../shared/documents';
import { InsurerLogo } from '../../shared/InsurerLogo';
import { layout } from '../../shared/layout';
import { ofLead } from '../../shared/ofLead';
import { getAddonsCount } from '../rules/addons';
import { askQuotes, closeDesk, insurers, keepQuoted, useDesk, type Desk } from './desk';
import { useProposal } from './proposal';
import { Quotes } from './Quotes';
import { PolicyType, Setting } from './Settings';
import { useSaveMotor } from './useSaveMotor';
import { VehicleStrip } from './VehicleStrip';

const exact = (amount: number) => writeNumber(amount, { fixed: 2 });

function idvText(chosen: number | null | undefined, { minIdv, maxIdv }: Desk): string {
  if (chosen) return exact(chosen);
  return minIdv && maxIdv ? `${exact(minIdv)} - ${exact(maxIdv)}` : '-';
}

/** The quotes of three insurers for one vehicle, and the ways to tune its cover. */
export default function ViewQuotes({ route: { params } }: ScreenProps<'ViewQuotes'>) {
  const { Id = '', Type } = params;
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const nav = useNav();
  const read = useRead(MYMOTORS, ...ofLead(Id));
  const [motor] = read.rows;
  const desk = useDesk(Id);
  const [save, changingType] = useSaveMotor(Id);
  const proposal = useProposal(Id);

  useEffect(() => {
    if (motor) keepQuoted(motor);
  }, [motor]);
  useEffect(() => () => closeDesk(Id), [Id]);

  const chooseType = (SubType: string) => {
    const stored = save({ SubType });
    // Nothing is for sale meanwhile that was quoted for the type before.
    if (motor) void askQuotes(motor, stored);
    return stored;
  };
  const edit = (section: Routes['PolicyEdit']['section']) => () =>
    nav.navigate('PolicyEdit', { Id, section });
  const checkVehicle = () => {
    if (motor) void askQuotes(motor);
    nav.navigate('VehicleDetails', { Id, motorType: motor?.Type });
  };

  const isBike = Type === 'Two Wheeler';
  const refusals = Object.entries(desk.errList);
  const cards = Object.values(desk.cards);
  const hasNoQuote =
    cards.length > 0 && cards.every((quotes) => quotes !== 'asking' && !quotes.length) && !refusals.length;
  // Without a word about it, an insurer whose answer was lost would seem to offer nothing.
  const lacksAnswer = cards.includes('failed') || hasNoQuote;
  const heading = [Fonts.small, Fonts.fw600, Fonts.textblue, styles.heading];
  const note = [Fonts.tiny, Fonts.textnumber];

  return (
    <Page
      title={isBike ? 'Two Wheeler Insurance' : 'Pvt Car Insurance'}
      read={read}
      style={{ paddingBottom: 88 + bottom }}
      foot={
        <View style={[styles.bar, { bottom: bottom + 14, backgroundColor: Colors.altprimary }]}>
          <Figure
            label={t('Curr. NCB')}
            value={`${desk.currentNCB}%`}
            onPress={edit('Previous Insurance Details')}
          />
          <View style={[styles.rule, { backgroundColor: Colors.shadowlightblue }]} />
          <Figure
            label={t('Addons')}
            value={`${changingType ? 0 : getAddonsCount(motor)}`}
            onPress={edit('Addons')}
          />
        </View>
      }
    >
      <VehicleStrip motor={motor} reload={read.reload} onPress={checkVehicle} />
      <View style={styles.settings}>
        <View style={layout.fill}>
          <PolicyType motor={motor} onChoose={chooseType} />
        </View>
        <Press
          label={`${t('Cover Value IDV :')} ${idvText(motor?.VehicleIdv, desk)}`}
          onPress={edit('Insured Value')}
          style={layout.fill}
        >
          <Setting label={t('Cover Value IDV :')} value={idvText(motor?.VehicleIdv, desk)} icon="pencil" />
        </Press>
      </View>

      <Text role="heading" style={heading}>
        {t('Quotes')}
      </Text>
      {motor &&
        insurers.map((insurer) => (
          <Quotes key={insurer} insurer={insurer} motor={motor} quotes={desk.cards[insurer] ?? []} />
        ))}
      {motor && lacksAnswer && <LoadError block onRetry={() => askQuotes(motor)} />}

      {refusals.length > 0 && (
        <>
          <View>
            <Text role="heading" style={heading}>
              {t('Unable to Fetch Quotes')}
            </Text>
            <Text style={note}>{t('We are not getting quote(s) from the following insurers')}</Text>
          </View>
          {refusals.map(([insurer, reasons]) => (
            <Card key={insurer}>
              <View style={layout.row}>
                <InsurerLogo name={insurer} />
                <View style={layout.fill}>
                  <Text style={[Fonts.ltiny, Fonts.fw600, Fonts.textblue]}>{insurer}</Text>
                  <Text style={note}>{reasons}</Text>
                </View>
              </View>
            </Card>
          ))}
        </>
      )}

      <Card title={t(`View more ${isBike ? 'Bike' : 'Car'} insurance plans`)}>
        <Text style={note}>
          {t('Get quotes from other insurance providers or fill proposal for insurer not on the list')}
        </Text>
        <WideButton outlined text="Show More Providers" onClick={proposal.showMore} />
      </Card>
    </Page>
  );
}

function Figure({ label, value, onPress }: { label: string; value: string; onPress: () => void }) {
  const { Colors, Fonts } = useTheme();
  return (
    <Press label={`${label} ${value}`} onPress={onPress} style={styles.half}>
      <Text numberOfLines={1} style={[Fonts.ltiny, Fonts.fw500, Fonts.white, styles.shrinks]}>
        {label}
      </Text>
      <View style={[styles.badge, { backgroundColor: Colors.secondary }]}>
        <Text style={[Fonts.tiny, Fonts.fw600, Fonts.textblue]}>{value}</Text>
      </View>
    </Press>
  );
}

const styles = StyleSheet.create({
  settings: { flexDirection: 'row', gap: 10 },
  heading: { marginTop: 4 },
  bar: {
    position: 'absolute',
    alignSelf: 'center',
    minWidth: '68%',
    maxWidth: '92%',
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 26,
    boxShadow: shadows.raised,
  },
  half: {
    flexGrow: 1,
    flexShrink: 1,
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
  },
  shrinks: { flexShrink: 1 },
  rule: { width: StyleSheet.hairlineWidth, height: 24 },
  badge: { minWidth: 24, alignItems: 'center', paddingHorizontal: 7, paddingVertical: 2, borderRadius: 12 },
});
