import { createInstance, type BackendModule } from 'i18next';
import { initReactI18next } from 'react-i18next';

import { okButton } from '@/platform/okButton';
import { addTamilFont } from '@/platform/tamilFont';
import { names } from '@/settings';
import { getItem } from '@/utils/storage';

import { en } from './en';
import { moreEnglish } from './moreEnglish';

const defaultNS = 'common';

/** Tamil is fetched when it is chosen; a language without a table reads the English one. */
const tables: BackendModule = {
  type: 'backend',
  callbackApi: false,
  init: () => {},
  read: async (language) => {
    if (language !== 'ta') return {};
    addTamilFont();
    const [{ ta }, { moreTamil }] = await Promise.all([import('./ta'), import('./tamil')]);
    return { ...moreTamil, ...ta };
  },
};

async function getStoredLanguage(): Promise<string> {
  const stored = await getItem('selectedLanguage');
  return typeof stored === 'string' && stored ? stored : 'en';
}

// A key is a whole text: nothing in it may be read as a path, a namespace, a plural or context ending or a nested key.
const never = '\u0000';

export const i18n = createInstance();
i18n.on('languageChanged', () => (okButton.text = i18n.t('OK')));

void i18n
  .use(tables)
  .use(initReactI18next)
  .init({
    lng: 'en',
    fallbackLng: 'en',
    ns: [defaultNS],
    defaultNS,
    resources: { en: { [defaultNS]: { ...moreEnglish, ...en } } },
    partialBundledLanguages: true,
    initAsync: false,
    load: 'currentOnly',
    keySeparator: false,
    nsSeparator: false,
    pluralSeparator: never,
    contextSeparator: never,
    ignoreJSONStructure: false,
    interpolation: { escapeValue: false, nestingPrefix: never, defaultVariables: names },
    react: { useSuspense: false },
  });

/** The first texts are English; the language chosen earlier follows as soon as the phone's store has answered. */
export async function initializeI18n() {
  const language = await getStoredLanguage().catch(() => 'en');
  if (language !== i18n.language) await i18n.changeLanguage(language);
}
void initializeI18n();

/** For a narrow place: `t(short('View All'))` takes "View All (short)" where the language has it. */
export const short = (key: string) => [`${key} (short)`, key];

/** For a status or a kind that the server names: `t(term('Open'))` takes "Open (term)" where a button's word would not do. */
export const term = (name?: string | null) => (name ? [`${name} (term)`, name] : '');
