/*
 * These tests pin how a picked file's name turns into an upload part, a stored path, a request
 * address and a name in the phone's downloads. Most of them are plain calls with no state between
 * them. The last one depends on order: it leaves a name in the device store, loads the module anew
 * over that same store and follows which names are handed out.
 */
import * as deviceStore from '@/platform/deviceStore';
import { makeUploadFile as makeWebFile } from '@/platform/uploadFile.web';
import { serverConfig } from '@/settings';

import {
  generateRNFile,
  getChatFileUrl,
  getFileExtention,
  getHierUserNames,
  getRequestUrl,
  getUserList,
  safeFileName,
  savedFileName,
  sendUnderOneName,
} from './uploads';

// Host, query and fragment are cut off before the last path segment is searched, so neither ".com"
// nor "?t=12.png" counts as an ending. Escapes are not decoded, and an ending of eleven letters is
// one too long.
test.each([
  ['https://cdn.example.com/lead/7/PolicyCopy', undefined],
  ['https://cdn.example.com', undefined],
  ['https://cdn.example.com/a.b/statement.PDF?t=12.png', 'PDF'],
  ['https://cdn.example.com/x.tar.gz#page.2', 'gz'],
  ['https://cdn.example.com/x.pdf%2F..%2Fevil', undefined],
  ['https://cdn.example.com/x.p d', undefined],
  ['https://cdn.example.com/x.abcdefghijk', undefined],
  ['https://cdn.example.com/x.', undefined],
])('the ending of %s is %s', (address, ending) => expect(getFileExtention(address)).toBe(ending));

// Separators go first, which turns "../../etc/passwd" into "....etcpasswd"; the leading pairs of
// dots are then dropped. A name with nothing left becomes "upload".
test.each([
  ['../../etc/passwd', 'etcpasswd'],
  ['..\\..\\x.pdf', 'x.pdf'],
  ['pay\u0000slip\r\n.pdf', 'payslip.pdf'],
  ['50% off? #1.pdf', '50% off? #1.pdf'],
  ['சம்பளம்.pdf', 'சம்பளம்.pdf'],
  ['/', 'upload'],
])('the name %j is stored as %j', (picked, stored) => expect(safeFileName(picked)).toBe(stored));

test('a file is saved under a name that Android takes in its downloads', () => {
  expect(savedFileName('Term/Health: which "plan"?_தமிழ்.pdf')).toBe('TermHealth_ which _plan___தமிழ்.pdf');
  // A full escape such as "%20" becomes one underscore, while a lone "%" is replaced by itself.
  expect(savedFileName('100% safe #1%20a.pdf')).toBe('100_ safe _1_a.pdf');
});

test('an upload file takes the given name, and the type of the picked one', () => {
  const uri = 'file:///cache/a.bin';
  expect(generateRNFile({ uri, name: 'a.png', mimeType: 'application/pdf' }, 'b.jpg')).toEqual({
    uri,
    name: 'b.jpg',
    type: 'application/pdf',
  });
  expect(generateRNFile({ uri, name: 'a.XLSX' })).toMatchObject({
    name: 'a.XLSX',
    type: expect.stringContaining('sheet'),
  });
  // The ending is read from the name and not from an address, so "?" and "#" cut nothing off.
  expect(generateRNFile({ uri, name: 'Why? #1.pdf' })).toMatchObject({ type: 'application/pdf' });
  expect(generateRNFile({ uri })).toEqual({ uri, name: 'upload', type: 'application/octet-stream' });
  expect(generateRNFile({ name: 'a.pdf' })).toBeNull();
});

test('in the browser an upload file is a real file, or none', async () => {
  const uri = 'blob:1';
  const file = makeWebFile({ uri, file: new Blob(['abc']) }, 'a.txt', 'text/plain');
  expect(file).toBeInstanceOf(File);
  expect(file).toMatchObject({ uri, name: 'a.txt', type: 'text/plain', size: 3 });
  // The base64 text decodes to "abc", hence three bytes.
  expect(makeWebFile({ uri: 'data:image/png;base64,YWJj' }, 'a.png', 'image/png')).toMatchObject({ size: 3 });
  expect(makeWebFile({ uri }, 'a.txt', 'text/plain')).toBeNull();
});

test('a stored path is kept as it is and written out only when it is asked for', () => {
  const path = getChatFileUrl('loan', '7', '50%?#1.pdf');
  expect(path).toBe('chat/loan/7/50%?#1.pdf');
  const address = getChatFileUrl('loan', '7', '50%?#1.pdf', true);
  expect(address).toBe(serverConfig.uploadUrl + path);
  // Only the part after the chat prefix is escaped, and its slashes stay.
  expect(getRequestUrl(address, '5')).toBe(`${serverConfig.uploadUrl}chat/loan/7/50%25%3F%231.pdf?t=5`);
  // An address outside the chat folder is left alone; escaping it again would turn "%20" into
  // "%2520".
  expect(getRequestUrl('https://other.example/a%20b.pdf?x=1')).toBe('https://other.example/a%20b.pdf?x=1');
});

test('lists everybody on the way to a lead once', () => {
  const owner = { UserName: 'asha', Hierarchy: { ParentPath: 'root.top.mid' } };
  const referrer = { UserName: 'bala', Hierarchy: { ParentPath: 'root.top' } };
  expect(getHierUserNames({ Owner: owner, Referrer: referrer })).toEqual(['top', 'mid', 'asha', 'bala']);
  // Without a hierarchy even the user's own name is left out.
  expect(getHierUserNames({ Owner: { UserName: 'asha' } })).toEqual([]);
  expect(getHierUserNames(null)).toEqual([]);
  expect(getUserList({ UserName: 'asha', Hierarchy: { ParentPath: 'root' } })).toEqual(['asha']);
});

test('a file without an answer keeps its name over a restart, and no other file takes it', async () => {
  const lost = Object.assign(new Error('Lost'), { unanswered: true });
  const names: string[] = [];
  const sendAs = (outcome?: Error) => (name: string) => {
    names.push(name);
    return outcome ? Promise.reject(outcome) : Promise.resolve();
  };
  const free = (taken: readonly string[]) => `scan ${taken.length + 1}`;
  await expect(sendUnderOneName('lead 7, page 1', free, sendAs(lost))).rejects.toBe(lost);

  // The module holds its names in a variable, so only a fresh import has to read them back from
  // the store.
  jest.resetModules();
  jest.doMock('@/platform/deviceStore', () => deviceStore);
  const restarted = await import('./uploads');
  const refused = new Error('Too large');
  // A refusal counts as an answer: "scan 2" is released, and page 3 gets it next.
  await expect(restarted.sendUnderOneName('lead 7, page 2', free, sendAs(refused))).rejects.toBe(refused);
  await restarted.sendUnderOneName('lead 7, page 3', free, sendAs());
  await restarted.sendUnderOneName('lead 7, page 1', free, sendAs());
  // The success before this call released "scan 1", so here the name is made anew from an empty
  // list.
  await restarted.sendUnderOneName('lead 7, page 1', free, sendAs());
  expect(names).toEqual(['scan 1', 'scan 2', 'scan 2', 'scan 1', 'scan 1']);
});
