import type { Part } from '../../artwork/booklet';
import type { Sender } from '../../artwork/personal';
import { themeOf, thumbnailOf } from '../data/marketing';
import type { StoredFile } from '../engine/files';
import { markup, page } from '../engine/pages';
import { bindPictures } from '../engine/pdf';
import type { Rec } from '../engine/records';
import type { Api } from '../engine/rules';
import { asInput, asList, asText, type Input } from '../engine/values';
import { html, Reply } from '../engine/web';

// Loaded with the first picture: the platform itself starts without the drawing libraries.
const artwork = () => require('../../artwork/personal') as typeof import('../../artwork/personal');

async function booklet(thumbnail: string, parts: Part[], sender?: Sender) {
  const { booklet: draw } = require('../../artwork/booklet') as typeof import('../../artwork/booklet');
  return served({ body: bindPictures(await draw(thumbnail, parts, sender)), type: 'application/pdf' });
}

const refused = (status: number, reason: string) => new Reply(status, { result: 'FAILURE', reason });
const served = ({ body, type }: StoredFile) => new Reply(200, body, { 'content-type': type });

const senderOf = ({ FullName, Mobile, PosId }: Rec<'User'>) => ({
  name: FullName ?? '',
  mobile: Mobile ?? '',
  registration: PosId ? `Regn. No. ${PosId}` : 'Your adviser',
});

const money = new Intl.NumberFormat('en-IN', {
  style: 'currency',
  currency: 'INR',
  maximumFractionDigits: 0,
});

/** "₹10,00,000" for a bare number; any other text, such as "9.0 L", stays. */
function inRupees(text: string) {
  const amount = Number(text.replaceAll(/[₹,\s]/g, '') || 'none');
  return Number.isNaN(amount) ? text : money.format(amount);
}

/** The wealth report, from the figures that the phone has worked out. */
function wealthPages(values: Input): Part[] {
  const figure = (key: string) => inRupees(asText(values[key]));
  return [
    { heading: 'How your money is put to work' },
    {
      facts: {
        'Total investment': figure('totalInvestment'),
        [`Equity (${figure('planType')})`]: figure('equitySplit'),
        [`Insurance (${figure('insurancePercent')})`]: figure('insuranceSplit'),
        'Yearly insurance income': figure('insuranceReturn'),
        'Monthly SIP from that income': figure('monthlySIP'),
        [`Wealth at the end, at ${figure('returns')}`]: figure('totalROI'),
      },
    },
    {
      head: ['Year', 'Equity', 'Insurance maturity', 'SIP'],
      rows: asList(values.breakdown)
        .map(asInput)
        .map(({ year, mfReturn, insuranceMaturity, sipReturn }) => [
          asText(year),
          ...[mfReturn, insuranceMaturity, sipReturn].map((amount) => inRupees(asText(amount))),
        ]),
      bars: 'Wealth, year by year',
    },
  ];
}

