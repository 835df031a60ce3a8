import { AppState } from 'react-native';

import { whenUncovered } from '@/platform/presentations';
import { i18n } from '@/translations';
import { showMessage } from '@/utils/flash';
import { ME } from '@/utils/me';
import { getPrefName } from '@/utils/savedForms';
import { getItem, removeItem, setItem } from '@/utils/storage';

import type { Doubt } from './doubts';
import { momentOf } from './questions';

/** When each was answered, by its label. */
type Untold = Record<string, number>;

// A name of the saved forms: another user who signs in on this phone finds none of it.
const KEY = getPrefName('untoldSaves');
/** By then nobody is about to enter it again. */
const DAY = 86_400_000;
const SHOWN = 8000;

/** A save was answered. When the app is not in front, nobody sees it say so, and the phone may end it before he is back. */
export async function noteUntold({ label, user }: Doubt) {
  if (!label || user !== ME()?.Id || AppState.currentState !== 'background') return;
  await setItem(KEY, { ...(await getItem<Untold>(KEY)), [label]: Date.now() });
}

async function tell() {
  const untold = Object.entries((await getItem<Untold>(KEY)) ?? {});
  if (!untold.length) return;
  await removeItem(KEY);
  const lines = untold
    .filter(([, at]) => at > Date.now() - DAY)
    .map(([what, at]) => i18n.t('Saved at {{time}}: {{what}}', { what, time: momentOf(at) }));
  if (lines.length) showMessage({ message: lines.join('\n'), type: 'success', duration: SHOWN });
}

/** Tells the user what was saved behind his back, now and each time he comes back, until the answer is called. */
export function tellUntold(): () => void {
  const tellInFront = () => whenUncovered(() => void tell());
  tellInFront();
  const watch = AppState.addEventListener('change', (state) => {
    if (state === 'active') tellInFront();
  });
  return () => watch.remove();
}
