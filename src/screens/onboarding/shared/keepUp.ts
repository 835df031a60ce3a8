import { updateMe } from '@/session/init';
import { ME, type Me } from '@/utils/me';

type Standing = Pick<Me, 'Role' | 'Status' | 'Kyc' | 'PosInsurance'>;

const placeOf = ({ Role, Status, Kyc, PosInsurance }: Standing) =>
  [Role, Status, Kyc?.Status, PosInsurance?.Status].join();

/** The side menu and the products' gates go by the user that the app keeps: renews that once the server is ahead. */
export function keepUpWith(fresh: Standing | null | undefined): void {
  const held = ME();
  if (!fresh?.Status || !held) return;
  if (placeOf(held) !== placeOf(fresh)) void updateMe();
}
