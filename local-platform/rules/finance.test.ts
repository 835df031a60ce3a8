import { userOf } from '../data/users';
import { ask, db, platform, send, sharePlatform } from '../testing';

const printed: string[] = [];
sharePlatform({ printed });

const leadOf = (key: string, ProductType = 'Loan') =>
  db().find('Lead', { ReferrerId: userOf(db(), key).Id, ProductType })!;

const offers = <Answer>(key: string, kind: string, fields: string, LeadId = leadOf(key).Id) =>
  ask<Answer>(key, `query ($LeadId: Id) { My${kind}(LeadId: $LeadId) { ${kind} { ${fields} } } }`, {
    LeadId,
  });

type Offer = { IntRateMin: number; Emi: number; SuccRate: string; MinMonIncome: number };
const loanOffers = async (key: string) =>
  (await offers<{ LoanProducts: Offer[] }>(key, 'LoanProducts', 'IntRateMin Emi SuccRate MinMonIncome'))
    .LoanProducts;

test('an instalment pays the loan off in the years asked for, and a larger one worsens the ratings', async () => {
  const excellent = (all: Offer[]) => all.filter(({ SuccRate }) => SuccRate === 'Excellent').length;
  expect(excellent(await loanOffers('highscore'))).toBeGreaterThan(0);

  await send('highscore', 'UpdateMyLoan', {
    Id: leadOf('highscore').Id,
    RequestedAmt: 1_200_000,
    Tenure: 2,
  });
  const after = await loanOffers('highscore');
  let owed = 1_200_000;
  for (let month = 0; month < 24; month += 1) owed += (owed * after[0]!.IntRateMin) / 1200 - after[0]!.Emi;
  expect(Math.abs(owed)).toBeLessThan(20);
  expect(excellent(after)).toBe(0);
});

test('no lender makes an offer below its least income', async () => {
  const least = (await loanOffers('lowscore')).map(({ MinMonIncome }) => MinMonIncome);
  expect(least.length).toBeGreaterThan(0);
  expect(Math.max(...least)).toBeLessThanOrEqual(28_000);
});

test.each(['LoanProducts', 'CreditCardProducts'])(
  "%s of another customer's lead are refused",
  async (kind) => {
    expect(await offers('lowscore', kind, 'Name', leadOf('highscore').Id)).toMatch('ERR_NO_RECORDS');
  },
);

test('a negative EMI, which would raise the largest loan, is refused', async () => {
  const { Id } = leadOf('lowscore');
  expect(await send('partner', 'UpdateMyLoan', { Id, ExistingEMI: '-5000' })).toMatch('ERR_INVALID_VALUE');
  expect(db().get('Loan', Id)?.ExistingEMI).toBe(8000);
});

test('a customer asks for Varomax, and only the partner marks it as paid', async () => {
  const apply = (PaymentStatus: string) =>
    send('lowscore', 'InsertMyLead', {
      ContactId: leadOf('lowscore').ContactId,
      ProductType: 'CreditFix',
      Finance: { ProductType: 'CreditFix', CreditFix: { PaymentStatus } },
    });
  expect(await apply('Done')).toMatch('ERR_PERMISSION');
  const { Id } = await apply('Pending');
  expect(await send('lowscore', 'UpdateCreditFix', { Id, PaymentStatus: 'Done' })).toMatch('ERR_PERMISSION');
  expect(await send('partner', 'UpdateCreditFix', { Id, PaymentStatus: 'Done' })).toEqual({ Id });
});

test("a SIP and a lumpsum are two applications, and each renews the customer's income", async () => {
  const { Mobile, FullName } = userOf(db(), 'firstloan');
  const invest = (Type: string, MonthlyIncome: number) =>
    send('firstloan', 'InsertMyLead', {
      ProductType: 'Mutual Fund',
      Contact: { Mobile, FullName, MonthlyIncome },
      Finance: { MutualFund: { Type } },
    });
  await invest('SIP', 30_000);
  expect(await invest('Lumpsum', 45_000)).toHaveProperty('Id');
  expect(await invest('SIP', 90_000)).toMatch('ERR_LEAD_ALREADY_EXISTS');
  expect(db().find('Contact', { Mobile })?.MonthlyIncome).toBe(45_000);
});

