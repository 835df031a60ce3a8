import { Asset } from 'expo-asset';

import { profileVersionVar } from '@/graphql/me';
import { serverConfig } from '@/settings';

type Person = { Id?: string | null; ProfImg?: unknown; Status?: unknown; Role?: unknown };

/** Where a user's picture lies. The version makes a changed picture load anew. */
export const profilePicture = (id: string | null | undefined, version: number): string =>
  `${serverConfig.uploadUrl}profile/${id}/Img?param=${version}`;

const defaultPicture = (): string =>
  Asset.fromModule(require('@/theme/assets/images/drawer/profile.png') as number).uri;

let renewed = 0;

/**
 * The address of any user's picture: the default one for a user who is known to have none. A record that says
 * too little to know is asked for on the server.
 */
export function getAvatarUrl(user: Person | null | undefined, refresh = false): string {
  if (!user) return '';
  if (refresh) renewed = Date.now();
  const known = user.Status && user.Role;
  return user.ProfImg || !known
    ? profilePicture(user.Id, Math.max(renewed, profileVersionVar()))
    : defaultPicture();
}
