import { seed } from '../../artwork/svg';
import { motifOf, THEMES } from '../../artwork/themes';
import { today } from '../engine/clock';
import type { Seeds } from '../engine/seeds';
import { userOf } from './users';

export const after = ['users', 'reference', 'contacts', 'leads'];

export const submissionStatuses = ['New', 'Viewed', 'Contacted', 'Converted', 'Rejected'];
export const thumbnailOf = (kind: string, id: string) => `resources/${kind}/${id}/Thumbnail`;

/** Which of the firm's themes the thumbnail at a path shows. */
export const themeOf = (thumbnail: string) => seed(thumbnail) % THEMES.length;

const subjects = {
  Insurance: ['Health', 'Motor', 'Child', 'Travel', 'Two-wheeler', 'Pension'],
  Loans: ['Home', 'Personal'],
  Investments: ['Monthly', 'Pension', 'Child'],
  'Real Estate': ['Land', 'Home'],
};
type Subject = keyof typeof subjects;

const nth = <Item>(list: readonly Item[], at: number) => list[at % list.length] as Item;

/** The records of one subject, newest first. Thumbnails are drawn from identifiers, so each gets one that fits. */
function series(seeds: Seeds, kind: string, subject: Subject, length: number) {
  const products = subjects[subject];
  return Array.from({ length }, (_, at) => {
    const theme = THEMES.findIndex(({ sub }) => sub.startsWith(nth(products, at)));
    const variant = (at % products.length) + Math.floor(at / products.length);
    const wanted = motifOf(theme + THEMES.length * variant);
    let Id = seeds.id();
    while (motifOf(seed(thumbnailOf(kind, Id))).title !== wanted.title) Id = seeds.id();
    const Title = wanted.title.join(' ');
    const record = { Id, Name: Title, Title, CreatedAt: seeds.daysAgo(1 + at * 3 + seeds.chance()) };
    return { at, record, product: wanted.sub, Text: `${wanted.sub}: call me to know what suits you.` };
  });
}

function posters(seeds: Seeds) {
  const { db } = seeds;
  const tagOf = (Name: string) => (db.find('Ptag', { Name }) ?? db.insert('Ptag', { Name })).Id;
  const tagsOf = (product: string, at: number) => [product, nth(['Family', 'Festive season'], at)].map(tagOf);
  const sizes: [Subject, number][] = [
    ['Insurance', 45],
    ['Loans', 6],
    ['Investments', 9],
    ['Real Estate', 6],
  ];
  for (const [subject, size] of sizes) {
    const CategoryId = db.insert('PosterCategory', { Text: subject }).Id;
    for (const { at, record, product, Text } of series(seeds, 'poster', subject, size)) {
      const PosterId = db.insert('Poster', { ...record, Text, CategoryId }).Id;
      const languages = at === 7 ? ['Tamil'] : at % 3 === 2 ? ['English'] : ['English', 'Tamil'];
      for (const Language of languages) db.insert('PosterHtml', { PosterId, Language, Html: '' });
      for (const PtagId of tagsOf(product, at)) db.insert('PosterTag', { PosterId, PtagId });
    }
    for (const { at, record, product, Text } of series(seeds, 'videoposter', subject, Math.min(size, 10))) {
      const film = { Duration: 15_000, Width: 720, Height: 1080, Status: at === 5 ? 'Inactive' : 'Active' };
      const VideoPosterId = db.insert('VideoPoster', { ...record, ...film, Text, CategoryId }).Id;
      for (const PtagId of tagsOf(product, at)) db.insert('VideoPosterTag', { VideoPosterId, PtagId });
    }
  }
}

const customer = { name: 'Customer Name', type: 'text' };
const cover = [
  customer,
  { name: 'Age', type: 'number' },
  { name: 'Cover', type: 'dropdown', options: ['5 Lakh', '10 Lakh', '25 Lakh'] },
];
const wealth = (plan: object) => [
  customer,
  { name: 'Investment Amount', type: 'number' },
  { name: 'Plan Type', ...plan },
  { name: 'Policy Duration', type: 'number' },
  { name: 'Returns (%)', type: 'number' },
];

