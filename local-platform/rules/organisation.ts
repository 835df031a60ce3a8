import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Arguments, Call } from '../engine/rules';
import { switchesOf, type Input } from '../engine/values';

type User = Rec<'User'>;

/** The group's firms with their branches, and who stands below whom. */
export default function organisation({ db, list, query, record }: Api) {
  // Names and addresses stand on cards and certificates, so everybody may read them.
  list('MyCompanys', 'Company', { where: ({ OwnerId }, call) => call.isMine(OwnerId) });
  record('Branch', { fields: { State: ({ StateName }) => ({ Name: StateName }) } });

  const roleOf = (user: User) => db.find('Role', { Name: user.Role });
  const levelOf = (user: User) => roleOf(user)?.Level ?? 0;
  const reportsOf = ({ Id }: User) =>
    db.where('User', { ReferrerId: Id }).filter(({ Status }) => Status !== 'Deleted');

  function everybodyBelow(top: User): User[] {
    const found = new Set([top]);
    for (const user of found) for (const report of reportsOf(user)) found.add(report);
    return [...found].slice(1);
  }

  const counts = ({ ExcludeRole, EmployeeOnly }: Input, user: User) =>
    user.Role !== ExcludeRole && (!EmployeeOnly || Boolean(user.EmployeeId));

  function placeOf(user: User, switches: Input = {}) {
    const names: string[] = [];
    let above = db.get('User', user.ReferrerId);
    while (above && !names.includes(above.UserName ?? '')) {
      names.unshift(above.UserName ?? '');
      above = db.get('User', above.ReferrerId);
    }
    return {
      UserId: user.Id,
      UserName: user.UserName,
      ParentId: user.ReferrerId,
      ParentPath: ['root', ...names].join('.'),
      Level: names.length + 1,
      DescendantCount: everybodyBelow(user).filter((below) => counts(switches, below)).length,
    };
  }

  function placesOf(users: User[], args: Arguments) {
    const switches = switchesOf(args);
    const shown = users.filter((user) => counts(switches, user));
    if (switches.SortByRole) shown.sort((one, other) => levelOf(other) - levelOf(one));
    return shown.map((user) => placeOf(user, switches));
  }

  /** The caller, or somebody below. */
  const memberOf = (id: unknown, call: Call) =>
    id ? (call.isMine(id) && db.get('User', id)) || refuse('ERR_PERMISSION') : call.me;

  record('User', { fields: { Hierarchy: (user) => placeOf(user), UserRole: roleOf } });

  list('MyDescendants', 'Hierarchy', {
    rows(call, args) {
      const top = memberOf(args.Id, call);
      // The chart's search says whom it leaves out. A picker asks who can take a piece of work: the team, and its head.
      if (Object.keys(switchesOf(args)).length) return placesOf(everybodyBelow(top), args);
      return placesOf(
        [top, ...everybodyBelow(top)].filter(({ Role }) => Role !== 'User' && Role !== 'Consumer'),
        args,
      );
    },
  });
  list('MyDirectDescendants', 'Hierarchy', {
    rows: (call, args) => placesOf(reportsOf(memberOf(args.ParentId, call)), args),
    onTop(call, args) {
      const switches = switchesOf(args);
      return switches.IncludeSelfCount ? [placeOf(memberOf(args.ParentId, call), switches)] : [];
    },
  });
  query('MyDescendant', ({ Id }, call) => placeOf(memberOf(Id, call)));
}
