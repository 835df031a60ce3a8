import { userOf } from '../data/users';
import { ask, db, idOf, platform, sharePlatform } from '../testing';

sharePlatform({ fresh: true });

const send = (key: string, field: string, Input: object, selection = '{ Id }') =>
  ask<{ Id: string }>(key, `mutation ($Input: Map) { ${field}(Input: $Input) ${selection} }`, { Input });

const Contact = { FullName: 'Uma Rao', Mobile: '9876501234' };
const newLead = (key: string, ProductType = 'Plots') => send(key, 'InsertMyLead', { ProductType, Contact });
const plot = (Status = 'Available') => db().find('Plot', { Status })!.Id;
const book = (key: string, LeadId: string, ...ids: string[]) =>
  send(key, 'BookPlotsWithLead', { LeadId, Plots: ids.map((PlotId) => ({ PlotId })) }, '');
const decide = (key: string, whom: string, Status: string) =>
  send(key, 'ApproveReferral', { UserId: idOf(whom), Status });

test('a booking is all or nothing, and earns for the seller and those above', async () => {
  const { Id: LeadId } = await newLead('partner');
  const free = plot();
  const earned = () => db().where('PlotUserCommission', { LeadId });
  expect(await book('partner', LeadId, free, plot('Hold'))).toMatch('ERR_PLOT_NOT_AVAILABLE');
  expect(await book('newpartner', LeadId, free)).toBe('ERR_PERMISSION');
  expect([db().get('Plot', free)?.Status, earned()]).toEqual(['Available', []]);

  expect(await book('partner', LeadId, free)).toBe(true);
  expect(earned()).toMatchObject(
    ['partner', 'bl', 'tl'].map((key) => ({ UserId: idOf(key), Status: 'Pending' })),
  );
  expect(await newLead('partner')).toEqual({ Id: expect.any(String) });

  await send('superadmin', 'DeleteMyLead', { Id: LeadId });
  expect(earned()).toEqual([]);
});

test.each([
  ['referred', {}, 'ERR_REFERRAL_NOT_APPROVED'],
  ['rejected', {}, 'ERR_REFERRAL_NOT_APPROVED'],
  ['referred', { ReferrerId: null, ReferralStatus: 'Approved' }, 'ERR_REFERRAL_REQUIRED'],
])('%s with %j gets no plot by any way', async (key, values, code) => {
  db().update('User', idOf(key), values);
  const { Id } = await newLead(key, 'Loan');
  const LeadPlots = [{ PlotId: plot() }];
  expect([
    await newLead(key),
    await book(key, Id, plot()),
    await send(key, 'UpdateMyLead', { Id, LeadPlots }),
    await send(key, 'InsertMyLead', { ProductType: 'Bonds', Contact, LeadPlots }),
  ]).toEqual([code, code, code, code]);
});

test('only the referrer decides, and once', async () => {
  expect(await decide('bl', 'referred', 'Approved')).toBe('ERR_PERMISSION');
  expect(await decide('referred', 'referred', 'Approved')).toBe('ERR_PERMISSION');
  expect(await decide('partner', 'referred', 'Maybe')).toBe('ERR_INVALID_STATUS');
  await decide('partner', 'referred', 'Approved');
  expect(await decide('partner', 'referred', 'Rejected')).toMatch('ERR_ALREADY_DECIDED');
  expect(userOf(db(), 'referred')).toMatchObject({
    ReferralStatus: 'Approved',
    RequiresReferralApproval: true,
  });
  expect(await book('referred', (await newLead('referred')).Id, plot())).toBe(true);
});

test('a visit belongs to who booked it, and goes only when it is named', async () => {
  const { Id: _id, ...seeded } = db().all('SiteVisit')[0]!;
  const { Id } = await send('newpartner', 'InsertSiteVisit', seeded);
  expect(db().get('SiteVisit', Id)?.UserId).toBe(idOf('newpartner'));

  const remove = (key: string, Conditions: string[]) =>
    ask<{ Id: string }>(key, 'mutation ($Filters: Filters) { DeleteSiteVisit(Filters: $Filters) { Id } }', {
      Filters: { Conditions },
    });
  expect(await send('bl', 'UpdateSiteVisit', { Id, CustomerName: 'Other' })).toBe('ERR_PERMISSION');
  expect(await remove('partner', [`Id,=,${Id}`])).toBe('ERR_PERMISSION');
  expect(await remove('newpartner', [])).toBe('ERR_INVALID_FILTERS');
  expect(await remove('newpartner', [`Id,=,${Id}`])).toEqual({ Id });
});

test('an alert reaches only the named roles above its sender', async () => {
  const Input = { Title: 'Hello', Upline: true, Roles: ['BC', 'CP', 'POS'], Targs: { Body: 'There' } };
  await send('partner', 'SendAlert', Input, '');
  expect(db().where('InboxAlert', { Title: 'Hello' })).toMatchObject([
    { UserId: idOf('bc'), Message: 'There' },
  ]);
});

test('the map page shows its query as text', async () => {
  const page = await fetch(`${platform.url}maps/search/?api=1&query=${encodeURIComponent('<b>Palm')}`);
  expect(await page.text()).toMatch(/&(lt|#60);b&(gt|#62);Palm/);
});