function presentations(seeds: Seeds) {
  const { db } = seeds;
  const add = (values: object, inputs: object[], languages = ['English', 'Tamil']) => {
    const PresentationId = db.insert('Presentation', values).Id;
    for (const Language of languages)
      db.insert('PresentationHtml', {
        PresentationId,
        Language,
        UserInputs: JSON.stringify(inputs),
        Html: '',
      });
  };
  const category = (Text: string) => db.insert('PresentationCategory', { Text }).Id;

  const pentavia = category('QM-Pentavia');
  for (const { at, record } of series(seeds, 'presentation', 'Investments', 2)) {
    const Title = at ? 'Pentavia, your own split' : 'Pentavia wealth report';
    const plan = at ? { type: 'text' } : { type: 'dropdown', options: ['95/5', '92/8', '90/10'] };
    const Text = 'Equity and insurance, year by year.';
    add({ ...record, Name: 'Pentavia', Title, Text, CategoryId: pentavia }, wealth(plan));
  }
  for (const [subject, size] of [
    ['Insurance', 30],
    ['Loans', 4],
  ] as const) {
    const CategoryId = category(subject);
    for (const { at, record, Text } of series(seeds, 'presentation', subject, size)) {
      const inputs = nth([[...cover, { name: 'Photo', type: 'img' }], cover, [], [customer]], at);
      const MobileLink = subject === 'Loans' && at === 1 ? 'Calc' : '';
      const languages = at === 6 ? ['Tamil'] : at % 2 ? ['English'] : undefined;
      add({ ...record, Text, CategoryId, MobileLink }, subject === 'Loans' ? [customer] : inputs, languages);
    }
  }
}

function brochures(seeds: Seeds) {
  const { db } = seeds;
  const tags = ['Best seller', 'Tax saving', 'New'].map((Name) =>
    db.insert('BrochureTag', { Name, Slug: Name.toLowerCase().replace(' ', '-') }),
  );
  const insurers = db.all('Insurer');
  for (const { at, record, product, Text } of series(seeds, 'brochure', 'Insurance', 38)) {
    const Life = product.endsWith('plans');
    const line = product.replace(/ \w+$/, '');
    const CategoryId = (
      db.find('BrochureCategory', { Name: line }) ??
      db.insert('BrochureCategory', { Name: line, Text: product })
    ).Id;
    const Name = `${line} ${nth(['Plus', 'Secure', 'Prime', 'Gold', 'Smart', 'Elite', 'Basic'], Math.floor(at / 6))}`;
    const BrochureId = db.insert('Brochure', {
      ...record,
      Name,
      Title: Name,
      Description: Text,
      CategoryId,
      Insurer: seeds.pick(insurers.filter((insurer) => insurer.Life === Life).slice(0, 4)).Name,
      Type: Life ? 'Life' : 'General',
      Status: at < 36 ? 'Active' : 'Inactive',
    }).Id;
    db.insert('BrochureTagMapping', { BrochureId, TagId: nth(tags, at).Id });
    if (at === 35) continue;
    db.insert('BrochureContent', { BrochureId, Language: 'English', FileType: 'application/pdf' });
    db.insert('BrochureContent', {
      BrochureId,
      Language: 'Tamil',
      FileType: at % 2 ? 'image/png' : 'application/pdf',
    });
  }
}

const places =
  'Tambaram Oragadam Hosur Guduvanchery Sriperumbudur Avadi Chengalpattu Coimbatore Madurai'.split(' ');
const otherForms: [Subject, string, string[]][] = [
  [
    'Insurance',
    'Insurance',
    ['Health Insurance', 'Car Insurance', 'Child Plan', 'Travel Insurance', 'Bike Insurance'],
  ],
  ['Loans', 'Loan', ['Home Loan', 'Personal Loan']],
  ['Investments', 'Mutual Funds', ['Mutual Funds']],
];

