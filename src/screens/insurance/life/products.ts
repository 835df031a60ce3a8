import { PRODUCTS } from '@/graphql/queries';

/** The settings of a select over life products: all of them, or one insurer's. */
export const lifeProducts = (insurer?: string) =>
  ({
    query: PRODUCTS,
    itemKey: 'Name',
    disp: 'Name',
    conditions: ['Type,=,Life Insurance', ...(insurer ? (['and', `Insurer,=,${insurer}`] as const) : [])],
  }) as const;
