import { isTint, TINT, type Tint } from './colour';
import { isKind, SIZE, type Spec } from './compose';
import { findProp } from './props';
import { pick, seed } from './svg';
import { SHELVES, TABLE } from './table';

/** What the words of an unknown name suggest. The first match wins, so narrow words stand before wide ones. */
const WORDS: readonly (readonly [pattern: RegExp, entry: string])[] = [
  [/^(pos|user|person|profile|avatar|selfie|photo)\d*$|testimonial|usermodel/i, 'person'],
  [/makers?$|logos?$/i, 'logo'],
  [/^you$|husband|^man$|^son$|youth/i, 'person man'],
  [/wife|spouse|woman|girl|daughter/i, 'person woman'],
  [/father/i, 'person father'],
  [/mother/i, 'person mother'],
  [/kyc|verif|aadhaar|^pan$/i, 'spot idcard ok'],
  [/certificate|posp|exam/i, 'icon certificate'],
  [/score|equifax|experian|cibil|meter|needle/i, 'icon gauge'],
  [/home ?loan|property|mortgage/i, 'icon house coin'],
  [/business/i, 'icon case coin'],
  [/personal/i, 'icon wallet'],
  [/upload/i, 'icon doc up'],
  [/^add|^new/i, 'icon doc plus'],
  [/^edit/i, 'icon doc edit'],
  [/duplicate|copy/i, 'icon doc doc:gold'],
  [/^view/i, 'icon doc lens'],
  [/renew/i, 'icon calendar safe'],
  [/car ?(loan|calc)/i, 'icon car percent'],
  [/bike|two ?wheeler|scooter|motor ?cycle/i, 'icon bike shield'],
  [/tractor/i, 'icon tractor safe'],
  [/\bbus\b/i, 'icon bus safe'],
  [/truck|commercial|lorry|tipper|tanker|tempo/i, 'icon truck safe'],
  [/\bcar\b|carbg|pvt ?car|vehicle|motor/i, 'icon car safe'],
  [/travel|aeroplane|flight|trip/i, 'icon plane luggage'],
  [/health|medic|hospital/i, 'icon stethoscope heart'],
  [/\bpets?\b|petins/i, 'icon dog shield'],
  [/family|group/i, 'icon family shield'],
  [/life|term/i, 'icon umbrella heart'],
  [/insur|^ins$|policy|secure|safe|shield/i, 'icon doc safe'],
  [/credit ?card|^cc|card|rupay/i, 'icon cards'],
  [/wedding|marriage/i, 'icon ring coin'],
  [/birthday/i, 'icon cake gift'],
  [/retire|pension|nps|scss|ssy/i, 'icon piggy coin'],
  [/educat|course|learn|train/i, 'icon cap books'],
  [/house|home|hra/i, 'icon house coin'],
  [/plot|land|real ?estate|layout/i, 'icon plots'],
  [/sip|plant|grow|future/i, 'icon plant coin'],
  [/lump/i, 'icon coins'],
  [/fund|invest|equity|bond|stock|folio|^mf|mutua|cagr|xirr|swp|stp|profit|abs/i, 'icon bars coin'],
  [/goal|target|stage/i, 'icon target'],
  [/loan|emi|finance|salary|payout|earn/i, 'icon bag coin'],
  [
    /calc|gst|tds|foir|apr|interest|inflation|gratuity|tax|average|pomis|ppf|nsc|^fd|^rd/i,
    'icon calc percent',
  ],
  [/gift|refer|reward|bonus/i, 'icon gift coin'],
  [/coin|doller|money|cash|rupee/i, 'icon coins'],
  [/pay|wallet/i, 'icon wallet coin'],
  [/bank/i, 'icon bank coin'],
  [/phone|call|contact/i, 'icon phone phonecall'],
  [/msg|chat|whatsapp|enquir|note/i, 'icon chat'],
  [/mail/i, 'icon mail'],
  [/report|doc|paper|pdf|word|excel|statement/i, 'icon doc bars'],
  [/time|age|history|pending|daily/i, 'icon clock'],
  [/star|batch|badge|winner|trophy/i, 'icon trophy star'],
  [/bulb|blub|tip|light/i, 'icon bulb'],
  [/support|service|cus/i, 'icon headset chat'],
  [/success|complete|tick|done/i, 'icon ok'],
  [/error|fail|warn/i, 'icon warning'],
  [/video|zoom|meet/i, 'icon video'],
  [/mic/i, 'icon mic'],
  [/bag|shop|cart/i, 'icon bags'],
  [/hand|easy/i, 'icon hand'],
  [/research|search|view/i, 'icon lens doc'],
  [/data|internet|store/i, 'icon laptop safe'],
  [/customer|lead|people|hr|staff|company/i, 'icon people'],
  [/setting|config|option/i, 'icon gear'],
  [/faq|help|question|quiz/i, 'icon question'],
  [/news|blog|article/i, 'icon news'],
  [/coupon|ticket|voucher/i, 'icon ticket'],
  [/camera|gallery|image/i, 'icon camera'],
  [/web|site|language|world/i, 'icon globe'],
  [/industry|factory|msme/i, 'icon factory coin'],
  [/medicine|pharma/i, 'icon pill'],
  [/child|baby|maternity/i, 'icon baby shield'],
  [/premium|vip|elite/i, 'icon crown'],
  [/gold|jewel|diamond/i, 'icon gem coin'],
  [/recent|past|log$/i, 'icon history'],
  [/send|share|forward/i, 'icon send'],
];
const GROUND = /bg\d*$|background|backdrop|banner|header|footer|wave|^slide|splash/i;
const REST = [
  'icon doc safe',
  'icon wallet coin',
  'icon bars coin',
  'icon target',
  'icon rocket',
  'icon shieldrupee',
];

