import { wordingOf, type Clash } from './wording';

const tamil: Record<string, string> = { Status: 'நிலை', Open: 'திறந்தது' };
const t = (key: string) => tamil[key] ?? key;

test.each<[unknown, string]>([
  [{ name: 'notes', theirs: 'Stopped' }, 'Notes “Stopped”'],
  [{ name: 'notes', theirs: null }, 'Notes —'],
  [{ name: 'Status', theirs: 'Open' }, 'நிலை “திறந்தது”'],
  [{ name: 'isDirect', theirs: false }, 'Is Direct “No”'],
  [{ name: 'dueDate', theirs: new Date(2026, 2, 5) }, 'Due Date “05 Mar 2026”'],
  // Two times of one day differ.
  [{ name: 'start', theirs: new Date(2026, 2, 5, 14, 30) }, 'Start “05 Mar 2026, 2.30 PM”'],
  [{ name: 'x', wording: { label: 'Vendor *' }, theirs: 'Asha' }, 'Vendor “Asha”'],
  [{ name: 'rate', wording: { write: (step: number) => `${step}%` }, theirs: 20 }, 'Rate “20%”'],
  [
    { name: 'lines', wording: { write: () => ['2 × ₹5', '1 × ₹9'] }, theirs: [{}, {}] },
    'Lines “2 × ₹5; 1 × ₹9”',
  ],
  // What no field knows how to write is no text of its own.
  [{ name: 'lines', theirs: { id: 'a' } }, 'Lines —'],
])('%j reads %s', (clash, words) => expect(wordingOf([clash as Clash], t)).toBe(words));
