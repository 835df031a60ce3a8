import { platform, sharePlatform } from '../testing';

sharePlatform();

const user = (Mobile: string) => platform.core.db.find('User', { Mobile })!;
const [partner, stranger] = ['9000000007', '9000000008'] as const;

async function send(mobile: string, field: string, Input: object) {
  const query = `mutation ($Input: Map) { ${field}(Input: $Input) { Id Status LeadId Owner { UserName } FollowupType { Name } } }`;
  const request = { query, variables: { Input } };
  const { data, errors } = await platform.core.graph.run(request, platform.core.callFor(user(mobile)));
  return errors?.[0]?.message ?? (data as Record<string, Record<string, unknown>>)[field]!;
}

test('a follow-up belongs to people of its lead, who alone add and change it', async () => {
  const { db } = platform.core;
  const lead = db.find('Lead', { ReferrerId: user(partner).Id })!;
  const input = {
    LeadId: lead.Id,
    Type: 'Call',
    StartDate: '2030-01-05T10:00:00.000Z',
    // The form sends its field's choice along; it must not rename anybody.
    Owner: { UserName: { value: 'x', label: 'x | y' } },
  };
  expect(await send(stranger, 'InsertMyFollowup', input)).toMatch('ERR_PERMISSION');
  const made = await send(partner, 'InsertMyFollowup', input);
  expect(made).toMatchObject({ Status: 'Open', Owner: { UserName: 'asha' }, FollowupType: { Name: 'Call' } });

  const { Id } = made as { Id: string };
  const done = { Id, Status: 'Completed', LeadId: 'another' };
  expect(await send(stranger, 'UpdateMyFollowup', done)).toMatch('ERR_PERMISSION');
  expect(await send(partner, 'UpdateMyFollowup', { Id, Status: 'Whatever' })).toMatch('ERR_INVALID_VALUE');
  const handed = { Id, OwnerId: user(stranger).Id };
  expect(await send(partner, 'UpdateMyFollowup', handed)).toMatch('ERR_PERMISSION');
  expect(await send(partner, 'UpdateMyFollowup', done)).toMatchObject({
    Status: 'Completed',
    LeadId: lead.Id,
  });
});