test("a section of a loan's details is saved beside the others, and nothing else with it", async () => {
  const { Id } = leadOf('lowscore');
  await send('lowscore', 'UpdateMyLoanCust', { Id, CustDetails: { FatherName: 'Babu Rao' } });
  await send('lowscore', 'UpdateMyLoanCust', {
    Id,
    Tenure: 9,
    CustDetails: { PermAddress: { Pincode: 600_017 } },
  });
  expect(db().get('Loan', Id)).toMatchObject({
    Tenure: 4,
    CustDetails: { FatherName: 'Babu Rao', PermAddress: { Pincode: 600_017 } },
  });
});

describe('papers', () => {
  const remove = (root: string, Id: string, DocType: string, FileName: string) =>
    ask(
      'partner',
      `mutation ($Id: Id, $DocType: String, $FileName: String) { ${root}(Id: $Id, DocType: $DocType, FileName: $FileName) { Id } }`,
      { Id, DocType, FileName },
    );

  test('a file stays in the store while a copied lead or its parent lists it', async () => {
    const { Id } = leadOf('partner');
    const copy = db().find('Lead', { ParentId: Id })!;
    const isStored = () => platform.core.files.has(`chat/loan/${Id}/statement.xls`);
    await remove('DeleteLoanDoc', Id, 'BankStatement', 'statement.xls');
    expect(isStored()).toBe(true);
    await remove('DeleteLoanDoc', copy.Id, 'BankStatement', 'statement.xls');
    expect(isStored()).toBe(false);
  });

  test('another file of the same name and kind gets a number, the same one sent again does not', async () => {
    const { Id } = leadOf('partner', 'Credit Card');
    const upload = (words: string) =>
      ask(
        'partner',
        `mutation ($Id: Id, $File: Upload) {
          UploadCreditCardDoc(Id: $Id, DocType: "PaySlip", FileName: "scan.jpg", File: $File) { Id }
        }`,
        { Id, File: { name: 'scan.jpg', type: 'image/jpeg', body: Buffer.from(words) } },
      );
    for (const words of ['May', 'May', 'June']) expect(await upload(words)).toEqual({ Id });
    const names = db()
      .get('CreditCard', Id)
      ?.PaySlip?.map(({ FileName }) => FileName);
    expect(names?.slice(-2)).toEqual(['scan.jpg', 'scan (2).jpg']);
  });

  test("a fund's papers come by upload alone, five of a kind, and their password is forgotten", async () => {
    const { Id } = leadOf('partner', 'Mutual Fund');
    const File = { name: 'scan.pdf', type: 'application/pdf', body: Buffer.from('%PDF-') };
    const upload = (DocType: string, FileName: string, key = 'partner') =>
      ask(
        key,
        `mutation ($Id: Id, $DocType: String, $FileName: String, $File: Upload) {
          UploadMutualDoc(Id: $Id, DocType: $DocType, FileName: $FileName, File: $File, Pass: "open-sesame") { Id }
        }`,
        { Id, DocType, FileName, File },
      );
    await send('partner', 'UpdateMyMutualFund', { Id, MutualDocs: [] });
    expect(await upload('Pan', 'aadhaar.pdf')).toMatch('Another paper has this name');
    expect(await upload('Pan', 'a.pdf', 'newpartner')).toMatch(/^ERR_/);
    for (const name of ['a', 'b', 'c', 'd']) expect(await upload('Pan', `${name}.pdf`)).toEqual({ Id });
    expect(await upload('Pan', 'e.pdf')).toMatch('Only 5 files');
    expect(await upload('Aadhaar', 'e.pdf')).toEqual({ Id });
    await remove('DeleteMutualDoc', Id, 'Pan', 'a.pdf');

    const fund = db().get('MutualFund', Id);
    expect(fund?.MutualDocs?.map(({ FileName }) => FileName).join(' ')).toBe(
      'pan.jpg aadhaar.pdf b.pdf c.pdf d.pdf e.pdf',
    );
    expect(JSON.stringify([fund, db().where('LeadHistory', { LeadId: Id }), printed])).not.toMatch('sesame');
  });
});
