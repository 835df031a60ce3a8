import type { ApolloClient } from '@apollo/client';
import { useTranslation } from 'react-i18next';

import type { ResultOf } from '@/graphql/tada';
import { DownloadPolicy } from '@/screens/leads/shared/DownloadPolicy';
import { afresh, copyAddress, type PolicySources } from '@/screens/leads/shared/usePolicyDocument';
import { term } from '@/translations';
import { writeDay } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';
import { isIdNull } from '@/utils/string';

import { GETHEALTHPOLICYPDF, MYHEALTHPOLICY } from '../shared/healthDocuments';
import { Facts, PolicyCard } from './PolicyCard';
import { money } from './texts';

type Policy = NonNullable<ResultOf<typeof MYHEALTHPOLICY>['MyHealthPolicy']>;

function healthSources({ HealthQuoteId, PolicyNum, Insurer, PdfLink }: Policy, Id: string): PolicySources {
  const print = async (client: ApolloClient) => {
    const variables = { Input: { HealthQuoteId, PolicyNum, Insurer } };
    const { data } = await client.query({ query: GETHEALTHPOLICYPDF, variables, ...afresh });
    return data?.GetHealthPolicyPdf?.PdfLink;
  };
  return {
    copy: copyAddress('health', Id),
    PdfLink,
    print: isIdNull(HealthQuoteId) ? undefined : print,
    missing: { message: 'Policy copy is not available for this policy yet.', type: 'info' },
  };
}

export default function HealthPolicyView({ route: { params } }: ScreenProps<'HealthPolicyView'>) {
  const { t } = useTranslation();
  return (
    <PolicyCard query={MYHEALTHPOLICY} params={params}>
      {(policy) => (
        <>
          <Facts
            of={[
              ['Policy No', policy.PolicyNum],
              ['Insurance Type', policy.SubType && t(term(policy.SubType))],
            ]}
          />
          <Facts
            of={[
              ['Product', policy.ProductName],
              ['Policy Start', writeDay(policy.PolicyStart)],
            ]}
          />
          <Facts
            of={[
              ['Valid till', writeDay(policy.PolicyExpiry), 'calendar-outline'],
              ['Premium', money(policy.Premium), 'card-outline'],
            ]}
          />
          {policy.Id ? <DownloadPolicy sources={healthSources(policy, params.Id)} /> : null}
        </>
      )}
    </PolicyCard>
  );
}
