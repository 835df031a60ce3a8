import { userOf } from '../data/users';
import { ask, db, idOf, platform, sharePlatform } from '../testing';

const printed: string[] = [];
sharePlatform({ printed });

test('a submission belongs to its sales person and those above, and only its status changes', async () => {
  const { Id, Name } = db().find('LeadFormSubmission', { SalesPersonId: idOf('partner') })!;
  const send = (key: string, verb: string, Input: object) =>
    ask(key, `mutation ($Input: Map!) { ${verb}LeadFormSubmission(Input: $Input) { Id } }`, {
      Input: { Id, ...Input },
    });
  expect(await send('tc', 'Update', { Status: 'Viewed' })).toMatch(/^ERR_/);
  expect(await send('tc', 'Remove', {})).toMatch(/^ERR_/);
  expect(await send('partner', 'Update', { Status: 'Lost' })).toBe('ERR_INVALID_STATUS');
  await send('partner', 'Update', { Status: 'Viewed', Name: 'Somebody' });
  await send('bl', 'Update', { Status: 'Converted' });
  expect(db().get('LeadFormSubmission', Id)).toMatchObject({ Name, Status: 'Converted' });
});

test('an upload is in no library but that of its owner', async () => {
  const { Id } = db().insert('Poster', { OwnerId: idOf('partner') });
  const library = async (key: string) =>
    JSON.stringify(await ask(key, '{ PostersWithImageURLs { Posters { Id } } }'));
  expect(await library('partner')).toContain(Id);
  expect(await library('bl')).not.toContain(Id);
});

test('the renderers want a token and a language that the record has', async () => {
  const token = platform.core.sessions.issue(userOf(db(), 'partner'));
  const { PresentationId } = db().find('PresentationHtml', { Language: 'English' })!;
  const status = async (rest: string) =>
    (await fetch(`${platform.url}presentationImg?id=${PresentationId}&fType=pdf&${rest}`)).status;
  const asked = [`token=${token}&lang=English`, `token=${token}&lang=Latin`, 'token=x&lang=English'];
  expect(await Promise.all(asked.map(status))).toEqual([200, 404, 401]);
});

test('a form that is sent wrongly comes back escaped, and stores nothing', async () => {
  const address = `${platform.url}leadform?id=${db().all('LeadForm')[0]!.Id}&sp=${idOf('partner')}`;
  const answer = await fetch(address, {
    method: 'POST',
    body: new URLSearchParams({ Name: '"><b>', Mobile: '12' }),
  });
  expect(answer.status).toBe(400);
  expect(await answer.text()).toContain('value="&#34;&#62;&#60;b&#62;"');
  expect(db().find('LeadFormSubmission', { Mobile: '12' })).toBeUndefined();
});

test('greetings go to own contacts only', async () => {
  const { Id, Email } = db().find('Contact', { OwnerId: idOf('partner') })!;
  const greet = (key: string) =>
    ask(key, `mutation { SendBirthdayEmails(contactIds: ["${Id}"], templateName: "Birthday Joy") }`);
  expect([await greet('tc'), await greet('partner')]).toEqual(['ERR_PERMISSION', true]);
  expect(printed.filter((line) => line.includes(`${Email}`))).toHaveLength(1);
});
