import { backdrop, hills, skyline, town, type Frame } from './backdrops';
import { layout, township } from './estates';
import * as ornaments from './ornaments';
import * as parts from './parts';
import { night, road, story, streets, veil } from './places';
import * as prints from './prints';

/** Pictures that are drawn as a whole, by the word that follows `art` in the table. */
export const ART = {
  backdrop,
  hills,
  layout,
  skyline,
  town,
  night,
  road,
  story,
  streets,
  township,
  veil,
  ...ornaments,
  ...parts,
  cover: prints.cover,
  deck: prints.deck,
  leaflet: prints.leaflet,
  greeting: prints.greeting,
  letterFoot: prints.letterFoot,
  letterTop: prints.letterTop,
  letterhead: prints.letterhead,
  namecard: prints.namecard,
  poster: prints.poster,
  slide: prints.slide,
  slogan: prints.slogan,
  welcome: prints.welcome,
} satisfies Record<string, (frame: Frame) => string>;
export const isArt = (name: string): name is keyof typeof ART => Object.hasOwn(ART, name);
