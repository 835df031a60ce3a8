import { dayOf } from '../engine/clock';
import { secretName } from '../engine/files';
import { refuse } from '../engine/refusal';
import type { Api, Call, Upload } from '../engine/rules';
import { asInput, asText } from '../engine/values';
import { fileName } from './leads.files';
import { assigneesOf, dayNow, filesOf, occurrencesOf, recount, timesOn } from './tasks.occurrences';

const statuses = new Set(['Pending', 'Progress', 'Completed']);

const kinds = Object.entries({
  image: /\.(jpe?g|png|gif|webp|heic)$/i,
  pdf: /\.pdf$/i,
  word: /\.docx?$/i,
  excel: /\.xlsx?$/i,
  csv: /\.csv$/i,
  text: /\.txt$/i,
});

/** Where a file of a plan lies in the store; `secret` keeps strangers from guessing it. */
export const pathOf = (planId: string, secret: string, name: string) =>
  `tasks/${planId}/${secret}/${name.replaceAll(/[^\w.-]+/g, '_')}`;

/** What assignees record for their occurrences. */
export function taskEntries({ db, files, mutation, record }: Api) {
  const addressOf = (path: string) => files.addressOf(`store/${path}`);

  record('Task', {
    see: ({ UserId, SchedId }, call) =>
      call.isMine(UserId) || call.isMine(db.get('TaskSchedule', SchedId)?.CreatedById),
    edit: () => false,
    fields: {
      TaskStartTime({ SchedId, $day }) {
        const plan = db.get('TaskSchedule', SchedId);
        return plan && timesOn(plan, String($day)).StartDateTime;
      },
      Attachments: (entry) =>
        filesOf(entry).map(({ path, ...file }) => ({
          ...file,
          Url: addressOf(path),
          FileType: kinds.find(([, ending]) => ending.test(file.FileName))?.[0] ?? 'other',
        })),
    },
  });

  /** The entry that an input names, made if this is its first change. */
  function entryFor(given: unknown, { me }: Call) {
    const input = asInput(given);
    const plan = db.get('TaskSchedule', input.SchedId) ?? refuse('ERR_NO_RECORDS');
    const UserId = asText(input.UserId);
    if (me.Id !== UserId && me.Id !== plan.CreatedById) refuse('ERR_PERMISSION');
    const named = dayOf(input.TaskStartTime);
    const day = named && dayNow(plan, named);
    if (!day || !assigneesOf(plan).includes(UserId)) {
      return refuse('ERR_INVALID_INPUT', 'This task is no longer part of the plan');
    }
    const key = { SchedId: plan.Id, UserId, $day: day };
    const entry = db.find('Task', key) ?? db.insert('Task', { ...key, TaskStatus: 'Pending' });
    return { input, plan, entry };
  }

  mutation('UpdateMyTask', ({ Input }, call) => {
    const { input, plan, entry } = entryFor(Input, call);
    const TaskStatus = asText(input.TaskStatus);
    if (!statuses.has(TaskStatus)) refuse('ERR_INVALID_INPUT', 'Please choose a status');
    db.update('Task', entry.Id, { TaskStatus, TaskNotes: asText(input.TaskNotes) });
    return occurrencesOf(db, recount(db, plan), [entry.UserId ?? '']).find(
      ({ Task }) => Task?.Id === entry.Id,
    );
  });

  mutation('UploadMyTaskAttachment', ({ Input, File }, call) => {
    const { plan, entry } = entryFor(Input, call);
    const file = File as Upload | undefined;
    if (!file?.body?.length) return refuse('ERR_DOC_MISSING');
    const FileName = fileName(file.name);
    const path = pathOf(plan.Id, secretName(), FileName);
    files.put(path, file);
    const kept = { path, FileName, UploadedBy: call.me.FullName, UploadedAt: new Date().toISOString() };
    return db.update('Task', entry.Id, { $files: [...filesOf(entry), kept] });
  });

  mutation('DeleteMyTaskAttachment', ({ Input }, call) => {
    const { input, entry } = entryFor(Input, call);
    const gone = filesOf(entry).find(({ path }) => asText(input.Url).endsWith(path));
    if (!gone) return refuse('ERR_NO_RECORDS');
    files.remove(gone.path);
    return db.update('Task', entry.Id, { $files: filesOf(entry).filter((file) => file !== gone) });
  });
}
