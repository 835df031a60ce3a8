import { useState } from 'react';

/** The language among a record's versions: the user's choice, else English, else the first there is. */
export function useLanguage(versions: readonly { Language?: string | null }[] | null | undefined) {
  const [wanted, setLanguage] = useState('English');
  const [first = 'English', ...others] = new Set(versions?.flatMap(({ Language }) => Language || []));
  const languages = [first, ...others];
  return { languages, language: languages.includes(wanted) ? wanted : first, setLanguage };
}
