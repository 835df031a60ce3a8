import { db, idOf, send, sharePlatform } from '../testing';

sharePlatform();

test('a follow-up belongs to people of its lead, who alone add and change it', async () => {
  const lead = db().find('Lead', { ReferrerId: idOf('partner') })!;
  const input = {
    LeadId: lead.Id,
    Type: 'Call',
    StartDate: '2030-01-05T10:00:00.000Z',
    // The form sends its field's choice along; it must not rename anybody.
    Owner: { UserName: { value: 'x', label: 'x | y' } },
  };
  expect(await send('newpartner', 'InsertMyFollowup', input)).toMatch('ERR_PERMISSION');
  const made = await send(
    'partner',
    'InsertMyFollowup',
    input,
    'Id Status Owner { UserName } FollowupType { Name }',
  );
  expect(made).toMatchObject({ Status: 'Open', Owner: { UserName: 'asha' }, FollowupType: { Name: 'Call' } });

  const { Id } = made;
  const done = { Id, Status: 'Completed', LeadId: 'another' };
  expect(await send('newpartner', 'UpdateMyFollowup', done)).toMatch('ERR_PERMISSION');
  expect(await send('partner', 'UpdateMyFollowup', { Id, Status: 'Whatever' })).toMatch('ERR_INVALID_VALUE');
  const handed = { Id, OwnerId: idOf('newpartner') };
  expect(await send('partner', 'UpdateMyFollowup', handed)).toMatch('ERR_PERMISSION');
  expect(await send('partner', 'UpdateMyFollowup', done, 'Status LeadId')).toMatchObject({
    Status: 'Completed',
    LeadId: lead.Id,
  });
});
