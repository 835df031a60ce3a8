import { useState } from 'react';

import { Page } from '@/components/ui/Page';
import { useNav } from '@/hooks/useNav';

import { SchemeList } from './SchemeList';
import { ALL, firstQuery, RECOMMENDED } from './schemeQuery';

const categories = [
  RECOMMENDED,
  ALL,
  'Large & Mid Cap Fund',
  'Mid Cap Fund',
  'Small Cap Fund',
  'Long Duration Fund',
  'Medium Duration Fund',
];
const words = {
  search: 'Search fund name...',
  nav: 'Nav',
  noneRecommended: 'No Recommended Funds Found',
  noneFound: 'No Schemes Found',
};

/** The catalogue from which a customer picks a fund. */
export default function MfSchemeList() {
  const nav = useNav();
  const [query, setQuery] = useState(firstQuery);
  return (
    <Page fixed title="Mutual Funds">
      <SchemeList
        query={query}
        onQuery={setQuery}
        categories={categories}
        words={words}
        onChoose={({ Id }) => nav.navigate('Fund', { fundId: Id })}
      />
    </Page>
  );
}
