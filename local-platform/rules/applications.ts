import type { Api } from '../engine/rules';
import { asInput } from '../engine/values';

export default function applications({ mutation, save }: Api) {
  for (const type of ['Loan', 'CreditCard'] as const) {
    mutation(`UpdateMy${type}Cust`, ({ Input }, call) => {
      const { Id, CustDetails } = asInput(Input);
      return save(type, { Id: Id ?? '', CustDetails: asInput(CustDetails) }, call);
    });
  }
}
