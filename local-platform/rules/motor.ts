import { refuse } from '../engine/refusal';
import type { Api } from '../engine/rules';
import { asInput, asText } from '../engine/values';
import { captchasOf } from './captcha';
import { plateOf } from './leads';
import { motorProposals } from './motor.proposal';
import { motorQuotes } from './motor.quotes';

export const after = ['leads'];

const dates = ['RegistrationDate', 'ManufactureDate', 'PrevExpiry'] as const;

/** The office's code in a number, written as the list of offices writes it: "tn9by2561" has "TN09". */
function officeOf(regNo: unknown): string {
  const [, state = '', number = ''] = /^([A-Z]{2,3})(\d{1,2})/.exec(asText(regNo).toUpperCase()) ?? [];
  return state + number.padStart(2, '0');
}

export default function motor(api: Api) {
  const { db, list, mutation, query, record, save } = api;
  const named = (type: 'MotorSubType' | 'BusinessType' | 'Insurer', Name: string | null | undefined) =>
    db.find(type, { Name });

  record('Motor', {
    readOnly: ['KycFile', 'MotorDocs'],
    parts: ['MotorQuote.MotorId'],
    fields: {
      MotorSubType: ({ SubType }) => named('MotorSubType', SubType),
      PrevMotorSubType: ({ PrevSubType }) => named('MotorSubType', PrevSubType),
      BusinType: ({ BusinessType }) => named('BusinessType', BusinessType),
      PrevInsurer: ({ PrevInsurerName }) => named('Insurer', PrevInsurerName),
      PrevNoClaimBonus: ({ PrevNcbPerc }) => db.find('NoClaimBonus', { Value: PrevNcbPerc }),
    },
    check(values, _call, old) {
      for (const date of dates) if (values[date] === '') values[date] = null;
      if (values.RegNo) values.RegNo = plateOf(values.RegNo);
      if (values.SubType && !named('MotorSubType', values.SubType))
        refuse('ERR_INVALID_VALUE', 'Please choose the kind of policy');
      if ((values.VehicleIdv ?? 0) < 0) refuse('ERR_INVALID_VALUE', 'This figure cannot be negative (IDV)');
      if (values.VehicleModelId && values.VehicleModelId !== old?.VehicleModelId) {
        values.FuelType = db.get('VehicleModel', values.VehicleModelId)?.FuelType;
        // The value was chosen for another vehicle.
        values.VehicleIdv ??= null;
      }
      if (!old) {
        values.IsVehicleNew = values.BusinessType === 'New';
        values.Addons ??= { PersonalAccident: true };
      } else if (values.RegNo && officeOf(values.RegNo) !== officeOf(old.RegNo)) {
        values.RtoCitySlug ||= null;
      }
    },
  });

  list('SearchVehicleModel', 'VehicleModel', {
    where: ({ VariantDesc }, _call, { Match }) =>
      asText(VariantDesc).toLowerCase().includes(asText(Match).toLowerCase()),
  });

  mutation('GetRtoCity', ({ Input }, call) => {
    const { Id, RegNo } = asInput(Input);
    const office = db.find('Rto', { RtoSlug: officeOf(RegNo) });
    if (!office) return refuse('ERR_RTO_NOT_FOUND', 'No RTO is known for this registration number');
    const RtoCitySlug = office.RegionName;
    if (!Id) return { RegNo, RtoCitySlug };
    return db.update('Motor', save('Motor', { Id }, call).Id, { RtoCitySlug });
  });

  query('GetVehicleRegDetails', ({ Input }) => {
    const { RegNo, CaptchaId, CaptchaValue } = asInput(Input);
    const number = plateOf(RegNo);
    if (/[13579]$/.test(number)) {
      if (!CaptchaId) refuse('ERR_CAPTCHA_REQUIRED');
      if (!captchasOf(db).solves(CaptchaId, CaptchaValue)) refuse('ERR_CAPTCHA_INVALID');
    }
    return (
      db.find('VehicleRegistration', { RegNo: number }) ??
      refuse('ERR_VEHICLE_NOT_FOUND', 'No vehicle was found for this number. Please fill in its details.')
    );
  });

  query('CheckDuplicateRegNo', ({ Input }) => {
    const number = plateOf(asInput(Input).RegNo);
    return { IsUnique: !db.find('Motor', { RegNo: number }) };
  });

  motorQuotes(api);
  motorProposals(api);
}
