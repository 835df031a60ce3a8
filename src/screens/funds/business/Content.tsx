import { createElement } from 'react';
import { useTranslation } from 'react-i18next';

import { EmptyState } from '@/components/ui/EmptyState';
import { Page } from '@/components/ui/Page';
import type { ScreenProps } from '@/utils/navigation';

import { canViews } from '../can/views';
import { InvestorSummary } from '../portfolio/InvestorSummary';
import { MfPL } from '../portfolio/MfPL';
import { MfPortfolio } from '../portfolio/MfPortfolio';

/** One of the fund views, chosen by `activeButton`. */
export default function Content({ route: { params } }: ScreenProps<'MfContent'>) {
  const { t } = useTranslation();
  const { activeButton = '', selectedFolio, option } = params;
  const canView = Object.hasOwn(canViews, activeButton) && canViews[activeButton];
  if (canView) return createElement(canView);
  if (activeButton === 'liveFolios')
    return <InvestorSummary inp={selectedFolio ?? undefined} option={option} />;
  return (
    <Page fixed title="Mutual Funds">
      {activeButton === 'aum' ? (
        <MfPortfolio {...params} />
      ) : activeButton === 'pl' ? (
        <MfPL {...params} />
      ) : (
        <EmptyState message={t('Select an option from the header.')} />
      )}
    </Page>
  );
}
