import { Refusal } from '../engine/refusal';
import type { Api, Call } from '../engine/rules';
import { readSheet, sheetType, writeSheets } from '../engine/sheets';
import { asInput, type Input } from '../engine/values';
import { Reply } from '../engine/web';
import { createContact } from './contacts';

/** The template's titles and the columns that they fill. */
const columns = {
  'Full Name': 'FullName',
  Mobile: 'Mobile',
  Email: 'Email',
  Pincode: 'Pincode',
  'Monthly Income': 'MonthlyIncome',
};

const plain = (title: string) => title.toLowerCase().replaceAll(/[^a-z]/g, '');
const columnOf = (title: string) =>
  Object.entries(columns).find(([known]) => plain(known) === plain(title))?.[1];

function valuesOf(row: Record<string, string>): Record<string, string> {
  const values: Record<string, string> = {};
  for (const [title, cell] of Object.entries(row)) {
    const column = columnOf(title);
    if (column && cell) values[column] = cell;
  }
  // People type numbers with blanks, dashes and the country's code.
  const Mobile = (values.Mobile ?? '').replaceAll(/\D/g, '').replace(/^(91|0)(?=\d{10}$)/, '');
  return { ...values, Mobile };
}

const refusedFile = (Message: string) => ({
  Success: false,
  Message,
  Count: 0,
  CreatedCount: 0,
  DuplicateCount: 0,
  FailedCount: 0,
  Errors: [],
});

async function importContacts(api: Api, body: unknown, common: Input, call: Call) {
  const sheet = Buffer.isBuffer(body) ? await readSheet(body) : undefined;
  const found = sheet?.head.map(columnOf) ?? [];
  if (!sheet || !found.includes('FullName') || !found.includes('Mobile'))
    return refusedFile('This file is not the contact template. Please fill the template and upload it.');
  if (!sheet.rows.length) return refusedFile('The sheet has no contacts in it.');

  let DuplicateCount = 0;
  const Errors = sheet.rows.map(valuesOf).flatMap((values, at) => {
    try {
      createContact(api, { ...common, ...values }, call);
      return [];
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      if (error.code === 'ERR_DUP_CONTACT') DuplicateCount += 1;
      return [{ Row: at + 2, FullName: values.FullName, Mobile: values.Mobile, Reason: error.detail }];
    }
  });
  const Count = sheet.rows.length;
  const [CreatedCount, FailedCount] = [Count - Errors.length, Errors.length - DuplicateCount];
  const Message = CreatedCount
    ? `${CreatedCount} of ${Count} contacts imported.`
    : `No contact was imported. Row ${Errors[0]?.Row}: ${Errors[0]?.Reason}.`;
  return { Success: true, Message, Count, CreatedCount, DuplicateCount, FailedCount, Errors };
}

export default function workspaceProspects(api: Api) {
  api.mutation('ImportContacts', ({ File, Input }, call) =>
    importContacts(api, asInput(File).body, asInput(Input), call),
  );

  api.call('GET store/static/mobileimages/screens/templates/contact_import_template.xlsx', async () => {
    const { body } = await writeSheets({ name: 'Contacts', head: Object.keys(columns) });
    return new Reply(200, body, { 'content-type': sheetType, 'content-disposition': 'attachment' });
  });
}
