import { page } from '../engine/pages';
import { refuse } from '../engine/refusal';
import type { Api, Arguments, Call } from '../engine/rules';
import { asInput, asText, type Input } from '../engine/values';
import { policies } from './insurance.policies';
import { fileName, paperOf } from './leads.files';

export const after = ['leads'];

const peopleBehind = (product: string) =>
  ['OwnerId', 'ReferrerId', 'TcallerId'].map((column) => `${product}.Lead.${column}`);
const papers = ['KycFile', 'PrevInsCopy', 'Others'] as const;

/** Life, term, travel and other insurance. */
export default function insurance(api: Api) {
  const { call: serve, db, files, mutation, record, save } = api;

  /** Saves a product's record below its lead; a lead that has none yet gets one. */
  function change(type: 'Life' | 'Term' | 'Travel' | 'OtherInsurance', { Id, ...values }: Input, call: Call) {
    if (!Id) return refuse('ERR_NO_RECORDS');
    return db.get(type, save('Insurance', { Id, [type]: values }, call).Id);
  }

  /** Once the insurer has mapped an application, only senior support changes what it is known by. */
  function refuseIfMapped(LifeId: string | null | undefined, call: Call) {
    if (LifeId && db.find('LifeLogin', { LifeId }) && !call.reaches('EnhSupport'))
      refuse('ERR_APPLICATION_MAPPED', 'This application is mapped. Please ask support to change it');
  }

  record('Life', {
    parts: ['LifeProposal.LifeId'],
    fields: {
      LifePurpose: ({ Purpose }) =>
        db.all('LifePurpose').find(({ Name, Slug }) => Purpose === Name || Purpose === Slug),
    },
    check(values, call, old) {
      const locked = ['ProductName', 'ApplicationNo'] as const;
      if (locked.some((name) => values[name] !== undefined && values[name] !== old?.[name]))
        refuseIfMapped(old?.Id, call);
    },
  });
  record('LifePolicy', {
    readOnly: ['LifeId'],
    check: (values, call, old) => refuseIfMapped(old?.LifeId ?? values.LifeId, call),
  });
  record('LifeLogin', { edit: (_row, call) => call.reaches('EnhSupport') });
  record('LifeProposal', { owners: peopleBehind('Life'), edit: () => false });
  mutation('UpdateMyLifeInsurance', ({ Input: given }, call) => {
    const { PolicyNum, ...input } = asInput(given);
    return change('Life', PolicyNum === undefined ? input : { ...input, LifePolicy: { PolicyNum } }, call);
  });

  mutation('UpdateMyTermInsurance', (args, call) => change('Term', asInput(args.Input), call));

  record('GroupTermLife', { parts: ['GroupTermPolicy.GroupTermLifeId'] });
  record('GroupTermPolicy', { owners: peopleBehind('GroupTermLife'), readOnly: ['GroupTermLifeId'] });

  record('Travel', {
    check(values) {
      for (const date of ['DepartureDate', 'ArrivalDate', 'NomineeDOB'] as const) {
        if (values[date] === '') values[date] = null;
      }
    },
  });
  mutation('UpdateMyTravelInsurance', (args, call) => change('Travel', asInput(args.Input), call));

  const subTypeOf = (Name: string | null | undefined) => db.find('ProductSubType', { Name: Name ?? '' });
  record('OtherInsurance', {
    readOnly: [...papers],
    fields: { OtherType: ({ Type }) => subTypeOf(Type) },
    check({ Type }) {
      if (Type && !subTypeOf(Type)) refuse('ERR_INVALID_VALUE', 'Please choose a type');
    },
  });
  mutation('UpdateMyOtherInsurance', (args, call) => change('OtherInsurance', asInput(args.Input), call));

  /** A record without one of its files. A copied lead has a folder of its own: that is where the app looks. */
  function without({ Id, DocType }: Arguments, name: string, call: Call) {
    const kind = papers.find((paper) => paper === DocType) ?? refuse('ERR_INVALID_FILE');
    const key = change('OtherInsurance', { Id }, call)?.Id; // refuses whoever may not change it
    const stored = db.get('OtherInsurance', key) ?? refuse('ERR_NO_RECORDS');
    const holds = (list: (typeof papers)[number]) => stored[list]?.some(({ FileName }) => FileName === name);
    return {
      Id: stored.Id,
      kind,
      others: (stored[kind] ?? []).filter(({ FileName }) => FileName !== name),
      isTaken: papers.some((list) => list !== kind && holds(list)),
      path: `chat/other/${stored.Id}/${name}`,
    };
  }

  mutation('UploadOtherInsDoc', (args, call) => {
    const { file, FileName } = paperOf(args);
    const { Id, kind, others, isTaken, path } = without(args, FileName, call);
    if (others.length >= 5) return refuse('ERR_INVALID_FILE', 'Only 5 files of a kind');
    if (isTaken) return refuse('ERR_INVALID_FILE', 'Another paper has this name');
    files.put(path, file);
    const entry = { FileName, CreatedAt: new Date().toISOString() };
    return db.update('OtherInsurance', Id, { [kind]: [...others, entry] });
  });
  mutation('DeleteOtherInsDoc', (args, call) => {
    const { Id, kind, others, isTaken, path } = without(args, fileName(args.FileName), call);
    if (!isTaken) files.remove(path);
    return db.update('OtherInsurance', Id, { [kind]: others });
  });

  record('Quote', {
    fields: { Link: ({ Id, $hasPage }) => ($hasPage ? files.addressOf(`insurerQuote?id=${Id}`) : '') },
  });
  serve('GET insurerQuote', ({ query }) => {
    const quote = db.get('Quote', query.get('id'));
    if (!quote) return page({ site: 'Quotes', title: 'No such page', outcome: 'failure', status: 404 });
    return page({
      site: asText(quote.Insurer),
      title: `${quote.Type || 'Insurance'} quote`,
      text: "This page stands in for the insurer's own quotation page.",
    });
  });

  policies(api);
}
