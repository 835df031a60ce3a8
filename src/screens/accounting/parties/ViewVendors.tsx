import { PartyList } from './PartyList';
import { vendor } from './vendor';

export default function ViewVendors() {
  return <PartyList party={vendor} />;
}
