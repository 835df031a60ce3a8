import { alertOf, complaintAbout, draftOf, inputOf } from './visit';

const stored = {
  RealEstateProjId: 'p',
  CustomerName: 'Uma Rao',
  CustomerMobile: '9876501234',
  VisitDate: new Date(2026, 11, 17).toISOString(),
  VisitTime: '14:30',
};
const draft = draftOf(stored, [{ Id: 'p', ProjectName: 'Palm Grove' }]);

test('a visit is sent as it was stored, whatever the hour of the chosen day', () => {
  expect(inputOf({ ...draft, customerName: ' Uma Rao ', visitDate: new Date(2026, 11, 17, 23, 50) })).toEqual(
    stored,
  );
});

test('the alert names the visit and who booked it', () => {
  expect(alertOf('update', draft, { FullName: '', UserName: 'asha' }).Targs.Body).toBe(
    'Uma Rao | Palm Grove | 17 Dec 2026 at 02:30 PM | Booked by: asha',
  );
});

test.each([
  [{ project: { Id: '', ProjectName: '' }, customerName: '' }, 'Please select a project.'],
  [{ customerName: '  ', customerMobile: '' }, 'Please enter customer name.'],
  [{ customerMobile: '987650123' }, 'Enter a valid 10-digit mobile number.'],
  [{}, undefined],
])('%j gives %s', (change, complaint) => expect(complaintAbout({ ...draft, ...change })).toBe(complaint));
