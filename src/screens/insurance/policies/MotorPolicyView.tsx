import { useTranslation } from 'react-i18next';

import { DownloadPolicy } from '@/screens/leads/shared/DownloadPolicy';
import { motorSources } from '@/screens/leads/shared/usePolicyDocument';
import { term } from '@/translations';
import { writeDay } from '@/utils/dates';
import type { ScreenProps } from '@/utils/navigation';
import { joined } from '@/utils/string';

import { MYMOTORPOLICY } from '../shared/documents';
import { Facts, PolicyCard } from './PolicyCard';
import { money } from './texts';

export default function MotorPolicyView({ route: { params } }: ScreenProps<'MotorPolicyView'>) {
  const { t } = useTranslation();
  return (
    <PolicyCard query={MYMOTORPOLICY} params={params}>
      {(policy) => {
        const { RegNo } = policy;
        const [SubType, BodyType, MotorType] = [policy.SubType, policy.BodyType, policy.MotorType].map(
          (kind) => kind && t(term(kind)),
        );
        const vehicle = params.VehicleModel || joined(' · ', BodyType, SubType) || '—';
        return (
          <>
            <Facts
              of={[
                ['Policy No', policy.PolicyNum],
                ['Insurance Type', MotorType || SubType],
              ]}
            />
            <Facts
              of={[
                ['Product', policy.ProductName || SubType],
                ['Policy Start', writeDay(policy.PolicyStart)],
              ]}
            />
            <Facts
              of={[
                ['Valid till', writeDay(policy.PolicyExpiry), 'calendar-outline'],
                ['Reg. No', RegNo, 'car-outline'],
              ]}
            />
            <Facts of={[['Vehicle Information', RegNo ? `${vehicle}\n${RegNo}` : vehicle]]} />
            <Facts
              of={[
                ['Own Damage', money(policy.OdPremium)],
                ['Third Party', money(policy.TpPremium)],
                ['Total', money(policy.Premium)],
              ]}
            />
            {policy.Id ? <DownloadPolicy sources={motorSources(policy, params.Id)} /> : null}
          </>
        );
      }}
    </PolicyCard>
  );
}
