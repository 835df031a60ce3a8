import { buildConfig } from '@/settings';
import { isRoleGreaterOrEqual, Roles } from '@/utils/roles';
import { getItem, setItem } from '@/utils/storage';

import { cache } from './cache';
import { startCacheCleanup, stopCacheCleanup } from './cleanup';
import { client } from './client';
import { getFeatureFlags } from './featureFlags';
import { updateRegionInfo } from './pincode';
import { fetchAndCacheRoles, fetchRolesIfStale, loadCachedRoles } from './roleLevels';

const query = jest.spyOn(client, 'query') as unknown as jest.Mock;
afterEach(() => query.mockReset());

const answer = (...ContPincodes: object[]) => ({ data: { ContPincodes: { ContPincodes } } });
const level = (Level: number) => ({
  data: {
    Roles: {
      Roles: [
        { Name: 'Regional', Level },
        { Name: 'POS', Level: 0 },
        { Name: null, Level: 5 },
      ],
    },
  },
});

describe('postal codes', () => {
  const chennai = { District: 'CHENNAI NORTH', StateName: 'TAMIL NADU' };

  test('fill in the first place found, or say that there is none', async () => {
    const setRegion = jest.fn();
    query
      .mockResolvedValueOnce(answer(chennai, { District: 'Other' }))
      .mockResolvedValueOnce(answer())
      .mockRejectedValueOnce(new Error('ERR_NO_RECORDS'));
    await updateRegionInfo('600001', { i: 1 }, setRegion);
    await updateRegionInfo('999999', null, setRegion);
    await updateRegionInfo('999998', null, setRegion);
    const none = { District: '', State: '', i: 1, msg: 'Invalid Pincode' };
    expect(setRegion.mock.calls).toEqual([
      [{ District: 'Chennai North', State: 'TAMIL NADU', i: 2, msg: '' }],
      [none],
      [none],
    ]);
    expect(query.mock.calls[0][0]).toMatchObject({
      variables: { Filters: { Conditions: ['Pincode,=,600001'] } },
      fetchPolicy: 'cache-first',
    });
  });

  test('only the newest question of a form counts', async () => {
    const [setRegion, setBusy] = [jest.fn(), jest.fn()];
    let answerFirst: (value: unknown) => void;
    const slow = new Promise((resolve) => (answerFirst = resolve));
    query.mockReturnValueOnce(slow).mockResolvedValueOnce(answer());
    const first = updateRegionInfo('600001', null, setRegion, setBusy);
    await updateRegionInfo('600002', null, setRegion, setBusy);
    answerFirst!(answer(chennai));
    await first;
    expect(setRegion).toHaveBeenCalledTimes(1);
    expect(setRegion).toHaveBeenCalledWith(expect.objectContaining({ msg: 'Invalid Pincode' }));
    expect(setBusy).toHaveBeenLastCalledWith(false);
  });

  test('a failed look-up leaves the form as it was, and nothing but six digits is sent', async () => {
    const [setRegion, setBusy] = [jest.fn(), jest.fn()];
    query.mockRejectedValueOnce(new Error('Request timeout'));
    await expect(updateRegionInfo('600001', null, setRegion, setBusy)).rejects.toThrow('Request timeout');
    expect(setBusy.mock.calls).toEqual([[true], [false]]);
    await updateRegionInfo('1,or,1', null, setRegion, setBusy);
    expect(query).toHaveBeenCalledTimes(1);
    expect(setRegion).not.toHaveBeenCalled();
    expect(setBusy).toHaveBeenLastCalledWith(false);
  });
});

test('role levels come from the server, and from the phone when it does not answer', async () => {
  query.mockResolvedValueOnce(level(1200));
  await fetchAndCacheRoles();
  expect(Roles).toMatchObject({ Regional: 1200, POS: 1000 });
  expect(isRoleGreaterOrEqual('Regional', 'POS')).toBe(true);

  for (const restore of [loadCachedRoles, fetchAndCacheRoles, fetchRolesIfStale]) {
    delete Roles.Regional;
    query.mockRejectedValueOnce(new Error('Network request failed'));
    await restore();
    expect(Roles.Regional).toBe(1200);
  }

  const cached = await getItem<{ fetchedAt: number }>('cachedRoleLevels');
  await setItem('cachedRoleLevels', { ...cached, fetchedAt: Date.now() - 86_400_001 });
  query.mockReset().mockResolvedValueOnce(level(1300));
  await fetchRolesIfStale();
  expect(Roles.Regional).toBe(1300);
});

test('the loan flag follows the configured user name', () => {
  expect(getFeatureFlags({ UserName: '' }).hideLoan).toBe(false);
  buildConfig.hideLoanUserName = 'Asha';
  expect(getFeatureFlags({ UserName: ' ASHA ' }).hideLoan).toBe(true);
  expect(getFeatureFlags({ UserName: 'bala' }).hideLoan).toBe(false);
  expect(getFeatureFlags(null).hideLoan).toBe(false);
  buildConfig.hideLoanUserName = '';
});

test('a cache that has grown too large loses its lists and what only they held', () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const lead = { __typename: 'Lead', Id: 'x', Notes: '' };
  const fill = (length: number) => {
    cache.restore({
      ROOT_QUERY: { __typename: 'Query', 'MyLeads({})': { Leads: [{ __ref: '_lead_x' }] }, Count: 1 },
      _lead_x: lead,
    });
    const missing = length - JSON.stringify(cache.extract()).length;
    cache.restore({ ...cache.extract(), _lead_x: { ...lead, Notes: 'n'.repeat(missing) } });
  };
  startCacheCleanup();
  fill(5_242_880);
  jest.advanceTimersByTime(300_000);
  expect(cache.extract()).toHaveProperty('_lead_x');
  fill(5_242_881);
  jest.advanceTimersByTime(300_000);
  expect(cache.extract()).toEqual({ ROOT_QUERY: { __typename: 'Query', Count: 1 } });
  stopCacheCleanup();
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
