import { customer } from './customer';
import { PartyList } from './PartyList';

export default function ViewCustomers() {
  return <PartyList party={customer} />;
}
