import { dayMs, since } from '../engine/clock';
import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText, type Input } from '../engine/values';
import { leadFiles } from './leads.files';
import { changesOf, historyOf } from './leads.history';

const people = ['OwnerId', 'ReferrerId', 'TcallerId'] as const;
const peopleOfLead = people.map((column) => `Lead.${column}`);
const peopleBehind = (product: string) => peopleOfLead.map((path) => `${product}.${path}`);
const partnerGrades = ['POS', 'BL', 'SBL', 'CBL', 'BP', 'SBP', 'CBP', 'CP', 'ECP'];

const isZeroDate = (value: unknown) => typeof value === 'string' && value.startsWith('0001-01-01');
const isBlank = (value: unknown) =>
  value === null || value === undefined || value === '' || value === 0 || isZeroDate(value);

/** Who may hand a lead to somebody else, as the lead's screens offer it. */
const mayAssign: Record<(typeof people)[number], (call: Call) => boolean> = {
  OwnerId: (call) => call.reaches('POS'),
  ReferrerId: (call) => call.reaches('TL'),
  TcallerId: ({ me }) => !['TC', ...partnerGrades].includes(me.Role ?? ''),
};

/** A registration number as it stands on the plate, however it was typed. */
export const plateOf = (typed: unknown) =>
  asText(typed)
    .toUpperCase()
    .replaceAll(/[^A-Z\d]/g, '');

/** A lead that the caller works on, or no answer at all. */
export function leadOf(db: Db, id: unknown, call: Call): Rec<'Lead'> {
  const lead = db.get('Lead', id);
  return lead && people.some((column) => call.isMine(lead[column])) ? lead : refuse('ERR_NO_RECORDS');
}

/** What colleagues write about a customer, he neither reads nor changes. */
const mayNote = ({ Description, $describedBy }: Rec<'Lead'>, call: Call) =>
  !call.isCustomer || !Description || $describedBy === call.me.Id;

const notes = new Set(['Description', 'Notes']);
const toldTo = (call: Call, { UserId, Value }: Rec<'LeadHistory'>) =>
  Object.fromEntries(
    Object.entries(asInput(Value)).filter(
      ([name]) => !call.isCustomer || UserId === call.me.Id || !notes.has(name),
    ),
  );

