import type { Row } from '../engine/records';
import type { Api, Call } from '../engine/rules';
import type { Input } from '../engine/values';

const silent = new Set(['Id', 'CreatedAt', 'UpdatedAt', 'HasViewed']);
const links = /^(Lead|Finance|Insurance|Loan|Motor)Id$/;

/** The columns that differ from before, with their new values. */
export function changesOf(row: Row, old: Row): Input {
  const names = Object.keys(row).filter(
    (name) =>
      !silent.has(name) &&
      !links.test(name) &&
      !name.startsWith('$') &&
      JSON.stringify(row[name] ?? null) !== JSON.stringify(old[name] ?? null),
  );
  return Object.fromEntries(names.map((name) => [name, row[name]]));
}

/** Every change of a lead, its customer or its product leaves an entry. */
export function historyOf({ db }: Api) {
  /** `OwnerId` says little to a reader: the entry holds the person's name. */
  const named = (values: Input): Input =>
    Object.fromEntries(
      Object.entries(values).map(([name, value]) => {
        const person = /^(Owner|Referrer|Tcaller)Id$/.exec(name)?.[1];
        return person ? [person, { UserName: db.get('User', value)?.UserName ?? null }] : [name, value];
      }),
    );

  /** `inside` names the records around the changed values, from the outside in. */
  return function write(LeadId: unknown, Action: string, changes: Input, call: Call, inside: string[] = []) {
    if (typeof LeadId !== 'string' || !Object.keys(changes).length) return;
    const Value = inside.reduceRight<Input>((part, name) => ({ [name]: part }), named(changes));
    db.insert('LeadHistory', { LeadId, Action, Value, UserId: call.me.Id });
  };
}
