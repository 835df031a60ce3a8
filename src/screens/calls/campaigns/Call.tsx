import { CombinedGraphQLErrors } from '@apollo/client';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { EmptyState } from '@/components/ui/EmptyState';
import { LoadError } from '@/components/ui/LoadError';
import { Page } from '@/components/ui/Page';
import { SmallButton } from '@/components/ui/SmallButton';
import { useRead } from '@/hooks/useRead';
import { useSave } from '@/hooks/useSave';
import { useTheme } from '@/theme';
import { term } from '@/translations';
import type { ScreenProps } from '@/utils/navigation';
import { getItem, setItem } from '@/utils/storage';

import { updatedWithin } from '../shared/dateBounds';
import { callFor, useDueFeedback } from '../shared/dialling';
import { campaignModels } from '../shared/documents';
import type { CampaignCall } from '../shared/feedback/record';
import { CallMobile } from './CallMobile';

const LAST_SHOWN = 'ruzuraroId';
const { queries, mutations } = campaignModels.Calls;

/** One campaign call at a time, to be skipped or dialled. */
export default function Call({ route: { params } }: ScreenProps<'CampTcCall'>) {
  const { t } = useTranslation();
  const { Layout } = useTheme();
  const { state } = params;
  const next = useRead(
    queries.myRuzuraro,
    {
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
    { fetchPolicy: 'no-cache' },
  );
  const [update, skipping] = useSave(mutations.updateMutation);
  // The call that is done must not stand there to be dialled again while the next one is on its way.
  const ruzuraro = next.asking || next.error ? undefined : next.answer;

  const askFor = useDueFeedback({
    shown: ruzuraro && { campaign: ruzuraro },
    refetch: next.reload,
  });

  // A call that is offered again may have been made while the app was closed.
  const noteShown = useEffectEvent(async (campaign: CampaignCall) => {
    if ((await getItem(LAST_SHOWN)) === campaign.Id) await askFor({ campaign });
    else await setItem(LAST_SHOWN, campaign.Id);
  });
  useEffect(() => {
    if (ruzuraro) void noteShown(ruzuraro);
  }, [ruzuraro]);

  const skip = async () => {
    if ((await update({ Input: { Id: ruzuraro?.Id, Status: 'Skip' } })).ok) await next.reload();
  };

  return (
    <Page title={t(term(state.status))} fixed>
      {ruzuraro || next.asking ? (
        <CallMobile
          ruzuraro={ruzuraro}
          busy={skipping}
          onSkip={skip}
          onCall={async () => ruzuraro && callFor({ campaign: ruzuraro })}
        />
      ) : next.error && !CombinedGraphQLErrors.is(next.error) ? (
        <LoadError onRetry={next.reload} />
      ) : (
        // The server may also say by an error that no call is left.
        <View style={[Layout.fill, Layout.center]}>
          <EmptyState message={t('No More Calls')}>
            {next.error && <SmallButton quiet text="Try again" onPress={next.reload} />}
          </EmptyState>
        </View>
      )}
    </Page>
  );
}
