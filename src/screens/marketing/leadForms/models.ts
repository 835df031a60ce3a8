// No screen uses this.
import { getGenericUpdateMutation } from '@/graphql/described';
import { Model } from '@/graphql/model';
import { USERS } from '@/graphql/queries';

import { field, key, pages, related, thumbnail } from '../describe';
import { REMOVE_SUBMISSION, SUBMISSIONS } from '../documents';

const choiceOf = (...words: string[]) => words.map((word) => ({ label: word, value: word }));
const read = { editable: false };
const long = { filter: false, sort: false };

const categoryFields = { Id: key(), Name: field('string'), Text: field('string') };
const userFields = { Id: key(), UserName: field('string'), FullName: field('string') };

const formFields = {
  Id: key(),
  Name: field('string'),
  Title: field('string'),
  Description: field('textarea', long),
  CategoryId: related(
    'LeadFormCategory',
    categoryFields,
    { of: 'LeadForm', by: 'CategoryId', pk: 'Id', shows: 'Name' },
    { caption: 'Category' },
  ),
  Vertical: field('string'),
  ProductType: field('string'),
  ProductName: field('string'),
  Status: field('select', { options: choiceOf('Active', 'Inactive') }),
  CreatedAt: field('date', read),
  UpdatedAt: field('date', read),
  Thumbnail: thumbnail('leadform'),
};

const submissionFields = {
  Id: key(),
  LeadFormId: related(
    'LeadForm',
    { Id: key(), Name: field('string') },
    { of: 'LeadFormSubmission', by: 'LeadFormId', pk: 'Id', shows: 'Name' },
    { caption: 'Lead Form', ...read },
  ),
  SalesPersonId: related(
    'User',
    userFields,
    { of: 'LeadFormSubmission', by: 'SalesPersonId', pk: 'Id', shows: 'FullName', queryName: 'SalesPerson' },
    { caption: 'Sales Agent', ...read },
  ),
  Language: field('string', read),
  Name: field('string', read),
  Mobile: field('string', read),
  Email: field('string', read),
  FormData: field('json', { ...long, ...read }),
  SubmittedAt: field('date', read),
  Status: field('select', { options: choiceOf('New', 'Viewed', 'Contacted', 'Converted', 'Rejected') }),
};

export const models = {
  LeadForm: new Model('LeadForm', formFields, {
    mutations: { updateMutation: getGenericUpdateMutation('MyLeadForm', formFields) },
    pages: pages('def', 'grid', 'share'),
  }),
  LeadFormCategory: new Model('LeadFormCategory', categoryFields, { pages: pages('def') }),
  LeadFormHtml: new Model('LeadFormHtml', {
    Id: key(),
    LeadFormId: field('string', read),
    Language: field('string'),
    Html: field('textarea', { ...long, ...read }),
  }),
  User: new Model('User', userFields, { queries: { genFindQuery: USERS }, pages: pages('def') }),
  LeadFormSubmission: new Model('LeadFormSubmission', submissionFields, {
    queries: { genFindQuery: SUBMISSIONS },
    mutations: {
      updateMutation: getGenericUpdateMutation('LeadFormSubmission', submissionFields),
      deleteMutation: REMOVE_SUBMISSION,
    },
    /** Completed with the signed-in user's name and identifier. */
    hierarchy: { QType: 'Under', Fields: ['SalesPersonId'], HType: '', UserName: '', Id: '' },
    pages: pages('def'),
  }),
};
