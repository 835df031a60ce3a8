import { i18n } from '@/translations';
import type { Translate } from '@/utils/string';
import { plainText } from '@/utils/string';

import type { Rules } from './formState/types';

/**
 * The rule sets of the app's fields, each made with the translation function: `register={Mobile(t)}`. A field reports
 * the first rule that fails, in the order in which they stand here.
 */

const length = (t: Translate, least: number, most: number): Rules => ({
  minLength: { value: least, message: t(`ERR_MIN_${least}_CHAR`) },
  maxLength: { value: most, message: t(`ERR_MAX_${most}_CHAR`) },
});

const number = (required: string): Rules => ({ valueAsNumber: true, required });
const pattern = (value: RegExp, message: string): Rules => ({ pattern: { value, message } });
const least = (value: number, message: string): Rules => ({ min: { value, message } });

export const Required = (t: Translate): Rules => ({ required: t('REQ_FIELD') });

// Names
export const FullName = (t: Translate, optional = false): Rules => ({
  required: !optional && t('ERR_FULLNAME_REQ'),
  ...length(t, 3, 50),
  ...pattern(/^[a-z]+ [a-z.](?:[a-z\-., ]|[^\S ][a-z\-., ])*$/i, t('ERR_ALPHABETS_ONLY')),
});
export const FirstName = (t: Translate): Rules => ({
  required: t('ERR_FIRSTNAME_REQ'),
  ...length(t, 3, 50),
  ...pattern(/^[a-z.]*$/i, t('ERR_FIRSTNAME')),
});
export const LastName = (t: Translate): Rules => ({
  required: t('ERR_LASTNAME_REQ'),
  ...length(t, 1, 50),
  ...pattern(/^[a-z.]*$/i, t('ERR_LASTNAME')),
});
export const UserName = (t: Translate): Rules => ({
  required: t('ERR_FULLNAME_REQ'),
  ...length(t, 4, 50),
  ...pattern(/^\w*$/, t('ERR_USERNAME')),
});
export const CompanyName = (t: Translate): Rules => ({
  required: t('Company Name is required'),
  minLength: { value: 3, message: t('ERR_MIN_3_CHAR') },
});

// Texts and numbers
export const OnlyText = (t: Translate): Rules => ({
  ...length(t, 3, 50),
  ...pattern(/^[a-z ]*$/i, t('ERR_ONLY_TEXT')),
});
export const OnlyNumber = (t: Translate): Rules => ({
  required: t('Required'),
  ...pattern(/^\d*$/, t('Enter Valid Number')),
});

