import { refuse, type SpokenCode } from '../engine/refusal';
import type { Api, Upload } from '../engine/rules';
import type { Db } from '../engine/store';
import { asInput, asText } from '../engine/values';
import { finishStage, openKycFile } from './partners';
import { countCourse } from './training';

const maxFile = 3 * 1024 * 1024;
const reviewTakes = 4000;

type Paper = {
  status: 'PanStatus' | 'AadhaarStatus' | 'EducationStatus' | 'BankStatus';
  /** The names under which its files are kept, in the order of `File1` and `File2`. */
  files: string[];
  /** Each value with its pattern and the refusal of one that does not fit. */
  values: Record<string, [RegExp, SpokenCode]>;
};

export const papers: Record<string, Paper> = {
  Pan: {
    status: 'PanStatus',
    files: ['pan'],
    values: { Pan: [/^[A-Z]{5}\d{4}[A-Z]$/, 'INVALID_PAN_NUMBER'] },
  },
  Aadhaar: {
    status: 'AadhaarStatus',
    files: ['AadhaarFront', 'AadhaarBack'],
    values: { Aadhaar: [/^[2-9]\d{11}$/, 'INVALID_AADHAAR_NUMBER'] },
  },
  Education: {
    status: 'EducationStatus',
    files: ['education'],
    values: { Education: [/^(SSC|HSC|Graduation|Post Graduation|Others)$/, 'ERR_INVALID_INPUT'] },
  },
  Bank: {
    status: 'BankStatus',
    files: ['Bank'],
    values: {
      AccHolder: [/^.{3,100}$/, 'ACC_HOLDER_NAME_REQ'],
      BankAccNo: [/^\d{9,20}$/, 'INVALID_ACCT_NUMBER'],
      BankName: [/^.{3,100}$/, 'INVALID_BANK_NAME'],
      Ifsc: [/^[A-Z]{4}0[A-Z\d]{6}$/, 'INVALID_IFSC_CODE'],
    },
  },
};

export const placeOfPaper = (userId: string, name: string) => `${userId}/kyc/${name}`;

/** What the back office does with five complete sections. A PAN that ends in "Z" stands for a bad scan. */
export function reviewKyc(db: Db, UserId: string): void {
  const kyc = db.find('Kyc', { UserId });
  if (kyc?.Status !== 'SUBMITTED' || db.find('Profile', { UserId })?.Status !== 'SUBMITTED') return;
  if (kyc.Pan?.endsWith('Z')) {
    db.update('Kyc', kyc.Id, { Status: 'REJECTED', PanStatus: 'REJECTED', Reason: 'PAN_IMG_UNCLEAR' });
    return;
  }
  db.update('Kyc', kyc.Id, { Status: 'VERIFIED', Reason: null });
  finishStage(db, UserId, 'Kyc');
  countCourse(db, UserId);
}

export default function onboarding({ db, files, mutation, record }: Api) {
  const reviews = new Map<string, NodeJS.Timeout>();
  function reviewSoon(UserId: string) {
    clearTimeout(reviews.get(UserId));
    reviews.set(UserId, setTimeout(() => reviewKyc(db, UserId), reviewTakes).unref());
  }

  record('Profile', {
    saved({ Id, Status }, { me }) {
      if (Status === 'SUBMITTED') return;
      db.update('Profile', Id, { Status: 'SUBMITTED' });
      reviewSoon(me.Id);
    },
  });

  mutation('UpdateMyKyc', ({ Kyc, File1, File2, Field }, { me }) => {
    const paper = Object.hasOwn(papers, asText(Field)) ? papers[asText(Field)] : undefined;
    if (!paper) return refuse('ERR_INVALID_INPUT');
    const kyc = openKycFile(db, me);
    if (kyc.Status === 'VERIFIED') return refuse('ERR_KYC_VERIFIED', 'Your KYC is verified already');

    const values = Object.entries(paper.values).map(([name, [pattern, refusal]]) => {
      const typed = asText(asInput(Kyc)[name]).trim();
      const value = name === 'Pan' ? typed.toUpperCase() : typed;
      return pattern.test(value) ? ([name, value] as const) : refuse(refusal);
    });
    const proofs = paper.files.map((name, at) => {
      const place = placeOfPaper(me.Id, name);
      const file = ([File1, File2][at] as Upload | null) ?? files.kept(place);
      if (!file) return refuse('ERR_DOC_MISSING', 'Please add the document');
      if (!/^(image\/|application\/pdf$)/.test(file.type))
        return refuse('ERR_INVALID_FILE', 'Please choose a picture or a PDF');
      if (file.body.length > maxFile) return refuse('ERR_INVALID_FILE', 'The file is larger than 3 MB');
      return { place, file };
    });

    for (const { place, file } of proofs) files.keep(place, file);
    const saved = db.update('Kyc', kyc.Id, { ...Object.fromEntries(values), [paper.status]: 'SUBMITTED' });
    if (Object.values(papers).every(({ status }) => saved[status] === 'SUBMITTED')) {
      db.update('Kyc', kyc.Id, { Status: 'SUBMITTED', Reason: null });
      reviewSoon(me.Id);
    }
    return me;
  });

  mutation('AcceptMyTerms', ({ UserId }, { me, isCustomer }) => {
    if (UserId !== me.Id || isCustomer) return refuse('ERR_PERMISSION');
    const file = db.find('PosInsurance', { UserId: me.Id });
    if (file) db.update('PosInsurance', file.Id, { TermsAgreed: true });
    else db.insert('PosInsurance', { UserId: me.Id, Status: me.Status, TermsAgreed: true });
    return 'Success';
  });
}
