import { addDays, momentOf, today } from '../engine/clock';
import { ask, db, idOf, send, sharePlatform } from '../testing';

sharePlatform();

const next = (key: string, ...Conditions: string[]) =>
  ask(key, 'query ($Filters: Filters) { MyRuzuraro(Filters: $Filters) { Id } }', { Filters: { Conditions } });

test('the next call is the own one that waited longest, until none is left', async () => {
  const [first, second] = db()
    .where('Ruzuraro', { TcallerId: idOf('tc'), Status: 'Login' })
    .toSorted((a, b) => Date.parse(a.UpdatedAt!) - Date.parse(b.UpdatedAt!))
    .map(({ Id }) => ({ Id }));
  expect(await next('tl', 'Status,=,Login')).toBe('ERR_NO_RECORDS');
  expect(await next('tc', 'Status,=,Login')).toEqual(first);
  await send('tc', 'UpdateMyRuzuraro', { ...first, Status: 'Login' });
  expect(await next('tc', 'Status,=,Login')).toEqual(second);
  await Promise.all(
    [first, second].map((call) => send('tl', 'UpdateMyRuzuraro', { ...call, Status: 'Skip' })),
  );
  expect(await next('tc', 'Status,=,Login')).toBe('ERR_NO_RECORDS');
});

test('a range of changes ends at the midnight with which its bound begins', async () => {
  const day = addDays(today(), -100);
  const { Id } = db().insert('Ruzuraro', { TcallerId: idOf('tc'), UpdatedAt: momentOf(day, 9) });
  expect(await next('tc', `UpdatedAt,<=,${day}`)).toBe('ERR_NO_RECORDS');
  expect(await next('tc', `UpdatedAt,<=,${addDays(day, 1)}`)).toEqual({ Id });
});

test('a campaign call is changed only by its caller and those above, to a known status', async () => {
  const { Id } = db().find('Ruzuraro', { TcallerId: idOf('tc'), Status: 'DND' })!;
  const foreign = db()
    .all('Ruzuraro')
    .find(({ TcallerId }) => TcallerId !== idOf('tc'))!;
  const refusals = await Promise.all([
    send('partner', 'UpdateMyRuzuraro', { Id, Status: 'Skip' }),
    send('tc', 'UpdateMyRuzuraro', { Id: foreign.Id, Status: 'Skip' }),
    send('tc', 'UpdateMyRuzuraro', { Id, Status: 'Sold' }),
    send('tc', 'UpdateMyRuzuraro', { Id, TcallerId: foreign.TcallerId }),
  ]);
  expect(refusals).toEqual(refusals.map(() => expect.stringMatching(/^ERR_/)));
  expect(db().get('Ruzuraro', Id)).toMatchObject({ Status: 'DND', TcallerId: idOf('tc') });
});

test('a leader deals contacts out, and a telecaller cannot take those of another', async () => {
  const { Id } = db()
    .all('Tcontact')
    .find(({ AssigneeId }) => AssigneeId !== idOf('tc'))!;
  const deal = (key: string) =>
    ask(
      key,
      'mutation ($a: [Id!]!, $b: [Id!]!) { InsertMyRuzuraros(Tcontacts: $a, Ruzuraroers: $b) { Count } }',
      {
        a: [Id],
        b: [idOf('tc')],
      },
    );
  expect(await deal('tc')).toMatch(/^ERR_/);
  expect(await deal('tl')).toEqual({ Count: 1 });
  expect(db().where('Ruzuraro', { TcontactId: Id, TcallerId: idOf('tc') })).toMatchObject([
    { Status: 'Pending' },
  ]);
});

test('a call to a lead is a record of its own and moves the lead', async () => {
  const { Id } = db().find('Lead', { OwnerId: idOf('tc'), Status: 'New' })!;
  const entries = db().where('LeadHistory', { LeadId: Id }).length;
  expect(await send('partner', 'InsertMyLeadCall', { Id, Status: 'Busy' })).toMatch(/^ERR_/);
  expect(await send('tc', 'InsertMyLeadCall', { Id, Status: 'Sold' })).toBe('ERR_INVALID_STATUS');

  const answer = await send('tc', 'InsertMyLeadCall', { Id, Status: 'Busy', Duration: 12 });
  expect(answer).not.toEqual({ Id });
  expect(db().where('LeadCall', { LeadId: Id })).toMatchObject([{ ...(answer as object), Duration: 12 }]);
  expect(db().get('Lead', Id)?.Status).toBe('Busy');
  await send('tc', 'InsertMyLeadCall', { Id, Status: 'Busy' });
  expect(db().where('LeadHistory', { LeadId: Id })).toHaveLength(entries + 2);
});

test('what was said stands in the history, and the time to call back once among the follow-ups', async () => {
  const planned = (LeadId: string) => db().where('Followup', { LeadId, OwnerId: idOf('tc') });
  const { Id } = db()
    .where('Lead', { TcallerId: idOf('tc'), ReferrerId: idOf('partner') })
    .find((lead) => lead.Status !== 'Followup' && !planned(lead.Id).length)!;
  const history = (key: string) =>
    ask(
      key,
      'query ($Filters: Filters) { MyLeadHistorys(Filters: $Filters) { LeadHistorys { Value User { UserName } } } }',
      { Filters: { Conditions: [`LeadId,=,${Id}`], Sort: [{ Field: 'CreatedAt', Order: 'desc' }] } },
    );
  const StartDate = momentOf(addDays(today(), 3), 16.5);
  const said = { Status: 'Followup', Notes: 'After the festival', CallbackAt: StartDate, Duration: 42 };
  const record = (CallbackAt: string) => send('tc', 'InsertMyLeadCall', { ...said, Id, CallbackAt });

  expect(await record('soon')).toMatch('ERR_INVALID_VALUE');
  await record(StartDate);
  expect(await history('partner')).toMatchObject({
    LeadHistorys: { 0: { Value: said, User: { UserName: 'bala' } } },
  });
  expect(await history('newpartner')).toEqual({ LeadHistorys: [] });

  await record(StartDate);
  expect(planned(Id)).toMatchObject([{ Type: 'Call', Status: 'Open', StartDate, Notes: said.Notes }]);
  await send('tc', 'UpdateMyFollowup', { Id: planned(Id)[0]?.Id, Status: 'Completed' });
  const later = momentOf(addDays(today(), 5), 11);
  await record(later);
  expect(planned(Id)).toMatchObject([
    { Status: 'Completed', StartDate },
    { Status: 'Open', StartDate: later },
  ]);
});
