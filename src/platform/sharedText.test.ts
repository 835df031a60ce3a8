import { wholeText } from './sharedText';

test.each([
  [{ title: 'Join us', message: '\n   Sell more\n https://a.in' }, 'Join us\n   Sell more\n https://a.in'],
  [{ title: 'Rates', message: '*Rates*\nhttps://a.in' }, '*Rates*\nhttps://a.in'],
  [{ title: 'Meeting', message: 'Join here', url: 'https://a.in' }, 'Meeting\nJoin here https://a.in'],
  [{ message: 'https://a.in', url: 'https://a.in' }, 'https://a.in'],
  [{ url: 'https://a.in' }, 'https://a.in'],
])('%j is one text with all of it, each once', (text, whole) => {
  expect(wholeText(text)).toBe(whole);
});
