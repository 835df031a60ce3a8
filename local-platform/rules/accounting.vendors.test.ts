import { entryTypeOf } from '../data/ledger';
import { userOf } from '../data/users';
import { sumOf } from '../engine/amounts';
import { ask, db, platform, sharePlatform } from '../testing';
import { paise } from './accounting.books';
import { signedPaise } from './ledger';

sharePlatform();

const vendor = () => db().find('CompanyVendor', { VendorName: 'Annapoorna Couriers' })!;

test('each balance follows from the one before', () => {
  const breaks = db()
    .all('CompanyBankAccount')
    .flatMap(({ Id }) =>
      db()
        .where('BankLedger', { CompanyBankAccountId: Id })
        .toSorted((one, other) => one.SequenceNo! - other.SequenceNo!)
        .filter(
          (line, at, lines) =>
            at && paise(line.Balance) !== paise(lines[at - 1]!.Balance) + signedPaise(line),
        ),
    );
  expect(db().all('BankLedger').length).toBeGreaterThanOrEqual(2000);
  expect(breaks).toEqual([]);
});

test('the sum covers all pages of what the filter and the rights leave', async () => {
  const { CompanyBankAccountId } = db().all('BankLedger')[0]!;
  const total = (Direction: string) =>
    sumOf(db().where('BankLedger', { CompanyBankAccountId, Direction }), ({ Amount }) => paise(Amount));
  const query = 'query ($Filters: Filters) { MyBankLedgers(Filters: $Filters) { Sum } }';
  const Filters = {
    Conditions: [`CompanyBankAccountId,=,${CompanyBankAccountId}`],
    Pagination: { Skip: 20, Count: 20 },
  };
  expect(await ask('accountant', query, { Filters })).toEqual({
    Sum: (total('Credit') - total('Debit')) / 100,
  });
  expect(await ask('partner', query, { Filters })).toEqual({ Sum: 0 });
});

test('a partner finds neither vendors nor those who may be paid', async () => {
  expect(await ask('partner', '{ MyCompanyVendors { Count } }')).toEqual({ Count: 0 });
  expect(await ask('partner', '{ KycVerifiedUsers { Count } }')).toBe('ERR_PERMISSION');
});

test.each([
  ['a user without KYC', () => ({ UserId: userOf(db(), 'newpartner').Id })],
  ['a credit type as its purpose', () => ({ DefaultPurposeId: entryTypeOf(db(), 'Interest Received') })],
  ['a negative limit', () => ({ MonthlyLimit: -1 })],
])('a vendor cannot have %s', async (_name, values) => {
  const Input = { Id: vendor().Id, ...values() };
  expect(
    await ask('accountant', 'mutation ($Input: Map) { ModifyCompanyVendor(Input: $Input) { Id } }', {
      Input,
    }),
  ).toContain('ERR_INVALID_VALUE');
});

test('a paper is kept privately, and only from those who keep these books', async () => {
  const upload = (key: string, type: string) =>
    ask(
      key,
      'mutation ($Input: UploadVendorKycDocInput!, $File: Upload) { UploadVendorKycDoc(Input: $Input, File: $File) { Success } }',
      {
        Input: { VendorId: vendor().Id, DocType: 'KYC' },
        File: { name: 'KYC-1', type, body: Buffer.from('paper') },
      },
    );
  expect([
    await upload('partner', 'image/png'),
    await upload('accountant', 'text/html'),
    await upload('accountant', 'image/png'),
  ]).toEqual(['ERR_NO_RECORDS', { Success: false }, { Success: true }]);
  const names = vendor().KycDocs!.map(({ FileName }) => FileName!);
  const { files } = platform.core;
  expect(names.map((name) => [!!files.kept(name), files.has(name)])).toEqual([[true, false]]);
});
