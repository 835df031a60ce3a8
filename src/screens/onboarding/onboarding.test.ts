import { i18n } from '@/translations';

import { noticeOf, obstacleOf, papers } from './papers/papers';
import { standingOf } from './start/standing';
import { headerMessage, sectionsOf } from './status/sections';

const [sent, none] = ['SUBMITTED', 'NOT_SUBMITTED'];

test.each([
  [[none, none, none, none, none], 'Complete Your\nKYC and Start Exploring'],
  [[sent, sent, sent, sent, sent], 'Your KYC is being reviewed.'],
  [[sent, none, none, sent, none], 'PAN, Aadhaar and Bank details pending. Fill them to complete KYC!'],
  [[sent, 'REJECTED', sent, sent, sent], 'PAN details pending. Fill them to complete KYC!'],
])('the header of %j', ([Status, PanStatus, AadhaarStatus, EducationStatus, BankStatus], message) => {
  const me = { Profile: { Status }, Kyc: { PanStatus, AadhaarStatus, EducationStatus, BankStatus } };
  expect(headerMessage(sectionsOf(me), (key) => i18n.t(key))).toBe(message);
});

test('a KYC that was rejected as a whole reads as being reviewed', () => {
  const Kyc = {
    Status: 'REJECTED',
    PanStatus: sent,
    AadhaarStatus: sent,
    EducationStatus: sent,
    BankStatus: sent,
  };
  const sections = sectionsOf({ Kyc, Profile: { Status: sent } });
  expect(headerMessage(sections, (key) => i18n.t(key))).toBe('Your KYC is being reviewed.');
});

test('a verified KYC completes only the sections that were sent', () => {
  const sections = sectionsOf({ Kyc: { Status: 'VERIFIED', PanStatus: sent, BankStatus: 'REJECTED' } });
  expect(sections.map(({ shown }) => shown)).toEqual([none, 'VERIFIED', none, none, 'REJECTED']);
});

test.each([
  ['POS', 'VERIFIED', sent, 'Quiz', 'Take the POSP Test', 'pendingKyc', true],
  ['POS', 'VERIFIED', sent, 'Active', 'Congrats!!', 'posCertificate', true],
  ['TL', 'VERIFIED', sent, undefined, 'Congrats!!', undefined, true],
  ['POS', 'PENDING_VERIFICATION', sent, 'Kyc', undefined, 'pendingKyc', false],
  ['User', 'VERIFIED', sent, 'Quiz', 'Congrats!!', 'completedKyc', true],
  ['User', 'VERIFIED', none, 'Kyc', 'KYC Pending', 'pendingKyc', false],
  ['User', none, none, 'Kyc', 'To onboard as a POSP', undefined, false],
])('the start screen of %s with %s, %s at %s', (Role, kyc, profile, stage, ...expected) => {
  const me = { Role, Kyc: { Status: kyc }, Profile: { Status: profile }, PosInsurance: { Status: stage } };
  const { texts, picture, mayConvert } = standingOf(me);
  expect([texts.title, picture, mayConvert]).toEqual(expected);
});

test.each([
  [['filed'], true, true],
  [['filed'], false, false],
  [[''], true, false],
  [['picked'], false, true],
  [['picked', ''], true, false],
  [['picked', 'filed'], false, true],
  [['picked filed'], false, true],
])('a paper with the sides %j, changed %s, can be sent: %s', (states, isChanged, canBeSent) => {
  const sides = states.map((state) => ({
    isPicked: state.includes('picked'),
    isOnFile: state.includes('filed'),
  }));
  expect(!obstacleOf(sides, { isValid: true, isChanged })).toBe(canBeSent);
  expect(obstacleOf(sides, { isValid: false, isChanged })).toBeDefined();
});

test('a form opens with a word on its status, but not the PAN’s', () => {
  expect(noticeOf(papers.bank, { BankStatus: 'REJECTED' })).toBe('REJECTED');
  expect(noticeOf(papers.bank, { BankStatus: sent, Status: 'VERIFIED' })).toBe('VERIFIED');
  expect(noticeOf(papers.bank, { BankStatus: sent, Status: sent })).toBe('');
  expect(noticeOf(papers.pan, { PanStatus: 'REJECTED' })).toBe('');
});
