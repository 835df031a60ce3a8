import path from 'node:path';

import { thumbnailOf } from '../data/marketing';
import { notServed, refuse } from '../engine/refusal';
import type { Api, Upload } from '../engine/rules';
import { asInput, asList, asText } from '../engine/values';
import { leadForms } from './marketing.forms';
import { prints } from './marketing.prints';

const libraries = [
  ['Poster', 'Thumbnail'],
  ['Presentation', 'Thumbnail'],
  ['VideoPoster', 'Thumbnail'],
  ['NewsLetter', 'Image'],
] as const;

/** The libraries of collateral, and birthday greetings. */
export default function marketing(api: Api) {
  const { db, files, record, list, mutation, print } = api;
  prints(api);
  leadForms(api);

  for (const [library, argument] of libraries) {
    // All four are alike in what is touched here.
    const type = library as 'Poster';
    const kind = library.toLowerCase();
    const addressOf = (row: { Id: string; $file?: unknown }) =>
      files.addressOf(`store/${asText(row.$file) || thumbnailOf(kind, row.Id)}`);

    record(type, {
      see: ({ OwnerId }, call) => !OwnerId || OwnerId === call.me.Id,
      fields: { [argument === 'Image' ? 'Image' : 'ThumbnailUrl']: addressOf },
    });
    list(`${library}sWithImageURLs`, type, {
      rows: (call) =>
        db
          .all(type)
          .filter(({ OwnerId }) => !OwnerId || OwnerId === call.me.Id)
          .toSorted((one, other) => asText(other.CreatedAt).localeCompare(asText(one.CreatedAt))),
    });
    mutation(`InsertMy${library}`, (args, call) => {
      const file = args[argument] as Upload | undefined;
      if (!file?.body?.length) return refuse('ERR_NO_FILE', 'Please choose a file');
      const { Name, Title } = asInput(args.Input);
      const names = argument === 'Thumbnail' && { Name: asText(Name), Title: asText(Title) };
      const { Id } = db.insert(type, { ...names, OwnerId: call.me.Id });
      const $file = `resources/${kind}/${Id}/file${path.extname(file.name).replaceAll(/[^\w.]/g, '')}`;
      files.put($file, file);
      return db.update(type, Id, { $file });
    });
  }

  record('Poster', { fields: { PosterCategory: ({ CategoryId }) => db.get('PosterCategory', CategoryId) } });
  record('Presentation', {
    fields: { PresentationCategory: ({ CategoryId }) => db.get('PresentationCategory', CategoryId) },
  });
  record('Brochure', { fields: { InsurerRelation: ({ Insurer }) => db.find('Insurer', { Name: Insurer }) } });

  // The web site's own: the phone changes no collateral.
  for (const field of ['UpdateMyPoster', 'UpdateVideoPoster', 'SaveBrochureContent', 'UpdateMyLeadForm'])
    mutation(field, notServed);

  mutation('SendBirthdayEmails', ({ contactIds, templateName }, call) => {
    const template = db.find('EmailTemplate', { Name: asText(templateName) }) ?? refuse('ERR_NO_RECORDS');
    const contacts = [...new Set(asList(contactIds))].map((id) => {
      const contact = db.get('Contact', asText(id));
      return contact && call.isMine(contact.OwnerId) ? contact : refuse('ERR_PERMISSION');
    });
    const reached = contacts.filter(({ Email }) => Email);
    if (!reached.length) refuse('ERR_NO_EMAIL', 'None of these contacts has an e-mail address');
    for (const { Email } of reached) print(`E-mail to ${Email}: ${template.Subject} (${template.Name})`);
    return true;
  });
}
