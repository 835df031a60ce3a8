import { wellFormed } from './wellFormed';

test.each([
  ['https://a.example/Pan card [1].pdf?t=5', 'https://a.example/Pan%20card%20%5B1%5D.pdf?t=5'],
  ['https://a.example/பான்.pdf#2', 'https://a.example/%E0%AE%AA%E0%AE%BE%E0%AE%A9%E0%AF%8D.pdf#2'],
  ['https://a.example/5%25 or 5%.pdf', 'https://a.example/5%25%20or%205%25.pdf'],
  ['https://a.example/x.pdf?sig=a%2Fb+c%3D&n=1', 'https://a.example/x.pdf?sig=a%2Fb+c%3D&n=1'],
])('%s', (address, expected) => expect(wellFormed(address)).toBe(expected));
