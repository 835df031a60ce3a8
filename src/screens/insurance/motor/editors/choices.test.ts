import { addonChanges, amountProblem } from './choices';

test.each([
  ['Electrical', '1000', ''],
  ['BiFuel', '1000', 'Minimum amount is 10000'],
  ['Electrical', '50000', ''],
  ['Electrical', '50001', 'Maximum amount is 50000'],
  ['Electrical', '12,000', ''],
  ['Electrical', '5 lakh', 'Please enter a valid number'],
  ['Electrical', '', 'Amount is required'],
])('%s for "%s": %s', (accessory, text, problem) => expect(amountProblem(accessory, text)).toBe(problem));

test.each([
  [false, undefined, undefined],
  [false, 'No Driving License', 'No Driving License'],
  [true, 'No Driving License', 'No Driving License'],
  [true, undefined, null],
])('with the cover %s and the reason %s, %s is sent', (PersonalAccident, reason, sent) => {
  expect(addonChanges({ PersonalAccident }, reason).CpaExReason).toBe(sent);
});
