/** What each account type of the bureaus is. The texts decide whether an account is a card or a loan. */
export const accountType: Readonly<Record<string, string>> = {
  '00': 'Others',
  '01': 'AUTO LOAN',
  '02': 'HOUSING LOAN',
  '03': 'PROPERTY LOAN',
  '04': 'LOAN AGAINST SHARES/SECURITIES',
  '05': 'PERSONAL LOAN',
  '06': 'CONSUMER LOAN',
  '07': 'GOLD LOAN',
  '08': 'EDUCATIONAL LOAN',
  '09': 'LOAN TO PROFESSIONAL',
  10: 'CREDIT CARD',
  11: 'LEASING',
  12: 'OVERDRAFT',
  13: 'TWO-WHEELER LOAN',
  14: 'NON-FUNDED CREDIT FACILITY',
  15: 'LOAN AGAINST BANK DEPOSITS',
  16: 'FLEET CARD ',
  17: 'Commercial Vehicle Loan',
  18: 'Telco – Wireless',
  19: 'Telco – Broadband',
  20: 'Telco – Landline',
  23: 'GECL Secured',
  24: 'GECL Unsecured',
  31: 'Secured Credit Card',
  32: 'Used Car Loan',
  33: 'Construction Equipment Loan',
  34: 'Tractor Loan',
  35: 'Corporate Credit Card',
  36: 'Kisan Credit Card',
  37: 'Loan on Credit Card',
  38: 'Prime Minister Jaan Dhan Yojana - Overdraft',
  39: 'Mudra Loans – Shishu / Kishor / Tarun',
  40: 'Microfinance – Business Loan',
  41: 'Microfinance – Personal Loan',
  42: 'Microfinance – Housing Loan',
  43: 'Microfinance – Others',
  44: 'Pradhan Mantri Awas Yojana - Credit Link Subsidy Scheme MAY CLSS',
  45: 'P2P Personal Loan',
  46: 'P2P Auto Loan',
  47: 'P2P Education Loan',
  51: 'BUSINESS LOAN – GENERAL',
  52: 'BUSINESS LOAN –PRIORITY SECTOR – SMALL BUSINESS',
  53: 'BUSINESS LOAN –PRIORITY SECTOR – AGRICULTURE',
  54: 'BUSINESS LOAN –PRIORITY SECTOR – OTHERS',
  55: 'BUSINESS NON-FUNDED CREDIT FACILITY – GENERAL',
  56: 'BUSINESS NON-FUNDED CREDIT FACILITY – PRIORITY SECTOR – SMALL BUSINESS',
  57: 'BUSINESS NON-FUNDED CREDIT FACILITY – PRIORITY SECTOR – AGRICULTURE',
  58: 'BUSINESS NON-FUNDED CREDIT FACILITY – PRIORITY SECTOR – OTHERS',
  59: 'BUSINESS LOANS AGAINST BANK DEPOSITS',
  60: 'Staff Loan',
  61: 'Business Loan - Unsecured',
};

/**
 * The state behind each status code. All that matters is whether an account is open: the other codes name suits,
 * settlements and write-offs in their many combinations, and no screen tells them apart.
 */
const codes: Record<'ACTIVE' | 'CLOSED' | 'LEGAL', string> = {
  ACTIVE: '11 21 22 23 24 25 71 78 80 82 83 84 DEFAULTVALUE',
  CLOSED: '12 13 14 15 16 17',
  LEGAL:
    '00 30 31 32 33 34 35 36 37 38 39 40 41 42 43 44 45 46 47 48 49 50 51 52 53 54 55 56 57 58 59 60 61 62 63 64 65 ' +
    '66 67 68 69 70 72 73 74 75 76 77 79 81 85 86 87 88 89 90 91 93 94 97',
};

export const accountStatusCode: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(codes).flatMap(([state, list]) => list.split(' ').map((code) => [code, state])),
);

const lookUp = (table: Readonly<Record<string, string>>, code: string | undefined) =>
  code !== undefined && Object.hasOwn(table, code) ? table[code] : undefined;

/** What an account type is called; empty for a code that no bureau knows. */
export const retreiveAccountType = (code: string | undefined): string => lookUp(accountType, code) ?? '';

/** "ACTIVE", "CLOSED" or "LEGAL" for a status code; nothing for a status in words. */
export const statusOf = (code: string | undefined): string | undefined => lookUp(accountStatusCode, code);

/** Whether an account's row and card say "Active". */
export const isShownActive = (status: string | undefined): boolean =>
  status === 'ACTIVE' || statusOf(status) === 'ACTIVE';