const SCREENS = 'static/mobileimages/screens/';
const spaced = (name: string) =>
  name
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .replace(/[-_.\d]+/g, ' ')
    .trim();

const guess = (folders: readonly string[], file: string, number: number) => {
  const words = [file, spaced(file), ...folders.toReversed()];
  const found = words.map((word) => WORDS.find(([pattern]) => pattern.test(word))?.[1]).find(Boolean);
  const entry = found ?? pick(REST, number);
  if (!GROUND.test(file)) return entry;
  const objects = entry
    .split(' ')
    .slice(1)
    .filter((word) => findProp(word) !== undefined);
  return /banner|header|slide/i.test(file) ? `bg deep ${objects.join(' ')}` : 'bg:360x780';
};

/** Reads an entry of the table. */
export const parse = (entry: string, label: string): Spec => {
  const [head = '', ...words] = entry.trim().split(/\s+/);
  const [kind = '', size] = head.split(':');
  if (!isKind(kind)) throw new Error(`"${entry}": no kind "${kind}"`);
  const [width = SIZE[kind][0], height = SIZE[kind][1]] = size?.split('x').map(Number) ?? [];
  const number = seed(label);
  const tints = Object.keys(TINT).filter(isTint);
  const tint: Tint = words.find(isTint) ?? pick(tints, number);
  const objects = words.filter((word) => word !== 'deep' && word !== 'left' && !isTint(word));
  return {
    kind,
    width,
    height,
    tint,
    deep: words.includes('deep'),
    left: words.includes('left'),
    objects,
    label,
    number,
  };
};

const planned = (folder: string, file: string) => {
  const shelf = Object.hasOwn(TABLE, folder) ? TABLE[folder] : undefined;
  return shelf && Object.hasOwn(shelf, file) ? shelf[file] : undefined;
};

/** What stands on a picture of the store. Every name has an answer, and always the same one. */
export const look = (path: string): Spec => {
  const clean = path.replace(/^\/+/, '');
  const shelf = SHELVES.find(([pattern]) => pattern.test(clean));
  const name = clean.replace(/\.\w+$/, '').trim();
  const parts = name.replace(SCREENS, '').split('/');
  const file = parts.at(-1)?.trim() ?? '';
  const folder = parts.slice(0, -1).join('/');
  const entry = planned(folder, file);
  if (entry) return parse(entry, `${folder}/${file}`);
  if (!shelf) return parse(guess(parts.slice(0, -1), file, seed(name)), name);
  const spec = parse(shelf[1], name);
  return spec.kind === 'logo' ? { ...spec, label: file, number: seed(file.toLowerCase()) } : spec;
};
