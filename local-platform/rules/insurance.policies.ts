import { dayOf } from '../engine/clock';
import type { Rec } from '../engine/records';
import { refuse } from '../engine/refusal';
import type { Api, Call, Upload } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText } from '../engine/values';
import { worksOn } from './health.members';

export type Line = 'Motor' | 'Health' | 'Life';
type Policy = { Id: string } & { [Column in `${Line}Id`]?: string | null };

type Span = { PolicyStart?: string | null; PolicyExpiry?: string | null };

const GST = 1.18;

/** A policy is opened by its own `Id` or by its lead's, so its copy lies under both. */
export const placesOfCopy = (line: Line, policy: Policy): string[] =>
  [policy.Id, policy[`${line}Id`]].map((Id) => `lead/insurance/${line.toLowerCase()}/${Id}/PolicyCopy`);

function policyOf(db: Db, line: Line, Id: unknown): Policy | undefined {
  const all: readonly Policy[] = db.all(`${line}Policy`);
  return Id ? all.find((policy) => policy.Id === Id || policy[`${line}Id`] === Id) : undefined;
}

/** Policies that customers hold: reading them, and recording one by hand. */
export function policies({ db, files, mutation, query, record, save }: Api) {
  for (const line of ['Motor', 'Health', 'Life'] as const) {
    query(`My${line}Policy`, ({ Id }, call) => {
      const policy = policyOf(db, line, Id);
      return policy && worksOn(db, policy[`${line}Id`], call) ? policy : null;
    });
  }

  // Where the platform is served is not known yet when its records are made.
  const PdfLink = ({ PdfLink: link, $pdf }: Rec<'MotorPolicy' | 'HealthPolicy'>) =>
    $pdf ? files.addressOf(`store/${asText($pdf)}`) : link;
  function check(values: Span, _call: Call, old?: Span) {
    const [from, to] = (['PolicyStart', 'PolicyExpiry'] as const).map((name) =>
      dayOf(values[name] === undefined ? old?.[name] : values[name]),
    );
    if (from && to && to < from) refuse('ERR_INVALID_VALUE', 'The policy must end after it begins');
  }
  record('MotorPolicy', { fields: { PdfLink }, check });
  record('HealthPolicy', { readOnly: ['HealthId'], fields: { PdfLink }, check });

  /** Saves what was entered on the lead's record, with the copy. */
  function insert(line: 'Motor' | 'Health', given: unknown, call: Call): string {
    const { Id, PolicyCopy, PolicyExpiry, ...input } = asInput(given);
    if (!Id) return refuse('ERR_NO_RECORDS');
    save(line, { Id }, call); // refuses whoever may not change it
    if (policyOf(db, line, Id)) return refuse('ERR_POLICY_EXISTS', 'This lead already has a policy');
    if (!asText(input.PolicyNum).trim())
      return refuse('ERR_REQ_POLICY_NUMBER', 'Please enter the policy number');
    if (!db.find('Insurer', { Name: asText(input.Insurer) }))
      return refuse('ERR_REQ_INSURER', 'Please choose the insurer');
    save(line, { Id, [`${line}Policy`]: { ...input, PolicyExpiry: PolicyExpiry || null } }, call);
    const policy = policyOf(db, line, Id) ?? refuse('ERR_NO_RECORDS');
    const copy = PolicyCopy as Upload | null | undefined;
    if (Buffer.isBuffer(copy?.body)) for (const place of placesOfCopy(line, policy)) files.put(place, copy);
    return policy.Id;
  }

  mutation('InsertMyMotorPolicy', ({ Input }, call) => {
    const Id = insert('Motor', Input, call);
    const { OdPremium, TpPremium, RegNo, MotorId } = db.get('MotorPolicy', Id) ?? refuse('ERR_NO_RECORDS');
    const motor = db.get('Motor', MotorId);
    return db.update('MotorPolicy', Id, {
      Premium: Math.round(((OdPremium ?? 0) + (TpPremium ?? 0)) * GST),
      RegNo: RegNo || motor?.RegNo,
      MotorType: motor?.Type,
      ProductName: db.find('MotorSubType', { Name: motor?.SubType ?? '' })?.Slug,
      Status: 'Active',
    });
  });

  mutation('InsertMyHealthPolicy', ({ Input }, call) => {
    const product = db.find('Product', { Name: asText(asInput(Input).ProductName) });
    return db.update('HealthPolicy', insert('Health', Input, call), { SubType: product?.SubType });
  });
}