function leadForms(seeds: Seeds) {
  const { db } = seeds;
  const layouts = ['Gardens', 'Enclave', 'Meadows'].flatMap((kind) =>
    places.map((place) => `${place} ${kind}`),
  );
  for (const [subject, ProductType, names] of [
    ['Real Estate', 'Plots', layouts] as (typeof otherForms)[number],
    ...otherForms,
  ]) {
    const CategoryId = db.insert('LeadFormCategory', { Name: subject, Text: subject }).Id;
    for (const { at, record } of series(seeds, 'leadform', subject, names.length)) {
      const Name = nth(names, at);
      const LeadFormId = db.insert('LeadForm', {
        ...record,
        Name,
        Title: Name,
        Description: 'Leave your number, and I will call you back with the details.',
        CategoryId,
        Vertical: subject,
        ProductType,
        ProductName: Name,
        Status: at < 25 ? 'Active' : 'Inactive',
      }).Id;
      for (const Language of at === 4 ? ['Tamil'] : ['English', 'Tamil'])
        db.insert('LeadFormHtml', { LeadFormId, Language, Html: '' });
    }
  }

  const forms = db.all('LeadForm').slice(-14);
  const tracked = {
    UtmSource: 'whatsapp',
    UtmMedium: 'social',
    UtmCampaign: 'festive-offer',
    IpAddress: '203.0.113.24',
    Location: 'Chennai',
    UserAgent: 'Mobile browser on Android',
  };
  for (const [key, size] of [
    ['partner', 45],
    ['bl', 5],
    ['tl', 3],
  ] as const) {
    for (let at = 0; at < size; at += 1) {
      const { FullName, Mobile, Email, District } = seeds.person();
      db.insert('LeadFormSubmission', {
        LeadFormId: seeds.pick(forms).Id,
        SalesPersonId: userOf(db, key).Id,
        Language: seeds.pick(['English', 'Tamil']),
        Name: FullName,
        Mobile: at === 4 ? null : Mobile,
        Email: at % 4 === 3 ? null : Email,
        FormData: JSON.stringify({ City: District, 'Best time to call': seeds.pick(['Morning', 'Evening']) }),
        SubmittedAt: seeds.daysAgo(at < 3 ? (at + 1) / 500 : at + seeds.chance()),
        Status: at < 2 ? 'New' : nth(submissionStatuses, at),
        ...(at % 3 === 0 && tracked),
      });
    }
  }
}

function letters(seeds: Seeds) {
  const { db } = seeds;
  [
    'market-notes.pdf',
    'festive-offers.png',
    'tax-season.pdf',
    'new-products.pdf',
    'claims-guide.pdf',
    'top-partners.png',
  ].forEach((name, at) =>
    db.insert('NewsLetter', { $file: `resources/newsletter/${name}`, CreatedAt: seeds.daysAgo(4 + at * 30) }),
  );
  for (const Name of ['Birthday Joy', 'Birthday Classic', 'Birthday Party'])
    db.insert('EmailTemplate', { Name, Subject: 'Birthday Wishes from all of us' });
  db.insert('EmailTemplate', { Name: 'Renewal', Subject: 'Your policy is due for renewal' });

  const celebrating = db
    .where('Contact', { OwnerId: userOf(db, 'partner').Id })
    .filter(({ Email }) => Email)
    .toReversed()
    .toSorted(
      (one, other) =>
        Number(!!db.find('Lead', { ContactId: one.Id })) - Number(!!db.find('Lead', { ContactId: other.Id })),
    )
    .slice(0, 3);
  // Leap years have every day.
  celebrating.forEach(({ Id }, at) =>
    db.update('Contact', Id, {
      DoB: `${1980 + at * 4}${today().slice(4)}`,
      ...(at === 2 && { Email: null }),
    }),
  );
}

export default function marketing(seeds: Seeds) {
  for (const add of [posters, presentations, brochures, leadForms, letters]) add(seeds);
}
