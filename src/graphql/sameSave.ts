import { isAlike } from '@/utils/alike';
import { equals } from '@/utils/string';

import { isFrom, type Doubt } from './doubts';
import { sentWith } from './trace';

/** These set what is there to the values that they carry, or find nothing left to do the second time. */
export const SETS_VALUES = /^(Update|Modify|Delete|Remove|Accept|Recalculate|Generate|Get)/;
/** Steps of a stored record, which the server may refuse the second time. */
export const STEPS = /^(Upload|Approve|Reject|Review|Verify|BulkVerify|Convert|CancelLeave|Mark|PunchOut)/;

const isNew = ({ name }: Doubt) => !SETS_VALUES.test(name) && !STEPS.test(name);

/** Two screens may save the same thing by different mutations, as an order: then their labels say so. */
const isOneKind = (save: Doubt, earlier: Doubt) =>
  save.user === earlier.user &&
  (save.name === earlier.name || (save.label !== undefined && save.label === earlier.label));

/** Whether both are about one subject, or say the same. */
export function isAboutSame(save: Doubt, earlier: Doubt) {
  if (!isOneKind(save, earlier)) return false;
  const [subject, other] = [save.subject, earlier.subject].map((value) => JSON.stringify(value));
  return (subject === other && subject !== '[]') || isAlike(save.sent, earlier.sent);
}

/** Whether a save may repeat or correct an earlier one: it comes from the same open form, or is about the same. */
export const concerns = (save: Doubt, earlier: Doubt) =>
  isAboutSame(save, earlier) || (isOneKind(save, earlier) && isNew(save) && isFrom(save.form, earlier));

/**
 * Whether it is the same once more, to the letter: whoever has changed a capital or a 0 since means it. A step of a stored
 * record is the same whatever was said with it.
 */
export const repeats = (save: Doubt, earlier: Doubt) =>
  !isNew(save) || (equals(save.sent, earlier.sent) && equals(sentWith(save.whole), sentWith(earlier.whole)));
