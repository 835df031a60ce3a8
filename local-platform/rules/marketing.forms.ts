import { submissionStatuses, thumbnailOf } from '../data/marketing';
import { secretName } from '../engine/files';
import { markup, page, type PageField } from '../engine/pages';
import { refuse } from '../engine/refusal';
import type { Api } from '../engine/rules';
import { asInput, asText, type Input } from '../engine/values';
import { Reply } from '../engine/web';

const site = 'Talvo Wealth';
const english = {
  Name: 'Your name',
  Mobile: 'Mobile number',
  Email: 'E-mail',
  City: 'City',
  send: 'Call me back',
  thanks: 'Thank you',
  calls: 'will call you soon.',
  wrong: 'Please enter your name and a mobile number of ten digits.',
};
const tamil: typeof english = {
  Name: 'உங்கள் பெயர்',
  Mobile: 'கைபேசி எண்',
  Email: 'மின்னஞ்சல்',
  City: 'ஊர்',
  send: 'என்னை அழையுங்கள்',
  thanks: 'நன்றி',
  calls: 'விரைவில் உங்களை அழைப்பார்.',
  wrong: 'பெயரையும் பத்து இலக்கக் கைபேசி எண்ணையும் உள்ளிடவும்.',
};
const questions = [
  { name: 'Name', required: true },
  { name: 'Mobile', type: 'tel', required: true },
  { name: 'Email', type: 'email' },
  { name: 'City' },
] as const;

const gone = () => page({ site, title: 'This form is no longer open', outcome: 'failure', status: 404 });

/** The forms that partners share, and what visitors send through them. */
export function leadForms({ db, files, record, query, mutation, call, remove }: Api) {
  record('LeadForm', {
    fields: { LeadFormCategory: ({ CategoryId }) => db.get('LeadFormCategory', CategoryId) },
  });
  record('LeadFormSubmission', {
    owners: ['SalesPersonId'],
    writable: ['Status'],
    check({ Status }) {
      if (!submissionStatuses.includes(Status ?? '')) refuse('ERR_INVALID_STATUS');
    },
  });
  mutation('RemoveLeadFormSubmission', (args, asker) =>
    remove('LeadFormSubmission', asInput(args.Input).Id, asker),
  );

  const codes = new Map<string, string>();
  query('GetLeadFormShareUrl', ({ LeadFormId, Language }, { me }) => {
    const { Id } = db.get('LeadForm', asText(LeadFormId)) ?? refuse('ERR_NO_RECORDS');
    const link = `/leadform?${new URLSearchParams({ id: Id, sp: me.Id, lang: asText(Language) || 'English' }).toString()}`;
    if (!codes.has(link)) codes.set(link, secretName().slice(0, 8));
    return { ShortUrl: files.addressOf(`s/${codes.get(link)}`) };
  });
  call('GET s/', ({ path }) => {
    const location = [...codes].find(([, code]) => path === `s/${code}`)?.[0];
    return location ? new Reply(302, '', { location }) : gone();
  });

  function open(asked: URLSearchParams) {
    const form = db.get('LeadForm', asked.get('id'));
    const seller = db.get('User', asked.get('sp'));
    if (form?.Status !== 'Active' || !seller) return undefined;
    const Language = asked.get('lang') === 'Tamil' ? 'Tamil' : 'English';
    const words = Language === 'Tamil' ? tamil : english;
    /** With `sent`, the page asks again for what was wrong. */
    const draw = (sent?: Input) =>
      page({
        site: `${site} · ${seller.FullName}`,
        title: form.Title ?? '',
        text: sent ? words.wrong : (form.Description ?? ''),
        status: sent && 400,
        content: markup`<img alt="" style="height:124px;object-fit:cover;object-position:top" src="/store/${thumbnailOf('leadform', form.Id)}">`,
        fields: questions.map((field): PageField => ({
          ...field,
          label: words[field.name],
          value: asText(sent?.[field.name]),
        })),
        buttons: [{ label: words.send, action: 'send' }],
      });
    return { form, seller, Language, words, draw };
  }

  call('GET leadform', (request) => open(request.query)?.draw() ?? gone());
  call('POST leadform', ({ query: asked, body }) => {
    const opened = open(asked);
    if (!opened) return gone();
    const { form, seller, Language, words, draw } = opened;
    const answer = (name: string) => asText(body[name]).trim().slice(0, 200);
    if (!answer('Name') || !/^(\+?91|0)?[6-9]\d{9}$/.test(answer('Mobile').replaceAll(/[ -]/g, '')))
      return draw(body);
    db.insert('LeadFormSubmission', {
      LeadFormId: form.Id,
      SalesPersonId: seller.Id,
      Language,
      Name: answer('Name'),
      Mobile: answer('Mobile'),
      Email: answer('Email'),
      FormData: JSON.stringify(answer('City') ? { City: answer('City') } : {}),
      SubmittedAt: new Date().toISOString(),
      Status: 'New',
      UtmSource: asked.get('utm_source'),
      UtmMedium: asked.get('utm_medium'),
      UtmCampaign: asked.get('utm_campaign'),
    });
    return page({
      site,
      title: words.thanks,
      outcome: 'success',
      text: `${seller.FullName} ${words.calls}`,
    });
  });
}
