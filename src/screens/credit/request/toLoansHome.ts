import { CommonActions, type NavigationState } from '@react-navigation/native';

const loansHomes = ['Pos', 'User'];

/**
 * Shows the loans home in place of the answered form, and of a loans home that led to it: nobody who goes back
 * shall stand before the form again.
 */
export function toLoansHome(state: NavigationState) {
  const { routes } = state;
  const cut = routes.findIndex(({ name }) => name === 'ApplyForCreditScore' || loansHomes.includes(name));
  const below = routes.slice(0, cut);
  return CommonActions.reset({ ...state, index: below.length, routes: [...below, { name: 'Pos' }] });
}
