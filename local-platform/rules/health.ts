import { randomInt } from 'node:crypto';

import { refuse } from '../engine/refusal';
import type { Api } from '../engine/rules';
import { asInput, asList, asText } from '../engine/values';
import { cleanMembers, hasSoundBmi, healthOf, insuredOf, mergeMembers, worksOn } from './health.members';
import { covers, healthQuotes, terms } from './health.quotes';
import { paperOf } from './leads.files';

export const after = ['leads'];

export default function health(api: Api) {
  const { db, files, list, mutation, query, record, save } = api;

  record('Health', {
    readOnly: ['KycFile', 'Others'],
    parts: ['HealthQuote.HealthId', 'HealthMedicalAnswer.LeadId'],
    check(values, _call, old) {
      if (values.Members !== undefined) values.Members = cleanMembers(values.Members);
      if (!old) {
        values.CoverAmount ??= 500_000;
        values.Term ??= 1;
      }
      if (values.CoverAmount !== undefined && !covers.includes(values.CoverAmount ?? 0))
        refuse('ERR_INVALID_VALUE', 'Please choose another cover');
      if (values.Term !== undefined && !terms.has(values.Term ?? 0))
        refuse('ERR_INVALID_VALUE', 'Please choose another term');
      if (values.AppointeeAge && values.AppointeeAge < 18)
        refuse('ERR_INVALID_VALUE', 'The appointee must be of age');
    },
  });
  record('HealthPolicy', {
    fields: { ProInsurer: ({ Insurer }) => db.find('Insurer', { Name: Insurer ?? '' }) },
  });
  record('HealthQuote', { see: ({ HealthId }, call) => worksOn(db, HealthId, call), edit: () => false });
  record('HealthMedicalAnswer', { see: ({ LeadId }, call) => worksOn(db, LeadId, call), edit: () => false });

  function dropAnswers(LeadId: string) {
    for (const { Id } of db.where('HealthMedicalAnswer', { LeadId })) db.remove('HealthMedicalAnswer', Id);
  }

  mutation('UpdateMyHealth', ({ Input, Flag }, call) => {
    const input = { ...asInput(Input) };
    const stored = healthOf(db, input.Id, call);
    if (Flag === 'DeleteAnswers') dropAnswers(stored.Id);
    else if (input.Members) input.Members = mergeMembers(stored.Members ?? [], input.Members);
    const saved = save('Health', input, call);
    const unfit = insuredOf(saved).find((member) => !hasSoundBmi(member));
    if (Flag === 'ValidateBMI' && unfit)
      refuse(
        'ERR_BMI_FAILURE',
        `Height and weight are outside the limits (${unfit.Name || asText(unfit.Relation)})`,
      );
    return saved;
  });

  mutation('UploadHealthDoc', (args, call) => {
    const stored = healthOf(db, args.Id, call);
    const kind = args.DocType;
    if (kind !== 'KycFile' && kind !== 'Others') return refuse('ERR_INVALID_FILE');
    const { file, FileName } = paperOf(args);
    const others = (stored[kind] ?? []).filter((known) => known.FileName !== FileName);
    if (others.length >= 5) return refuse('ERR_INVALID_FILE', 'Only 5 files of a kind');
    // A copied lead has a folder of its own: that is where the app looks.
    files.put(`chat/health/${stored.Id}/${FileName}`, file);
    const entry = { FileName, CreatedAt: new Date().toISOString() };
    return db.update('Health', stored.Id, { [kind]: [...others, entry] });
  });

  query('SearchCkyc', ({ Input }, call) => {
    const { Id, Pan, ContactId } = asInput(Input);
    const contact = db.get('Contact', db.get('Lead', healthOf(db, Id, call).Id)?.ContactId);
    if (!contact || contact.Id !== ContactId) return refuse('ERR_NO_RECORDS');
    if (!Pan || Pan !== contact.Pan) return { CkycID: '', Remarks: 'No record found', Details: [] };
    const Ckyc = contact.Ckyc || `5${randomInt(1e12, 1e13)}`;
    db.update('Contact', contact.Id, { Ckyc });
    return { CkycID: Ckyc, Remarks: 'Record found', Details: [{ Name: contact.FullName }] };
  });

  const questionsFor = (ProductName: unknown) =>
    db.all('StarMedicalQuestion').filter((row) => row.IsCommon || row.ProductName === ProductName);
  list('StarMedQuestions', 'StarMedicalQuestion', {
    rows: (_call, { Input }) => questionsFor(asInput(Input).ProductName),
  });
  const answersTo = (questions: ReturnType<typeof questionsFor>, LeadId: string) =>
    db
      .where('HealthMedicalAnswer', { LeadId })
      .filter(({ QuestionId }) => questions.some(({ Id }) => Id === QuestionId));
  list('MyHealthStarMedicalAnswers', 'HealthMedicalAnswer', {
    rows: (call, { Input }) => {
      const { Id, ProductName } = asInput(Input);
      return answersTo(questionsFor(ProductName), healthOf(db, Id, call).Id);
    },
  });

  mutation('InsertStarHealthAnswers', ({ Input }, call) => {
    const { Id, Answers, Product } = asInput(Input);
    const stored = healthOf(db, Id, call);
    const questions = questionsFor(Product);
    for (const answer of answersTo(questions, stored.Id)) db.remove('HealthMedicalAnswer', answer.Id);
    const saved = asList(Answers)
      .map(asInput)
      .map(({ QuestionId, MemberId, Value }) => {
        const question = questions.find((row) => row.Id === QuestionId);
        const member = insuredOf(stored).find((row) => row.Id === MemberId);
        if (!question || (!member && MemberId !== 'NA')) return refuse('ERR_INVALID_INPUT');
        if (member && question.$declines) refuse('ERR_DECLARATION_REFUSED', 'The insurer declines this risk');
        return db.insert('HealthMedicalAnswer', {
          LeadId: stored.Id,
          QuestionId: question.Id,
          MemberId: member?.Id ?? 'NA',
          MemberRelation: member?.Relation ?? '',
          MemberName: member?.Name ?? '',
          Value: asText(Value),
        });
      });
    const isOpen = (question: (typeof questions)[number]) =>
      !question.$followsUp && !saved.some(({ QuestionId }) => QuestionId === question.Id);
    return questions.some(isOpen) ? refuse('ERR_INVALID_INPUT', 'A question is unanswered') : saved[0];
  });

  query('GetHealthPolicyPdf', ({ Input }, call) => {
    const quote = db.get('HealthQuote', asInput(Input).HealthQuoteId);
    const policy = quote && db.find('HealthPolicy', { HealthQuoteId: quote.Id });
    if (!quote || !policy) return refuse('ERR_NO_RECORDS');
    healthOf(db, policy.HealthId, call);
    const pdf = files.pdf(`Health policy ${policy.PolicyNum}`, [
      `${policy.Insurer}, ${quote.CoverType}, for ${quote.ProposerName}`,
      { heading: 'Insured members' },
      ...(quote.Members ?? []).map(({ Name, Relation, Age }) => `${Name} (${Relation}, ${Age})`),
    ]);
    return { PdfLink: files.addressOf(files.linkTo(pdf, '.pdf')) };
  });

  healthQuotes(api);
}