export default function leads(api: Api) {
  const { db, files, list, mutation, query, record, remove, save } = api;
  const write = historyOf(api);

  /** A customer whom no lead and no follow-up names any more. */
  const forget = (ContactId: Rec<'Lead'>['ContactId']) => {
    if (!ContactId || db.find('Lead', { ContactId }) || db.find('Followup', { ContactId })) return;
    db.remove('Contact', ContactId);
  };

  record('Lead', {
    owners: [...people],
    // Whoever is to carry out a follow-up must know what it is about.
    readers: ['Followups.OwnerId'],
    readOnly: ['RefNo', 'ParentId', 'HasViewed', 'Count', 'Tok', 'StatusTatExp'],
    seeColumns: { Description: mayNote },
    parts: [
      'Finance.LeadId',
      'Insurance.LeadId',
      'LeadPlot.LeadId',
      'LeadHistory.LeadId',
      'LeadCall.LeadId',
      'Followup.LeadId',
    ],
    check(values, call, old) {
      if (old && values.ContactId && values.ContactId !== old.ContactId) refuse('ERR_PERMISSION');
      for (const column of people) {
        const [person, before] = [values[column], old?.[column]];
        if (person === undefined || person === before || (isBlank(person) && isBlank(before))) continue;
        // The support desk files leads for everybody.
        if (!old && column === 'ReferrerId' && call.reaches('Support')) continue;
        const mayName = isBlank(person) || call.isMine(person);
        if (!mayName || (old && !mayAssign[column](call))) refuse('ERR_PERMISSION');
      }
      const { Status } = values;
      if (Status && Status !== old?.Status) {
        if (!db.find('LeadStatus', { Name: Status })) refuse('ERR_INVALID_STATUS');
        // His own application may turn out to have no chance, or to have one after all.
        const isOwnWord = [Status, old?.Status ?? 'Open'].every((name) =>
          ['Open', 'Declined'].includes(name),
        );
        if (call.isCustomer && !isOwnWord) refuse('ERR_PERMISSION');
      }
      if (values.Description !== undefined && values.Description !== old?.Description) {
        if (old && !mayNote(old, call)) refuse('ERR_PERMISSION');
        values.$describedBy = call.me.Id;
      }
      if (old) return;
      values.Status ||= 'Open';
      values.Vertical ||= db.find('ProductType', { Name: values.ProductType })?.Vertical;
      values.ReferrerId ||= call.me.Id;
      values.RefNo = `TW${String(Date.now()).slice(-7)}`;
      // A customer's own application is looked after by the partner above.
      if (!call.reaches('POS') && values.OwnerId === call.me.Id) {
        values.OwnerId = call.me.ReferrerId || call.me.Id;
      }
    },
    saved(lead, call, old) {
      if (old) return write(lead.Id, 'Update', changesOf(lead, old), call);
      const { Status, ProductType } = lead;
      return write(lead.Id, 'Insert', { Status, ProductType }, call);
    },
    removed: ({ ContactId }) => forget(ContactId),
  });

  // Whoever works a lead looks after its customer too.
  record('Contact', {
    owners: people.map((column) => `Leads.${column}`),
    readers: ['Leads.Followups.OwnerId'],
    saved(contact, call, old) {
      if (!old) return;
      const changes = changesOf(contact, old);
      for (const { Id } of db.where('Lead', { ContactId: contact.Id })) {
        write(Id, 'Update', changes, call, ['Contact']);
      }
    },
  });

  /** Product records carry the lead's own `Id`, given to them with their first save; only a group's cover does not. */
  const below = {
    Finance: ['Loan', 'CreditCard', 'MutualFund', 'CreditFix', 'Equity', 'Bonds'],
    Insurance: ['Motor', 'Health', 'Life', 'Term', 'Travel', 'OtherInsurance', 'GroupTermLife'],
  } as const;
  for (const type of ['Finance', 'Insurance'] as const) {
    record(type, {
      owners: peopleOfLead,
      readOnly: ['LeadId'],
      parts: below[type].map((part) => `${part}.${type}Id` as const),
      check(values, _call, old) {
        if (!old && values.LeadId) values.Id = values.LeadId;
      },
    });
  }

  for (const [parent, types] of Object.entries(below)) {
    for (const type of types) {
      record(type as 'Loan', {
        owners: peopleOfLead,
        readOnly: ['LeadId', `${parent}Id`],
        check(values, _call, old) {
          const above = (values as Input)[`${parent}Id`];
          if (old || typeof above !== 'string') return;
          Object.assign(values, { LeadId: above, ...(type !== 'GroupTermLife' && { Id: above }) });
        },
        saved(row, call, old) {
          if (old) write(row.LeadId, 'Update', changesOf(row, old), call, [parent, type]);
        },
      });
    }
  }

  const papers = ['KycFile', 'BankStatement', 'PaySlip', 'Additional'];
  record('Loan', { readOnly: papers, parts: ['Disbursement.LoanId'] });
  record('CreditCard', {
    readOnly: papers,
    fields: {
      PrevProInstitution: (card) => db.find('ProductInstitution', { Name: card.PrevInstitution ?? '' }),
    },
  });
  record('Motor', { parts: ['MotorPolicy.MotorId'] });
  record('Health', { parts: ['HealthPolicy.HealthId'] });
  record('Life', { parts: ['LifeLogin.LifeId', 'LifePolicy.LifeId'] });
  record('MotorPolicy', {
    owners: peopleOfLead,
    readOnly: ['LeadId', 'MotorId', 'RenewalMotorId'],
    check(values, _call, old) {
      if (!old) values.LeadId = db.get('Motor', values.MotorId)?.LeadId;
    },
    fields: { ProInsurer: (policy) => db.find('Insurer', { Name: policy.Insurer ?? '' }) },
  });
  record('Disbursement', { owners: peopleBehind('Loan'), edit: (_row, call) => call.reaches('Support') });
  record('HealthPolicy', { owners: peopleBehind('Health') });
  record('LifePolicy', { owners: peopleBehind('Life') });
  record('LifeLogin', { owners: peopleBehind('Life') });
  record('LeadHistory', {
    owners: peopleOfLead,
    edit: () => false,
    see: (entry, call) => Object.keys(toldTo(call, entry)).length > 0,
    fields: { Value: (entry, _args, call) => toldTo(call, entry) },
  });
  record('LeadPlot', {
    owners: peopleOfLead,
    readOnly: ['Docs'],
    check({ PlotId }, _call, old) {
      if (old && PlotId !== undefined && PlotId !== old.PlotId) refuse('ERR_PERMISSION');
      if (!old && db.get('Plot', PlotId)?.Status !== 'Available')
        refuse('ERR_PLOT_NOT_AVAILABLE', 'This plot is already taken');
    },
    saved({ PlotId }, _call, old) {
      if (!old && PlotId)
        db.update('Plot', PlotId, { Status: 'Booked', BookingDate: new Date().toISOString() });
    },
    removed: ({ PlotId }) => {
      if (PlotId) db.update('Plot', PlotId, { Status: 'Available', BookingDate: null });
    },
  });

  list('FinLeads', 'Lead', { where: ({ Vertical }) => Vertical === 'Finance' });
  list('MyExpiringMotorPolicies', 'MotorPolicy', {
    where: ({ PolicyExpiry }) => since(PolicyExpiry) < 60 * dayMs && since(PolicyExpiry) > -90 * dayMs,
  });

  const sameText = (a: unknown, b: unknown) =>
    asText(a).trim().toLowerCase() === asText(b).trim().toLowerCase();

  /**
   * The customer of a new lead. One who is named by his identifier takes what is sent beside it. Everybody else is known
   * by number and name, since a family may share a phone.
   */
  function customerOf(input: Input, call: Call): Rec<'Contact'> {
    const { Id: _id, OwnerId: _owner, ...entered } = asInput(input.Contact);
    const take = (contact: Rec<'Contact'>, values: [string, unknown][]) =>
      values.length ? save('Contact', { ...Object.fromEntries(values), Id: contact.Id }, call) : contact;
    if (input.ContactId) {
      const contact = save('Contact', { Id: input.ContactId }, call);
      return take(
        contact,
        Object.entries(entered).filter(
          ([name, value]) => !isBlank(value) || !isBlank((contact as Input)[name]),
        ),
      );
    }
    const Mobile = asText(entered.Mobile).trim();
    if (!/^\d{10}$/.test(Mobile)) return refuse('ERR_REQ_MOBILE', 'Mobile number is required');
    const known = db
      .where('Contact', { Mobile, OwnerId: call.me.Id })
      .find(
        ({ FullName }) =>
          isBlank(FullName) || isBlank(entered.FullName) || sameText(FullName, entered.FullName),
      );
    if (!known) return save('Contact', { ...entered, Mobile }, call);
    return take(
      known,
      Object.entries(entered).filter(([, value]) => !isBlank(value)),
    );
  }

  /** What tells two leads of one product apart: the kind of loan or investment, the vehicle, the risk. */
  const kindOf = (lead: Input) => {
    const loan = asInput(asInput(lead.Finance).Loan);
    const motor = asInput(asInput(lead.Insurance).Motor);
    const other = asInput(asInput(lead.Insurance).OtherInsurance);
    const fund = asInput(asInput(lead.Finance).MutualFund);
    return asText(loan.SubType) || asText(fund.Type) || plateOf(motor.RegNo) || asText(other.Type);
  };

  mutation('InsertMyLead', ({ Input: given }, call) => {
    // An insert makes a record, whatever identifier stands in it.
    const { Id: _id, Contact: _contact, ...input } = asInput(given);
    const contact = customerOf(asInput(given), call);
    const ReferrerId = asText(input.ReferrerId) || call.me.Id;
    const twin = db.where('Lead', { ContactId: contact.Id, ReferrerId }).some((lead) => {
      const status = db.find('LeadStatus', { Name: lead.Status });
      if (lead.ProductType !== input.ProductType || since(lead.CreatedAt) > 90 * dayMs) return false;
      if (status?.Neg || status?.StatusGroup === 'Completed') return false;
      const { Id: key } = lead;
      const kind =
        db.get('Loan', key)?.SubType ??
        db.get('MutualFund', key)?.Type ??
        db.get('Motor', key)?.RegNo ??
        db.get('OtherInsurance', key)?.Type;
      return (kind ?? '') === kindOf(input);
    });
    // Customers buy plots again.
    if (twin && input.ProductType !== 'Plots')
      return refuse('ERR_LEAD_ALREADY_EXISTS', 'Lead already exists for the same user');
    return save('Lead', { ...input, ContactId: contact.Id }, call);
  });

  mutation('DeleteMyLead', ({ Input: given }, call) => {
    if (call.me.Role !== 'SuperAdmin') return refuse('ERR_PERMISSION');
    return remove('Lead', asInput(given).Id, call);
  });

  const copied = [
    'OwnerId',
    'ReferrerId',
    'TcallerId',
    'ContactId',
    'SourceId',
    'Vertical',
    'ProductType',
    'ProductName',
  ];
  /** A new lead for the same customer and product that names the first one as its parent. */
  function childOf(parent: Rec<'Lead'>, call: Call): Rec<'Lead'> {
    const values = Object.fromEntries(copied.map((name) => [name, (parent as Input)[name]]));
    const lead = db.insert('Lead', {
      ...values,
      ParentId: parent.Id,
      Status: 'Open',
      RefNo: `TW${String(Date.now()).slice(-7)}`,
    });
    write(lead.Id, 'Insert', { Status: 'Open', ProductType: lead.ProductType }, call);
    const ids = { Id: lead.Id, LeadId: lead.Id };
    const finance = db.get('Finance', parent.Id);
    if (finance) db.insert('Finance', { ...finance, ...ids });
    const insurance = db.get('Insurance', parent.Id);
    if (insurance) db.insert('Insurance', { ...insurance, ...ids });
    return lead;
  }

  mutation('InsertDuplicateMyLead', ({ Input: given }, call) => {
    const parent = leadOf(db, asInput(given).Id, call);
    const lead = childOf(parent, call);
    const ids = { Id: lead.Id, LeadId: lead.Id };
    for (const [above, types] of Object.entries(below)) {
      for (const type of types) {
        const row = db.get(type, parent.Id);
        if (row) db.insert(type, { ...row, ...ids, [`${above}Id`]: lead.Id });
      }
    }
    return lead;
  });

  mutation('InsertRenewalMotorPolicyLead', ({ Input: given }, call) => {
    const policy = db.get('MotorPolicy', asInput(given).Id);
    const parent = leadOf(db, policy?.LeadId, call);
    const motor = db.get('Motor', policy?.MotorId);
    if (!policy || !motor) return refuse('ERR_NO_RECORDS');
    const before = db.get('Lead', policy.RenewalMotorId);
    if (before && since(before.CreatedAt) < 90 * dayMs) return refuse('ERR_DUPLICATE_RENEWAL_LEAD');
    const lead = childOf(parent, call);
    const ids = { Id: lead.Id, LeadId: lead.Id, InsuranceId: lead.Id };
    db.insert('Motor', { ...motor, ...ids, PrevExpiry: policy.PolicyExpiry });
    db.update('MotorPolicy', policy.Id, { RenewalMotorId: lead.Id });
    return lead;
  });

  query('GetMotorPolicyPdf', ({ Input: given }, call) => {
    const { MotorQuoteId } = asInput(given);
    const policy = db.find('MotorPolicy', { MotorQuoteId: asText(MotorQuoteId) });
    if (!policy || !MotorQuoteId) return refuse('ERR_NO_RECORDS');
    leadOf(db, policy.LeadId, call);
    const { PolicyNum, Insurer, RegNo } = policy;
    const pdf = files.pdf(`Motor policy ${PolicyNum}`, [`${Insurer}`, `Vehicle ${RegNo}`]);
    return { PdfLink: files.addressOf(files.linkTo(pdf, '.pdf')), KycLink: null };
  });

  leadFiles(api);
}
