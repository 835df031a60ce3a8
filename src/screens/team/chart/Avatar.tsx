import { getAvatarUrl } from '@/components/shell/avatar';
import { Avatar } from '@/components/ui/Avatar';
import { initialsOf, staffColor } from '@/utils/avatar';

import type { Member } from './documents';

export const nameOf = ({ User, UserName }: Member) => User?.FullName || UserName || '';
export const titleOf = ({ User }: Member) =>
  User?.CustomRoleDispName || User?.UserRole?.DispName || User?.Role || '—';

/** A person's picture, or their initials. */
export function MemberAvatar({ member, size }: { member: Member; size: number }) {
  const { User, UserId } = member;
  const name = nameOf(member);
  const uri = User?.ProfImg && UserId ? getAvatarUrl({ Id: UserId }) : undefined;
  return <Avatar letters={initialsOf(name)} ground={staffColor(name)} uri={uri} size={size} />;
}
