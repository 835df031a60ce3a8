import { FileShelf } from './files';
import { readForm } from './multipart';
import { markup, page } from './pages';
import { readSheet, writeSheets } from './sheets';

const files = new FileShelf(() => undefined);
afterEach(() => jest.useRealTimers());

test('a link has a harmless name and ends when it was told to', () => {
  jest.useFakeTimers();
  const link = files.linkTo(files.pdf('Gains'), 'Gains 24/25?.pdf', 60);
  expect(link).toMatch(/^link\/\w{48}\/Gains_24_25_\.pdf$/);
  const statusAfter = (minutes: number) => {
    jest.advanceTimersByTime(minutes * 60_000);
    return files.followLink(link.slice(5)).status;
  };
  expect([statusAfter(59), statusAfter(2)]).toEqual([200, 404]);
});

test('a long table loses no row and has its head on every page', () => {
  const rows = Array.from({ length: 120 }, (_, at) => [`Fund (${at})`, 100_000 + at]);
  const text = files.pdf('Holdings', [{ head: ['Scheme', 'Value'], rows }]).body.toString('latin1');
  const pages = text.match(/\/Type \/Page /g)?.length;
  expect(pages).toBeGreaterThan(2);
  expect(text.match(/\(Scheme\)/g)?.length).toBe(pages);
  expect(text.match(/\(Fund \\\(\d+\\\)\)/g)).toHaveLength(120);
  expect(text).toContain('(1,00,119)');
});

test('a sheet is read as it was written, and another file not at all', async () => {
  const head = ['Name', 'Mobile'];
  const { body } = await writeSheets({ name: 'A/B', head, rows: [['=1+1', 9_876_543_210], [], ['Uma']] });
  expect(await readSheet(body)).toEqual({
    head,
    rows: [
      { Name: '=1+1', Mobile: '9876543210' },
      { Name: 'Uma', Mobile: '' },
    ],
  });
  expect(await readSheet(Buffer.from('Name,Mobile'))).toBeUndefined();
});

test('no value gets into a page as HTML', () => {
  const evil = '"><evil>';
  const { body } = page({
    site: evil,
    title: evil,
    text: evil,
    facts: { [evil]: evil },
    content: markup`<p>${[evil]}</p>`,
    fields: [{ name: evil, label: evil, value: evil }],
    buttons: [
      { label: evil, action: evil },
      { label: evil, tells: evil },
      { label: evil, link: 'javascript:1' },
    ],
    tells: [{ type: evil }],
  });
  expect(body).not.toMatch(/<evil|javascript:/);
});

// Libraries/Network/FormData.js of React Native encodes each name; a browser sends it as it is.
test.each([
  ['PAN%20card%20(1).pdf', 'PAN card (1).pdf'],
  ['%E0%AE%AA%E0%AE%BE%E0%AE%A9%E0%AF%8D.pdf', 'பான்.pdf'],
  ['50% of 20%25.pdf', '50% of 20%25.pdf'],
  ['100%.pdf', '100%.pdf'],
  ['%22Best%22 offer.pdf', '"Best" offer.pdf'],
])('the name of an upload, sent as %s, is %s', (sent, name) => {
  const head = `content-disposition: form-data; name="0"; filename="${sent}"`;
  const { files: sentFiles } = readForm(
    Buffer.from(`--b\r\n${head}\r\n\r\nx\r\n--b--\r\n`),
    'multipart/form-data; boundary=b',
  );
  expect(sentFiles['0']?.name).toBe(name);
});
