import type { Tint } from './colour';

type Lines = readonly [string, string];
export type Theme = {
  tint: Tint;
  titles: readonly [Lines, Lines, Lines];
  sub: string;
  tamil: { title: Lines; sub: string };
  objects: readonly string[];
};

const theme = (tint: Tint, sub: string, objects: string, titles: string, tamil: string): Theme => {
  const [first = '', second = '', tamilSub = ''] = tamil.split('/');
  const read = titles.split(' | ').map((title) => title.split('/')) as unknown as Theme['titles'];
  return {
    tint,
    sub,
    objects: objects.split(' '),
    titles: read,
    tamil: { title: [first, second], sub: tamilSub },
  };
};

/** What the firm advertises. */
export const THEMES: readonly Theme[] = [
  theme(
    'sky',
    'Motor insurance',
    'car:coral coins safe:gold',
    'Drive on,/we cover you | Renew your car/in two minutes | A dent should/not cost a dream',
    'கவலையின்றி/பயணியுங்கள்/வாகனக் காப்பீடு',
  ),
  theme(
    'violet',
    'Health insurance',
    'family heart safe',
    'Family first,/always | Get well, we/see to the bill | One cover for/all at home',
    'குடும்ப நலமே/முதன்மை/மருத்துவக் காப்பீடு',
  ),
  theme(
    'leaf',
    'Home loans',
    'house key coins',
    'Your own home/is closer | Turn your rent/into a roof | The keys are/waiting for you',
    'சொந்த வீடு/இனி அருகில்/வீட்டுக் கடன்',
  ),
  theme(
    'peach',
    'Monthly investment plans',
    'plant coins calendar',
    'Start small,/grow tall | ₹500 a month/is a beginning | Let time work/for your money',
    'சிறு துளி/பெரு வெள்ளம்/மாதாந்திர முதலீடு',
  ),
  theme(
    'ice',
    'Personal loans',
    'man-thumb bag notes',
    'Money today,/ease tomorrow | Big plans need/not wait | Few papers,/a quick answer',
    'இன்றே பணம்,/நாளை நிம்மதி/தனிநபர் கடன்',
  ),
  theme(
    'aqua',
    'Travel insurance',
    'luggage plane safe:gold',
    'Pack light,/travel safe | See the world,/leave the worry | Far from home,/never alone',
    'உலகைச் சுற்றுங்கள்,/பாதுகாப்புடன்/பயணக் காப்பீடு',
  ),
  theme(
    'pink',
    'Child plans',
    'girl cap coins',
    'Her future,/your promise | Little steps to/a great college | Dreams grow as/fast as they do',
    'அவள் எதிர்காலம்,/உங்கள் வாக்கு/குழந்தைத் திட்டங்கள்',
  ),
  theme(
    'mint',
    'Land and layouts',
    'plots house oak',
    'A plot today,/a legacy later | Own a piece/of tomorrow | Come and walk/your own land',
    'இன்று மனை,/நாளை சொத்து/வீட்டு மனைகள்',
  ),
  theme(
    'coral',
    'Two-wheeler insurance',
    'bike safe:navy coins',
    'Ride every/road with ease | Helmet on,/cover on | Two wheels,/no worries',
    'எந்தச் சாலையிலும்/நிம்மதி/இருசக்கரக் காப்பீடு',
  ),
  theme(
    'sand',
    'Pension plans',
    'couple piggy beach',
    'Retire to/your own pace | A salary that/never retires | The best years/are yet to come',
    'ஓய்வுக் காலம்/உங்கள் கையில்/ஓய்வூதியத் திட்டங்கள்',
  ),
];

/** What the picture with this number says. The local platform names its records after it. */
export function motifOf(number: number) {
  const found = THEMES[number % THEMES.length] as Theme;
  const variant = Math.floor(number / THEMES.length) % found.titles.length;
  return { ...found, variant, title: found.titles[variant] as Lines };
}
