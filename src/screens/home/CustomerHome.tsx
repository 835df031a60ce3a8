import { lazyPart, preload } from '@/components/navigation/lazyScreen';

const load = () => import('./customer/Common');

/** Most users are partners: the customers' home comes only for those who see it. */
export const loadCustomerHome = () => preload(load);

export const CustomerHome = lazyPart(load);
