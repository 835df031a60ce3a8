import { ME as ASK_ME } from '@/graphql/me';
import { postGraphql } from '@/session/http';
import { updateMe } from '@/session/init';
import { ME, type Me } from '@/utils/me';
import { getItem } from '@/utils/storage';

type Standing = Pick<Me, 'Role' | 'Status' | 'ReferralStatus' | 'Kyc' | 'PosInsurance'>;

const placeOf = ({ Role, Status, ReferralStatus, Kyc, PosInsurance }: Standing) =>
  [Role, Status, ReferralStatus, Kyc?.Status, PosInsurance?.Status].join();

/** The side menu and the products' gates go by the user that the app keeps: renews that once the server is ahead. */
export function keepUpWith(fresh: Standing | null | undefined): void {
  const held = ME();
  if (!fresh?.Status || !held) return;
  if (placeOf(held) !== placeOf(fresh)) void updateMe();
}

/** Asks how far the user has come. Without an answer nothing happens: nobody waits for it. */
export async function keepUp(): Promise<void> {
  const token = await getItem<string>('token');
  const answer = await postGraphql<{ Me: Me | null }>({ document: ASK_ME }, token).catch(() => undefined);
  keepUpWith(answer?.data?.Me);
}
