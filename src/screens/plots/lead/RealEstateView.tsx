import { skipToken, useQuery } from '@apollo/client/react';
import Ionicons from '@expo/vector-icons/Ionicons';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { ScreenFoot } from '@/components/ui/WideButton';
import { LEAD_PLOTS_QUERY, REAL_ESTATE_LAYOUTS } from '@/screens/leads/shared/plots/documents';
import type { SectionProps } from '@/screens/leads/shared/section';
import { buildConfig } from '@/settings';
import { useTheme } from '@/theme';
import { amountOf, writeAmount } from '@/utils/amounts';
import { dial, openPage } from '@/utils/contactLinks';

import { LeadPlotMap } from '../map/LeadPlotMap';
import { look, tints } from '../parts/look';
import { Action, Nothing, Spinner } from '../parts/pieces';
import { isLost, reload } from '../parts/requests';
import { mapPictureOf } from '../shared/plots';
import { BookedPlotCard } from './BookedPlotCard';

/** The plots that are booked on a lead. */
export default function RealEstateView({ lead, setActiveView }: SectionProps) {
  const { t } = useTranslation();
  const { Colors, Fonts } = useTheme();
  const asked = useQuery(
    LEAD_PLOTS_QUERY,
    lead.Id
      ? { variables: { Filters: { Conditions: [`LeadId,=,${lead.Id}`] } }, fetchPolicy: 'no-cache' }
      : skipToken,
  );
  const layouts = useQuery(REAL_ESTATE_LAYOUTS, { fetchPolicy: 'cache-first' }).data?.RealEstateLayouts
    ?.Layouts;

  const bookings = useMemo(() => asked.data?.LeadPlots?.LeadPlots ?? [], [asked.data]);
  const project = bookings[0]?.Plot?.RealEstateProjId ?? '';
  const onMap = useMemo(
    () => bookings.flatMap(({ Plot }) => (Plot?.RealEstateProjId === project ? [Plot] : [])),
    [bookings, project],
  );
  const nameOf = (id?: string | null) => layouts?.find(({ Id }) => Id === id)?.ProjectName ?? '';
  const [name, picture] = [nameOf(project), mapPictureOf(layouts, project)];
  const total = bookings.reduce((sum, { Plot }) => sum + amountOf(Plot?.LandCost), 0);

  const showPlace = () =>
    name && openPage(`${buildConfig.mapUrl}maps/search/?api=1&query=${encodeURIComponent(name)}`);

  return (
    <View style={look.page}>
      <ScreenHeader headerName="Plot Details" onPress={() => setActiveView('Main')} />
      {asked.loading ? (
        <Spinner />
      ) : isLost(asked) ? (
        <View style={styles.middle}>
          <LoadError block onRetry={() => reload(asked)} />
        </View>
      ) : bookings.length === 0 ? (
        <Nothing icon="home-outline" title={t('No plots booked for this lead')} />
      ) : (
        <ScrollView style={look.fill}>
          {picture ? (
            <LeadPlotMap layoutImageUrl={picture} plots={onMap} />
          ) : (
            <View style={styles.noMap}>
              <Ionicons name="map-outline" size={64} color={tints.orange.ink} aria-hidden />
              {name ? <Text style={[Fonts.ssmall, Fonts.fw600, Fonts.textblue]}>{name}</Text> : null}
            </View>
          )}
          <View style={look.body}>
            {bookings.map((booking) => (
              <BookedPlotCard
                key={booking.Id}
                booking={booking}
                projectName={nameOf(booking.Plot?.RealEstateProjId)}
              />
            ))}
            {bookings.length > 1 && (
              <View style={[look.card, look.row]}>
                <Text style={[Fonts.ltiny, Fonts.fw500, Fonts.textblue, look.fill]}>
                  {t('Total Land Cost ({{number}} plots)', { number: bookings.length })}
                </Text>
                <Text style={[Fonts.small, Fonts.bold, { color: Colors.gain }]}>{writeAmount(total)}</Text>
              </View>
            )}
          </View>
        </ScrollView>
      )}
      <ScreenFoot style={look.foot}>
        <Action
          text="View Location"
          icon="location-outline"
          onPress={showPlace}
          tint={{ ink: Colors.primary, ground: Colors.white }}
          style={[styles.half, { borderColor: Colors.primary }]}
        />
        <Action
          text="Contact Us"
          icon="call"
          onPress={() => dial(lead.Contact?.Mobile)}
          tint={{ ink: Colors.white, ground: Colors.primary }}
          style={[styles.half, { borderColor: Colors.primary }]}
        />
      </ScreenFoot>
    </View>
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
  half: { flex: 1, borderWidth: 1.5 },
});
