// No screen uses this.
import { Model } from '@/graphql/model';

import { field, key, pages, related, tagLink, thumbnail } from '../describe';

type Option = { label?: string | null; value?: string | null };
type Tagged = { Tags?: readonly { Ptag?: { Id: string; Name?: string | null } | null }[] | null };

const categoryFields = { Id: key(), Text: field('string') };
const ptagFields = { Id: key(), Name: field('string'), Date: field('date') };

const tagFields = {
  Id: key(),
  PtagId: tagLink(ptagFields),
  PresentationId: related(
    'Presentation',
    { Id: key(), Name: field('string') },
    { of: 'Presentation', by: 'PresentationId', pk: 'Id', shows: 'Name' },
    { caption: 'Presentation' },
  ),
};

const presentationFields = {
  Id: key(),
  Name: field('string'),
  Title: field('string'),
  Text: field('string'),
  Link: field('string'),
  MobileLink: field('string'),
  CategoryId: related(
    'PresentationCategory',
    categoryFields,
    { of: 'Presentation', by: 'CategoryId', pk: 'Id', shows: 'Text' },
    { caption: 'Category' },
  ),
  CreatedAt: field('date'),
  Thumbnail: { ...thumbnail('presentation'), url: 'resources/presentation/' },
  Tags: field('model', {
    caption: 'Tags',
    minWidth: 400,
    modelName: 'PresentationTag',
    fields: tagFields,
    val: 'Id',
    disp: 'Name',
    /** The tags of a record as a picker's choices, and the choices as the server takes them. */
    defValues: ({ Tags }: Tagged): Option[] =>
      (Tags ?? []).flatMap(({ Ptag }) => (Ptag ? [{ label: Ptag.Name, value: Ptag.Id }] : [])),
    onChange: (chosen: readonly Option[], setValue: (tags: { PtagId: string }[]) => void) =>
      setValue(chosen.flatMap(({ value }) => (value ? [{ PtagId: value }] : []))),
    relation: {
      queryName: 'Tags',
      type: 'manyToMany',
      parent: { modelName: 'Presentation', relField: 'Tags', pk: 'Id' },
      child: { disp: [''] },
    },
  }),
};

export const models = {
  Presentation: new Model('Presentation', presentationFields, {
    pages: pages(
      'def',
      'edit',
      'editPresentation',
      'download',
      'PosPresentation',
      'grid',
      'mdownload',
      'Tags',
      'userForm',
      'carousel',
      'list',
    ),
  }),
  PresentationCategory: new Model('PresentationCategory', categoryFields, {
    pages: pages('def', 'carousel'),
  }),
  PresentationLanguage: new Model(
    'PresentationLanguage',
    { Name: field('string', { unique: true }) },
    { pages: pages('def') },
  ),
  PresentationHtml: new Model(
    'PresentationHtml',
    {
      Id: key(),
      PresentationId: related(
        'Presentation',
        presentationFields,
        { of: 'PresentationHtml', by: 'PresentationId', pk: 'Id', shows: 'Name' },
        { caption: 'Presentation' },
      ),
      Language: related(
        'PresentationLanguage',
        undefined,
        { of: 'PresentationHtml', by: 'Language', pk: 'Name', shows: 'Name' },
        { caption: 'Language', skipFindQuery: 'string' },
      ),
      UserInputs: field('editableCustom', { caption: 'User Inputs' }),
      Html: field('string'),
    },
    { pages: pages('def', 'edit') },
  ),
  Ptag: new Model('Ptag', ptagFields, { pages: pages('def') }),
  PresentationTag: new Model('PresentationTag', tagFields, { pages: pages('def') }),
};
