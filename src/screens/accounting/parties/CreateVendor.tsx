import type { ScreenProps } from '@/utils/navigation';

import { PartyForm } from './PartyForm';
import { vendor } from './vendor';

export default function CreateVendor({ route: { params } }: ScreenProps<'CreateVendor'>) {
  return <PartyForm party={vendor} id={params?.vendorId} />;
}