/** Posters, presentations, films and brochures as a partner sends them on. */
export function prints({ db, call, enter }: Api) {
  call('GET posterImg', async ({ query }) => {
    const me = enter(query.get('token') ?? '')?.me;
    if (!me) return refused(401, 'ERR_INVALID_AUTH');
    const [PosterId, language] = [query.get('id') ?? '', query.get('lang') ?? ''];
    if (!db.find('PosterHtml', { PosterId, Language: language })) return refused(404, 'ERR_NO_RECORDS');
    const wishes = { language, sender: senderOf(me) };
    return served(await artwork().print('poster', thumbnailOf('poster', PosterId), wishes));
  });

  call('GET presentationImg', async ({ query }) => {
    const me = enter(query.get('token') ?? '')?.me;
    if (!me) return refused(401, 'ERR_INVALID_AUTH');
    const [PresentationId, Language] = [query.get('id') ?? '', query.get('lang') ?? ''];
    const version = db.find('PresentationHtml', { PresentationId, Language });
    const presentation = db.get('Presentation', PresentationId);
    if (!version || !presentation) return refused(404, 'ERR_NO_RECORDS');
    const sender = senderOf(me);
    if (query.get('fType') !== 'pdf')
      return served(await artwork().print('slide', thumbnailOf('presentation', PresentationId), { sender }));

    const values = asInput(JSON.parse(query.get('formData') ?? '{}'));
    const asked = asList(JSON.parse(version.UserInputs ?? '[]')).map((field) => asText(asInput(field).name));
    const entered = asked
      .filter((name) => name in values)
      .map((name) => [name, asText(values[name])] as const)
      .map(([name, value]) => [name, /amount/i.test(name) ? inRupees(value) : value] as const);
    return booklet(
      thumbnailOf('presentation', PresentationId),
      [
        { heading: presentation.Title ?? '' },
        presentation.Text ?? '',
        { selling: true },
        ...(entered.length ? [{ heading: 'Made for you' }, { facts: Object.fromEntries(entered) }] : []),
        ...(values.breakdown ? wealthPages(values) : []),
        { heading: 'The next step' },
        'These figures are an illustration and no promise. Your adviser will gladly go through them with you.',
        { facts: { Adviser: sender.name, Mobile: sender.mobile, 'E-mail': me.Email ?? '', Language } },
      ],
      sender,
    );
  });

  call('GET web/Resources/VideoPoster/viewer/', ({ path, query }) => {
    const me = enter(query.get('token') ?? '')?.me;
    const film = db.get('VideoPoster', path.split('$id=')[1]);
    const site = 'Talvo Wealth';
    if (!me) return page({ site, title: 'Please sign in again', outcome: 'failure', status: 401 });
    if (!film || (film.OwnerId && film.OwnerId !== me.Id))
      return page({ site, title: 'This video is not there', outcome: 'failure', status: 404 });

    const uploaded = asText(film.$file);
    const advert = `adverts/${themeOf(thumbnailOf('videoposter', film.Id))}.mp4`;
    const source = `/store/${/\.mp4$/i.test(uploaded) ? uploaded : advert}`;
    if (query.get('autoDownload') === 'true') {
      const content = markup`<a class="button" id="save" href="${source}" download="${film.Name}.mp4">Save the video</a>
<script>document.getElementById('save').click()</script>`;
      return page({ site, title: 'Your video is ready', outcome: 'success', content });
    }
    const flag = (name: string) => query.get(name) === 'true' && name;
    return html(
      markup`<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${film.Name}</title>
<body style="margin:0;height:100vh;display:flex;flex-direction:column;background:#000;color:#fff;font:600 14px system-ui,sans-serif">
<video src="${source}" style="flex:1;min-height:0;width:100%" controls muted playsinline ${flag('autoplay')} ${flag('loop')}></video>
<p style="margin:12px;text-align:center">${me.FullName} · ${me.Mobile}</p>`.text,
    );
  });

  // These files have no ending, so the store could not tell what to answer.
  call('GET store/resources/brochure/content/', async ({ path }) => {
    const content = db.get('BrochureContent', path.split('/').at(-2));
    const brochure = db.get('Brochure', content?.BrochureId);
    if (!content || !brochure) return refused(404, 'ERR_NO_RECORDS');
    if (!content.FileType?.includes('pdf'))
      return served(await artwork().print('brochure', thumbnailOf('brochure', brochure.Id), {}));
    return booklet(thumbnailOf('brochure', brochure.Id), [
      { heading: brochure.Name ?? '' },
      brochure.Description ?? '',
      { selling: true },
      { heading: 'At a glance' },
      {
        facts: {
          Insurer: brochure.Insurer ?? '',
          Type: brochure.Type ?? '',
          Language: content.Language ?? '',
          'How to get it': 'Ask your adviser for a quote',
        },
      },
      'The policy wording decides. Please read what is covered and what is not before you sign.',
    ]);
  });
}
