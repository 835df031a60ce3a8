import type { ScreenProps } from '@/utils/navigation';

import { campaignModels } from '../shared/documents';
import { Feedback } from '../shared/feedback/Feedback';

export default function FeedBack({ route: { params } }: ScreenProps<'CampTcFeedback'>) {
  return (
    <Feedback
      {...params}
      contact={params.ruzuraro.Tcontact}
      mutation={campaignModels.Calls.mutations.updateMutation}
      statuses={{ query: campaignModels.RuzuraroStatus.queries.genFindQuery, matchSpaces: true }}
    />
  );
}