// Ways to reach someone
export const Mobile = (t: Translate): Rules => ({
  required: t('Mobile_Number_is_required'),
  validate: {
    length: (value) => {
      const digits = plainText(value).length;
      if (digits < 10) return t('Enter_10-digit_mobile_number');
      return digits === 10 || t('Invalid_Mobile_Number');
    },
  },
});
export const EmailCheck = (t: Translate, optional = false): Rules => ({
  required: !optional && t('ERR_REQ_EMAIL'),
  ...pattern(/^[\w`.!#$%&'*+/=?^{|}~-]+@(?:[a-z\d-]+\.)+[a-z]{2,}$/i, t('ERR_INVALID_EMAIL')),
  validate: {
    complete: (value) =>
      !value || ['@', '.'].every((mark) => plainText(value).includes(mark)) || t('ERR_COMPLETE_EMAIL'),
  },
});
export const Address = (t: Translate): Rules => ({
  required: t('ERR_ADDRESS'),
  ...length(t, 10, 300),
  ...pattern(/^[a-z\d '-/]*$/i, t('ERR_INVALID_ADDRESS')),
});
export const Pincode = (t: Translate): Rules => ({
  ...number(t('ERR_PINCODE')),
  ...least(100000, t('ERR_INVALID_PINCODE')),
  max: { value: 999999, message: t('ERR_INVALID_PINCODE') },
  ...pattern(/^\d{6}$/, t('ERR_INVALID_PINCODE')),
});

// Identity and bank
export const Pan = (t: Translate, optional = false): Rules => ({
  required: !optional && t('INVALID_PAN_NUMBER'),
  ...pattern(/^[a-z]{5}\d{4}[a-z]$/i, t('INVALID_PAN_NUMBER')),
});
export const Aadhaar = (t: Translate): Rules => ({
  required: t('INVALID_AADHAAR_NUMBER'),
  ...pattern(/^[2-9]\d{11}$/, t('INVALID_AADHAAR_NUMBER')),
});
export const Can = (t: Translate): Rules => ({
  required: t('ERR_CAN'),
  minLength: { value: 10, message: t('Invalid Can') },
  maxLength: { value: 10, message: t('Invalid Can') },
});
export const BankName = (t: Translate): Rules => ({ required: t('BANK_NAME_REQ'), ...length(t, 3, 100) });
export const AccHolder = (t: Translate): Rules => ({
  required: t('ACC_HOLDER_NAME_REQ'),
  ...length(t, 3, 100),
});
export const BankAccNo = (t: Translate): Rules => ({
  required: t('ACC_NO_REQ'),
  ...pattern(/^\d{9,18}/, t('INVALID_ACCT_NUMBER')),
});
export const Ifsc = (t: Translate): Rules => ({
  required: t('IFSC_REQ'),
  ...pattern(/^[A-Z]{4}0[A-Z\d]{6}$/, t('INVALID_IFSC_CODE')),
});
export const Password = (t: Translate): Rules => ({
  required: t('ERR_REQ_PASSWORD'),
  minLength: { value: 8, message: t('ERR_MIN_PWD') },
  ...pattern(/^(?=.*\d)(?=.*[!@#$%^&*])[a-z\d!@#$%^&*]{8,}$/i, t('ERR_INVALID_PWD')),
});

// About a person
const ZERO_DOB = '0001-01-01T00:00:00.000Z';
export const DoB = (t: Translate): Rules => ({
  required: t('Date of Birth is required'),
  validate: (value) => {
    if (!value) return t('Date of Birth is required');
    const time = new Date(value as string | Date).getTime();
    return (value !== ZERO_DOB && !(time < Date.UTC(1940, 0, 1))) || t('Invalid date of birth');
  },
});
export const Weight = (t: Translate): Rules => ({
  ...number(t('Required Field')),
  ...least(1, t('Invalid Value')),
  max: { value: 200, message: t('Invalid Value') },
  ...pattern(/^\d+\.?\d*$/, t('Invalid Value')),
});

// Money and shares
export const CustomMinAmount = (t: Translate, minimum: number): Rules => ({
  ...number(t('Amount is required.')),
  ...least(minimum, `${t('Minimum amount is')} ${minimum}`),
  ...pattern(/^[\d.]*$/, t('Please enter the valid amount required.')),
});
export const MonthlyIncome = (t: Translate): Rules => ({
  ...number(t('Take Home amount is required.')),
  ...least(10000, t('Minimum take home amount should be at least ₹10000')),
  ...pattern(/^\d*$/, t('Please enter the valid amount.')),
});
export const PremiumAmount = (t: Translate): Rules => ({
  ...number(t('Amount is required')),
  ...least(1, t('Please enter the valid amount.')),
  ...pattern(/^\d*$/, t('Please enter the valid amount.')),
});

const leastFor = (kind?: string) => (kind === 'Lumpsum' ? 1000 : 100);
export const SipDate = (t: Translate): Rules => ({
  required: t('SIP Date is required'),
  ...pattern(/^([1-9]|1\d|2[0-8])$/, t('Enter a valid SIP Date (1-28)')),
});

// Vehicles
const REGISTRATION = /^[a-z]{2,3}\d{1,3}[a-z]{0,2}\d{2,5}$/i;
const RTO_CODE = /^[a-z]{2,3}\d{1,3}$/i;
export const VehicleRegNumber = (isNew: boolean, t: Translate): Rules => ({
  required: t('Vehicle No. is required'),
  validate: (value) => {
    const text = plainText(value);
    if (REGISTRATION.test(text) || (isNew && RTO_CODE.test(text))) return true;
    return t(isNew ? 'Enter Valid RTO/Registration Number' : 'Enter Valid Registration Number');
  },
});

/** True for a whole registration number with a serial of four digits: only that is worth a look-up. */
export const isValidRegNo = (text: string): boolean => /^[a-z]{2,3}\d{1,3}[a-z]{0,2}\d{4}$/i.test(text);

/** What is wrong with an investment amount, or null. */
export function ValidateMfAmount(amount: number | string | null | undefined, kind?: string): string | null {
  const value = Number(amount);
  if (!value) return i18n.t('Amount is required');
  return value < leastFor(kind) ? i18n.t(`Minimum amount should be ${leastFor(kind)}`) : null;
}

// No screen uses what follows.

export const RequiredField = Required;

export const TextName = (t: Translate): Rules => ({
  required: t('ERR_TEXTNAME_REQ'),
  ...length(t, 3, 50),
  ...pattern(/^\w[\w\s]+$/, t('ERR_ALPHABETS_ONLY')),
});

export const Relation = (t: Translate): Rules => ({
  required: t('ERR_RELATION_REQ'),
  minLength: { value: 3, message: t('ERR_MIN_3_CHAR') },
});

export const ReferrerId = (t: Translate): Rules => ({ required: t('REQ_REFERRER_ID') });

export const OrderNo = (t: Translate): Rules => ({
  required: t('ERR_ORDERNO_REQ'),
  ...length(t, 1, 3),
  ...pattern(/\d+/, t('ERR_NUMERIC_ONLY')),
});

export const MessageTemplate = (t: Translate): Rules => ({
  required: t('ERR_TEMPLATE_REQ'),
  minLength: { value: 3, message: t('ERR_MIN_3_CHAR') },
});

export const FollowUpType = (t: Translate): Rules => ({ required: t('TYPE_REQ') });

export const FollowUpCustomType = (isCustom: boolean, t: Translate): Rules =>
  isCustom ? { required: t('CUSTOM_TYPE_REQ') } : {};

export const QuestionsCheck = (t: Translate, most = 5, fewest = 1): Rules => ({
  required: t('REQ_FIELD'),
  minLength: { value: fewest, message: t('QUESTIONS_LOW') },
  maxLength: { value: most, message: t('QUESTIONS_HIGH') },
});

export const Phone = (t: Translate): Rules => ({
  ...number(t('Phone is required.')),
  ...pattern(/^\(?(\d{3})\)?[-. ]?(\d{3})[-. ]?(\d{4})$/, t('Invalid Phone Number')),
});

export const Whatsapp = (t: Translate): Rules => pattern(/^[6-9]\d{9}$/, t('Invalid Whatsapp Number'));

export const District = (t: Translate): Rules => ({ required: t('ERR_DISTRICT') });

export const NomPerc = (t: Translate): Rules => ({
  ...number(t('Percentage is required.')),
  ...least(1, t('Invalid Percentage')),
  max: { value: 100, message: t('Invalid Percentage') },
  ...pattern(/^\d+(\.\d{1,2})?$/, t('Please enter the valid percentage')),
});

export const Percentage = (t: Translate): Rules => ({
  ...number(t('Percentage is required.')),
  max: { value: 100, message: t('Maximum Percentage 100') },
  ...pattern(/^[\d.]*$/, t('Please enter the valid percentage required.')),
});

export const Amount = (t: Translate): Rules => ({
  ...number(t('Amount is required.')),
  ...least(100, t('Minimum Amount is Rs. 100')),
  ...pattern(/^[\d.]*$/, t('Please enter the valid amount required.')),
});

export const LoanAmount = (t: Translate): Rules => ({
  ...number(t('Loan Amount is required.')),
  ...least(100000, t('Minimum Loan Amount is Rs. 100000')),
  ...pattern(/^\d*$/, t('Please enter the valid loan amount required.')),
});

export const WithdrawAmount = (t: Translate): Rules => ({
  ...number(t('Withdraw Amount is required.')),
  ...least(100, t('Minimum Withdraw Amount is Rs. 100')),
  ...pattern(/^\d*$/, t('Please enter the valid withdraw amount required.')),
});

export const RedeemValue = (t: Translate): Rules => ({
  ...number(t('Redeem Value is required.')),
  ...least(1000, t('Minimum Redeem Value is Rs. 1000')),
  ...pattern(/^\d*$/, t('Please enter the valid redeem value required.')),
});

export const MfAmount = (t: Translate, kind = ''): Rules => ({
  required: t('Amount is required'),
  ...least(leastFor(kind), t(`Minimum amount should be ${leastFor(kind)}`)),
  validate: (value) => !/^0\d/.test(plainText(value)) || t('Amount cannot start with zero'),
});

export const OldVehicleNumber = (t: Translate): Rules => ({
  required: t('Vehicle Registration No. is required'),
  ...pattern(/^[a-z]{2,3}\d{1,3}[a-z]{0,2}\d{2,4}$/i, t('Enter Valid Registration Number')),
});
