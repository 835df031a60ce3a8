import type { ScreenProps } from '@/utils/navigation';

import { customer } from './customer';
import { PartyForm } from './PartyForm';

export default function CreateCustomer({ route: { params } }: ScreenProps<'CreateCustomer'>) {
  return <PartyForm party={customer} id={params?.customerId} />;
}
