import { secretName } from '../engine/files';
import { refuse } from '../engine/refusal';
import type { Api, Upload } from '../engine/rules';
import { asInput, asList, asText } from '../engine/values';
import { sendAlert } from './chat.alerts';
import { uplineOf } from './plots.commissions';

const largestSelfie = 10 * 1024 * 1024;

export function visits(api: Api) {
  const { db, files, mutation, record, remove } = api;

  record('SiteVisit', {
    owners: ['UserId'],
    edit: ({ UserId }, { me }) => UserId === me.Id,
    writable: ['RealEstateProjId', 'CustomerName', 'CustomerMobile', 'VisitDate', 'VisitTime'],
    check(values, _call, old) {
      const visit = { ...old, ...values };
      if (!db.get('RealEstateProj', visit.RealEstateProjId))
        refuse('ERR_INVALID_VALUE', 'Please select a project');
      if (!visit.CustomerName?.trim()) refuse('ERR_INVALID_VALUE', 'Please enter a name');
      if (!/^\d{10}$/.test(visit.CustomerMobile ?? ''))
        refuse('ERR_INVALID_MOBILE', 'Please enter a valid mobile number');
      if (!Date.parse(visit.VisitDate ?? '') || !/^([01]\d|2[0-3]):[0-5]\d$/.test(visit.VisitTime ?? ''))
        refuse('ERR_INVALID_VALUE', 'Please choose a day and a time');
    },
    removed: ({ $selfie }) => files.remove(asText($selfie)),
    fields: { SelfieUrl: ({ $selfie }) => ($selfie ? files.addressOf(`store/${asText($selfie)}`) : '') },
  });

  // Only the one condition that names a visit is read: no filter deletes more than that.
  mutation('DeleteSiteVisit', ({ Filters }, call) => {
    const conditions = asList(asInput(Filters).Conditions);
    const id = conditions.length === 1 && /^Id,=,(.+)$/.exec(asText(conditions[0]))?.[1];
    return id ? remove('SiteVisit', id, call) : refuse('ERR_INVALID_FILTERS');
  });

  mutation('UploadSiteVisitSelfie', ({ Id, Selfie }, { me }) => {
    const visit = db.get('SiteVisit', Id);
    if (!visit || visit.UserId !== me.Id) return refuse('ERR_PERMISSION');
    const file = Selfie as Upload | undefined;
    if (!Buffer.isBuffer(file?.body) || !file.type.startsWith('image/') || file.body.length > largestSelfie)
      return refuse('ERR_INVALID_FILE', 'Please send a picture of at most 10 MB');
    const $selfie = `sitevisits/${secretName()}.jpg`;
    files.remove(asText(visit.$selfie));
    files.put($selfie, file);
    return db.update('SiteVisit', visit.Id, { $selfie });
  });

  mutation('SendAlert', ({ Input }, { me }) => {
    const { Title, Upline, Roles, Targs } = asInput(Input);
    if (Upline !== true) return refuse('ERR_PERMISSION');
    const { Body, aType, aTypeId } = asInput(Targs);
    const alert = {
      Title: asText(Title),
      Message: asText(Body),
      Type: asText(aType),
      TypeId: asText(aTypeId),
    };
    for (const { Id, Role } of uplineOf(db, me)) if (asList(Roles).includes(Role)) sendAlert(api, Id, alert);
    return true;
  });
}
