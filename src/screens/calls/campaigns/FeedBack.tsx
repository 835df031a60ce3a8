import { useNewest } from '@/hooks/useNewest';
import type { ScreenProps } from '@/utils/navigation';

import { campaignModels } from '../shared/documents';
import { Feedback } from '../shared/feedback/Feedback';

export default function FeedBack({ route: { params } }: ScreenProps<'CampTcFeedback'>) {
  const [ruzuraro, readAgain] = useNewest(campaignModels.Calls.queries.myRuzurarosList, params.ruzuraro);
  return (
    <Feedback
      {...params}
      ruzuraro={{ ...params.ruzuraro, ...ruzuraro }}
      readAgain={readAgain}
      contact={params.ruzuraro.Tcontact}
      mutation={campaignModels.Calls.mutations.updateMutation}
      statuses={{ query: campaignModels.RuzuraroStatus.queries.genFindQuery }}
    />
  );
}
