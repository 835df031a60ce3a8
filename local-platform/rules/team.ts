import { page } from '../engine/pages';
import type { Api } from '../engine/rules';

/** Where the two referral links lead. */
export default function team({ call }: Api) {
  call('GET market/store/apps/details', ({ query }) =>
    page({
      site: 'App store',
      title: 'Quilmora',
      text: 'This page stands for the app’s listing. The store hands the referrer to the app once it is installed.',
      facts: { Package: query.get('id'), Referrer: query.get('referrer') },
    }),
  );
  call('GET web/authentication/login', ({ query }) =>
    page({
      site: 'Talvo Wealth',
      title: 'Sign in',
      text: 'This page stands for the sign-in of the company’s web site.',
      facts: { Referrer: query.get('referrer') },
    }),
  );
}
