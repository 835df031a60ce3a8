import type { Seeds } from '../engine/seeds';
import { papers, placeOfPaper } from '../rules/onboarding';
import { userOf } from './users';

export const after = ['people'];

export default function onboarding({ db, files }: Seeds) {
  const own = (key: string) => ({ UserId: userOf(db, key).Id });

  for (const key of ['rejectedkyc', 'learner', 'examinee', 'otherpos']) {
    const file = db.find('PosInsurance', own(key))!;
    db.update('PosInsurance', file.Id, { TermsAgreed: false, OtherPos: key === 'otherpos' });
  }
  const rejected = db.find('Kyc', own('rejectedkyc'))!;
  db.update('Kyc', rejected.Id, {
    Pan: `${rejected.Pan?.slice(0, 9)}Z`,
    PanStatus: 'REJECTED',
    Status: 'REJECTED',
    Reason: 'PAN_IMG_UNCLEAR',
  });

  for (const [title, paper] of Object.entries(papers)) {
    const scan = files.pdf(`${title} proof`, ['This page stands for a scanned document.']);
    for (const kyc of db.all('Kyc').filter((row) => row[paper.status] !== 'NOT_SUBMITTED')) {
      for (const name of paper.files) files.keep(placeOfPaper(kyc.UserId ?? '', name), scan);
    }
  }
}
