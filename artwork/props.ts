import { isTone } from './colour';
import { figure } from './figures';
import { isObject, OBJECTS } from './objects';
import { bust, couple, family, isPerson, PEOPLE, team } from './people';
import { isSetIcon, setIcon } from './sets';

const GROUPS = { couple, family, team };
const isGroup = (name: string): name is keyof typeof GROUPS => Object.hasOwn(GROUPS, name);

/** A drawing of 100 by 100 for a word of the table: `coin`, `shield:gold`, `man`, `man-wave`. */
const findProp = (word: string) => {
  const [name = '', colour] = word.split(':');
  const tone = colour && isTone(colour) ? colour : undefined;
  if (isObject(name)) return OBJECTS[name](tone);
  if (isGroup(name)) return GROUPS[name]();
  if (isPerson(name)) return bust(tone ? { ...PEOPLE[name], tone } : PEOPLE[name]);
  if (isSetIcon(name)) return setIcon(name, tone);
  return figure(name);
};

export const prop = (word: string) => {
  const drawing = findProp(word);
  if (drawing === undefined) throw new Error(`nothing is drawn for "${word}"`);
  return drawing;
};
