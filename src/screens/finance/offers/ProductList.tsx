import { useTranslation } from 'react-i18next';

import { EmptyState } from '@/components/ui/EmptyState';
import { InfiniteScroll } from '@/components/ui/InfiniteScroll';
import { Page } from '@/components/ui/Page';
import { CREDITCARD_PROD, LOAN_PROD } from '@/screens/leads/shared/finance/documents';
import type { ScreenProps } from '@/utils/navigation';

import { CreditcardProduct, type CardProduct } from './CreditcardProduct';
import { LoanCard } from './LoanCard';
import type { Offer } from './offers';

type RowProps<Item> = { item: Item; props: ScreenProps<'ProductList'>['route']['params'] };

// The list reuses its rows: without the key, another card would come with its features open.
const CardRow = ({ item, props }: RowProps<CardProduct>) => (
  <CreditcardProduct key={item.Name} product={item} {...props} />
);
const LoanRow = ({ item, props }: RowProps<Offer>) => <LoanCard offer={item} {...props} />;

/** The cards that are offered for a lead. */
export default function ProductList({ route: { params } }: ScreenProps<'ProductList'>) {
  const { t } = useTranslation();
  const isLoan = params.type === 'Personal';
  const list = {
    variables: { LeadId: params.Id },
    keys: ['Name'] as const,
    skipCount: 100,
    props: params,
    empty: <EmptyState message={t('No Datas found!')} />,
  };
  return (
    <Page title={isLoan ? 'Loan Offers' : 'Credit Cards'} fixed>
      {isLoan ? (
        <InfiniteScroll {...list} query={LOAN_PROD} RenderItem={LoanRow} />
      ) : (
        <InfiniteScroll {...list} query={CREDITCARD_PROD} RenderItem={CardRow} />
      )}
    </Page>
  );
}
