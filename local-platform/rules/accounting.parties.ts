import { refuse, spell } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { asInput, asText, type Input } from '../engine/values';
import { decidersOf, ownsCompany, type Desk } from './accounting.approvals';

const commonTexts =
  'Gstin Pan Cin Aadhaar Email Phone Mobile Address City State Pincode Country BankAccountNo BankIfsc BankName BankBranch AccountHolderName UpiId Remarks Status'.split(
    ' ',
  );

/** What one kind of party has of its own. */
interface Party {
  /** Its type is "Company" and this word, and its columns begin with it. */
  word: string;
  numbers: string[];
  /** Further columns, read and checked. */
  more?: (input: Input, call: Call) => Input;
  /** Whether the books refer to it: then it cannot be removed, nor pass to another company. */
  isUsed: (id: string) => boolean;
}

export const customerParty = { word: 'Customer', numbers: ['CreditLimit', 'CreditPeriod'] };

/** The columns of a party that its form sets, in the order in which a reviewer reads them. */
export function partyColumns({ word, numbers }: Pick<Party, 'word' | 'numbers'>, source: Input): Input {
  return Object.fromEntries([
    ...[`${word}Name`, `${word}Type`, ...commonTexts].map((name) => [name, asText(source[name])]),
    ...numbers.map((name) => [name, Number(source[name] ?? 0)]),
    ['CompanyId', asText(source.CompanyId)],
  ]) as Input;
}

/** A change as its reviewer reads it: whose it is, and what is different. An empty figure counts as 0. */
export function changeOf({ word }: Pick<Party, 'word'>, before: Input, after: Input) {
  const textOf = (value: unknown, like: unknown) => asText(value ?? (typeof like === 'number' ? 0 : ''));
  const shown = Object.keys(after).filter(
    (name) => name === `${word}Name` || asText(after[name]) !== textOf(before[name], after[name]),
  );
  const pick = (source: Input) => Object.fromEntries(shown.map((name) => [name, source[name] ?? null]));
  return { PendingData: pick(after), OriginalData: pick(before) };
}

/** Those whom a company bills or pays. A new one turns active, and a change holds, on approval only. */
export function parties({ db, record, mutation }: Api, desk: Desk, party: Party) {
  // The columns used here are the same for every kind.
  const type = `Company${party.word}` as 'CompanyCustomer';
  record(type, { owners: ['Company.OwnerId'], edit: () => false });

  function read(input: Input, call: Call) {
    const values = { ...partyColumns(party, input), ...party.more?.(input, call) };
    if (!ownsCompany(db, values.CompanyId, call)) refuse('ERR_PERMISSION');
    for (const name of [`${party.word}Name`, `${party.word}Type`])
      if (!values[name]) refuse('ERR_INVALID_VALUE', `Please fill in this field (${spell(name)})`);
    for (const name of party.numbers)
      if (!(Number(values[name]) >= 0))
        refuse('ERR_INVALID_VALUE', `This figure cannot be negative (${spell(name)})`);
    return values;
  }

  function own(id: unknown, call: Call) {
    const row = db.get(type, id);
    return row && ownsCompany(db, row.CompanyId, call) ? row : refuse('ERR_NO_RECORDS');
  }

  mutation(`Save${type}`, (args, call) => {
    const PendingData = read(asInput(args.Input), call);
    const deciders = decidersOf(db, asInput(args.Input), call);
    const row = db.insert(type, {
      ...PendingData,
      ...deciders,
      Status: 'Pending Approval',
      ApprovalStatus: 'Pending',
    });
    const { Id: EntityId, CompanyId } = row;
    desk.submit(
      { EntityType: type, EntityId, ActionType: 'Create', CompanyId, PendingData, ...deciders },
      call,
    );
    return row;
  });

  mutation(`Modify${type}`, (args, call) => {
    const input = asInput(args.Input);
    const row = own(input.Id, call);
    const { Id: EntityId, CompanyId, ReviewerId, ApproverId } = row;
    const values = read({ ...row, ...input }, call);
    if (values.CompanyId !== CompanyId && party.isUsed(EntityId)) {
      refuse('ERR_INVALID_VALUE', 'It has entries in the books of its company');
    }
    // Nobody has approved the record itself yet, so the change joins what is proposed.
    if (row.Status === 'Pending Approval') {
      const entry = {
        EntityType: type,
        EntityId,
        CompanyId: asText(values.CompanyId),
        ReviewerId,
        ApproverId,
      };
      desk.submit({ ...entry, ActionType: 'Create', PendingData: values }, call);
      return db.update(type, EntityId, { ...values, Status: 'Pending Approval', ApprovalStatus: 'Pending' });
    }
    desk.submit(
      {
        EntityType: type,
        EntityId,
        ActionType: 'Update',
        CompanyId,
        ReviewerId,
        ApproverId,
        ...changeOf(party, asInput(row), values),
      },
      call,
    );
    return db.update(type, EntityId, { ApprovalStatus: 'Pending' });
  });

  mutation(`Remove${type}`, (args, call) => {
    const row = own(asInput(args.Input).Id, call);
    if (party.isUsed(row.Id)) refuse('ERR_INVALID_VALUE', 'It has entries in the books of its company');
    desk.forget(row.Id);
    db.remove(type, row.Id);
    return row;
  });

  desk.serve(type, {
    word: party.word,
    about: (id) => asText(asInput(db.get(type, id))[`${party.word}Name`]),
    approved(id, _, entry) {
      const values = { Status: db.get(type, id)?.Status, ...asInput(entry?.PendingData) };
      const Status = values.Status === 'Inactive' ? 'Inactive' : 'Active';
      db.update(type, id, { ...values, Status, ApprovalStatus: 'Approved' });
      return Status;
    },
    rejected: (id) => asText(db.update(type, id, { ApprovalStatus: 'Rejected' }).Status),
    withdrawn: (id) => db.update(type, id, { ApprovalStatus: null }),
  });
}
