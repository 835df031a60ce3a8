import { CombinedGraphQLErrors } from '@apollo/client';
import { useQuery } from '@apollo/client/react';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { ScreenHeader } from '@/components/ui/ScreenHeader';
import { useNav } from '@/hooks/useNav';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';
import { getItem, setItem } from '@/utils/storage';

import { updatedWithin } from '../shared/dateBounds';
import { call, unrecordedCallWith, useReturnFromCall } from '../shared/dialling';
import { campaignModels } from '../shared/documents';
import { CallMobile } from './CallMobile';

const LAST_SHOWN = 'ruzuraroId';
const { queries, mutations } = campaignModels.Calls;

/** One campaign call at a time, to be skipped or dialled. */
export default function Call({ route: { params } }: ScreenProps<'CampTcCall'>) {
  const { t } = useTranslation();
  const { Colors, Layout } = useTheme();
  const nav = useNav();
  const navigation = useNavigation();
  const { state } = params;
  const next = useQuery(queries.myRuzuraro, {
    variables: {
      Input: { ProductType: 'Loan' },
      Filters: {
        Conditions: [
          ...updatedWithin(state),
          'and',
          `Status,=,${state.status}`,
          'and',
          `ProductType,=,${state.productType}`,
        ],
      },
    },
    fetchPolicy: 'no-cache',
    // The call that is done must not stand there to be dialled again while the next one is on its way.
    notifyOnNetworkStatusChange: true,
  });
  const [update, skipping] = useSave(mutations.updateMutation, { repeat: true });
  const ruzuraro = next.loading || next.error ? undefined : next.data?.MyRuzuraro;
  const refetch = () => next.refetch().catch(() => undefined);

  const checkCallLog = async () => {
    const entry = await unrecordedCallWith(ruzuraro?.Tcontact?.Mobile);
    if (!ruzuraro || !entry) return;
    const { duration: Duration, timestamp } = entry;
    nav.navigate('CampTcFeedback', { ruzuraro: { ...ruzuraro, Duration }, timestamp, refetch });
  };
  useReturnFromCall(checkCallLog);

  // A call that is offered again may have been made while the app was closed.
  const noteShown = useEffectEvent(async (Id: string) => {
    if ((await getItem(LAST_SHOWN)) !== Id) await setItem(LAST_SHOWN, Id);
    else if (navigation.isFocused()) await checkCallLog();
  });
  useEffect(() => {
    if (ruzuraro) void noteShown(ruzuraro.Id);
  }, [ruzuraro]);

  const skip = async () => {
    if ((await update({ Input: { Id: ruzuraro?.Id, Status: 'Skip' } })).ok) await refetch();
  };

  return (
    <View style={[Layout.fill, { backgroundColor: Colors.primLight }]}>
      <ScreenHeader headerName={t(term(state.status))} />
      {ruzuraro || next.loading ? (
        <CallMobile
          ruzuraro={ruzuraro}
          busy={skipping}
          onSkip={skip}
          onCall={() => call(ruzuraro?.Tcontact?.Mobile)}
        />
      ) : next.error && !CombinedGraphQLErrors.is(next.error) ? (
        <LoadError onRetry={refetch} />
      ) : (
        <View style={[Layout.fill, Layout.center]}>
          <EmptyState message={t('No More Calls')} />
        </View>
      )}
    </View>
  );
}
