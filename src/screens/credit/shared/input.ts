import dayjs from 'dayjs';

import { under } from '@/graphql/filters';
import { toDate } from '@/utils/dates';
import { getFistNameFromFullName, getLastNameFromFullName } from '@/utils/string';

import { stateCode } from './states';

/** The person as the wizard collects him. `State` is the state's name. */
export type Applicant = {
  FirstName?: string;
  SurName?: string;
  DateOfBirth?: Date | string | null;
  FlatNo?: string;
  Pincode?: string;
  State?: string;
  City?: string;
  Email?: string;
  Pan?: string;
  Mobile?: string;
};

/** Bureaus want English months in every language. */
const writeBirthday = (date: unknown): string => {
  const day = toDate(date);
  return day ? dayjs(day).format('DD-MMM-YYYY') : '';
};

export const requestFilters = { Hierarchy: under('OwnerId') };

/** A customer's request for his own report. */
export const customerInput = (applicant: Applicant) => ({
  CreditReport: {
    ...applicant,
    DateOfBirth: writeBirthday(applicant.DateOfBirth),
    Pincode: applicant.Pincode ?? '',
    State: stateCode(applicant.State),
    Gender: 1,
  },
  ProductType: 'CreditReport',
  Institution: 'Experian',
  Type: 'Normal',
});

export type Bureau = 'Experian' | 'Equifax';
export type LeadValues = {
  FullName?: string;
  Email?: string;
  DoB?: Date | string | null;
  Mobile?: string;
  Pan?: string;
  Pincode?: string;
  District?: string;
  State?: string;
};
type LeadRequest = { Id: string; Address?: string | null; Institution: Bureau; SkipOtp: boolean };

/** A request for the report of a lead, from the values of its form as they are. */
export const leadInput = (values: LeadValues, { Id, Address, Institution, SkipOtp }: LeadRequest) => ({
  CreditReport: {
    FirstName: getFistNameFromFullName(values.FullName ?? ''),
    SurName: getLastNameFromFullName(values.FullName ?? ''),
    DateOfBirth: writeBirthday(values.DoB),
    Address: Address || null,
    Pincode: values.Pincode ?? '',
    State: stateCode(values.State),
    City: values.District ?? '',
    Email: values.Email ?? '',
    Pan: values.Pan ?? '',
    Mobile: values.Mobile ?? '',
    Gender: 1,
    SkipOtp,
  },
  Institution,
  ...(Id && { Id }),
  Type: 'Normal',
});

/** Takes a refused request back to its first stage. */
export const resetInput = (Id: string) => ({ Id, HitLevel: 2, Type: 'Reset' });
