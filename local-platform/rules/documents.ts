import type { Api } from '../engine/rules';
import { asText } from '../engine/values';
import { Reply, type WebRequest } from '../engine/web';

const signedOut = () => new Reply(401, { result: 'FAILURE', reason: 'ERR_INVALID_AUTH' });

/** Papers such as KYC proofs: kept for their owner, who reads them by links that end soon. */
export default function documents({ call, db, files }: Api) {
  call('POST getFileLink', ({ query, body, call: caller, origin }: WebRequest) => {
    if (!caller) return signedOut();
    const asked = (name: string) => query.get(name) || asText(body[name]);
    const isOwn = !asked('id') || asked('id') === caller.me.Id;
    const file = isOwn && files.kept(`${caller.me.Id}/${asked('type')}/${asked('name')}`);
    return file
      ? {
          result: 'OK',
          link: `${origin}${files.linkTo(file, file.type === 'application/pdf' ? '.pdf' : '')}`,
        }
      : { result: 'FAILURE', reason: 'ERR_NO_RECORDS' };
  });

  call('POST uploadFile', ({ body, files: sent, call: caller }) => {
    if (!caller) return signedOut();
    const { file } = sent;
    if (!file || !body.type || !body.name) return { result: 'FAILURE', reason: 'ERR_DOC_MISSING' };
    if (body.type === 'kyc' && db.find('Kyc', { UserId: caller.me.Id })?.Status === 'VERIFIED')
      return { result: 'FAILURE', reason: 'ERR_KYC_VERIFIED' };
    files.keep(`${caller.me.Id}/${asText(body.type)}/${asText(body.name)}`, file);
    return { result: 'OK' };
  });
}
