import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { Card } from '@/components/ui/Card';
import { EmptyState } from '@/components/ui/EmptyState';
import { Loaded } from '@/components/ui/Loaded';
import { Page } from '@/components/ui/Page';
import { ScreenFoot, WideButton } from '@/components/ui/WideButton';
import { useRead } from '@/hooks/useRead';
import { LEAD_PLOTS_QUERY, REAL_ESTATE_LAYOUTS } from '@/screens/leads/shared/plots/documents';
import type { SectionProps } from '@/screens/leads/shared/section';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import { amountOf, writeAmount } from '@/utils/amounts';
import { dial, openPage } from '@/utils/contactLinks';

import { layout } from '../layout';
import { LeadPlotMap } from '../map/LeadPlotMap';
import { mapPictureOf } from '../shared/plots';
import { tints } from '../tints';
import { BookedPlotCard } from './BookedPlotCard';

/** The plots that are booked on a lead. */
export default function RealEstateView({ lead, setActiveView }: SectionProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const asked = useRead(
    LEAD_PLOTS_QUERY,
    { Filters: { Conditions: [`LeadId,=,${lead.Id}`] } },
    { skip: !lead.Id, fetchPolicy: 'no-cache' },
  );
  const layouts = useRead(REAL_ESTATE_LAYOUTS);

  const bookings = useMemo(() => asked.answer?.LeadPlots ?? [], [asked.answer]);
  const project = bookings[0]?.Plot?.RealEstateProjId ?? '';
  const onMap = useMemo(
    () => bookings.flatMap(({ Plot }) => (Plot?.RealEstateProjId === project ? [Plot] : [])),
    [bookings, project],
  );
  const nameOf = (id?: string | null) => layouts.rows.find(({ Id }) => Id === id)?.ProjectName ?? '';
  const [name, picture] = [nameOf(project), mapPictureOf(layouts.rows, project)];
  const total = bookings.reduce((sum, { Plot }) => sum + amountOf(Plot?.LandCost), 0);

  const showPlace = () =>
    name && openPage(`${buildConfig.mapUrl}maps/search/?api=1&query=${encodeURIComponent(name)}`);

  const foot = (
    <ScreenFoot bar pair>
      <WideButton
        paired
        outlined
        text="View Location"
        Icon={<Ionicons name="location-outline" size={18} color={Colors.primary} />}
        onClick={showPlace}
        containerStyle={{ borderColor: Colors.primary }}
        textStyle={Fonts.primary}
      />
      <WideButton
        paired
        text="Contact Us"
        color={Colors.primary}
        Icon={<Ionicons name="call" size={18} color={Colors.white} />}
        onClick={() => dial(lead.Contact?.Mobile)}
        textStyle={Fonts.white}
      />
    </ScreenFoot>
  );

  return (
    <Page fixed title="Plot Details" header={{ onPress: () => setActiveView('Main') }} foot={foot}>
      <Loaded
        read={asked}
        empty={
          <View style={styles.middle}>
            <EmptyState icon="home-outline" message={t('No plots booked for this lead')} />
          </View>
        }
      >
        <ScrollView>
          {picture ? (
            <LeadPlotMap layoutImageUrl={picture} plots={onMap} />
          ) : (
            <View style={styles.noMap}>
              <Loaded block read={layouts}>
                <Ionicons name="map-outline" size={64} color={tints.orange.ink} aria-hidden />
                {name ? <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{name}</Text> : null}
              </Loaded>
            </View>
          )}
          <View style={layout.body}>
            {bookings.map((booking) => (
              <BookedPlotCard
                key={booking.Id}
                booking={booking}
                projectName={nameOf(booking.Plot?.RealEstateProjId)}
              />
            ))}
            {bookings.length > 1 && (
              <Card style={layout.row}>
                <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, layout.fill]}>
                  {t('Total Land Cost ({{number}} plots)', { number: bookings.length })}
                </Text>
                <Text style={[Fonts.small, Fonts.bold, { color: Colors.gain }]}>{writeAmount(total)}</Text>
              </Card>
            )}
          </View>
        </ScrollView>
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, justifyContent: 'center' },
  noMap: {
    height: 180,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: tints.orange.ground,
  },
});
