import { isNewerDue } from '../report/dates';
import { customerInput, leadInput, type LeadValues } from './input';

const born = new Date(1990, 4, 3);

test('a customer sends the code of his state and an English date', () => {
  const input = customerInput({
    FirstName: 'Latha',
    DateOfBirth: born,
    State: 'Tamil Nadu',
    Pincode: '600017',
  });
  expect(input).toMatchObject({
    CreditReport: {
      FirstName: 'Latha',
      DateOfBirth: '03-May-1990',
      State: '33',
      Pincode: '600017',
      Gender: 1,
    },
    Institution: 'Experian',
    Type: 'Normal',
  });
  expect(customerInput({ State: 'Odisha' }).CreditReport).toMatchObject({ State: '', DateOfBirth: '' });
});

const request = { Id: 'lead', Institution: 'Equifax', SkipOtp: false } as const;
test.each<[LeadValues, object]>([
  [
    { FullName: 'Asha Devi Raman', DoB: born.toISOString(), State: 'Delhi' },
    { FirstName: 'Asha', SurName: 'Raman', DateOfBirth: '03-May-1990', State: '07' },
  ],
  [
    { FullName: 'Asha', Pan: 'wrong' },
    { FirstName: 'Asha', SurName: '', Pan: 'wrong', DateOfBirth: '' },
  ],
])("a lead's request carries the form as it is: %j", (values, sent) => {
  expect(leadInput(values, request)).toMatchObject({ Id: 'lead', CreditReport: { ...sent, SkipOtp: false } });
  expect(leadInput(values, { ...request, Id: '' })).not.toHaveProperty('Id');
});

test.each([
  ['2026-05-05', '2026-06-05', false],
  ['2026-05-05', '2026-06-06', true],
  ['2026-01-31', '2026-02-06', true],
  ['2026-12-10', '2027-01-05', false],
  ['2026-12-10', '2027-01-06', true],
])('a report of %s can be renewed on %s: %s', (made, today, isDue) => {
  expect(isNewerDue(new Date(made), new Date(`${today}T09:00:00`))).toBe(isDue);
});
