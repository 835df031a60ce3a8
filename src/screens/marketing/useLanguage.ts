import { useState } from 'react';

type Versions = readonly { Language?: string | null }[] | null | undefined;

/** The language among a record's versions: the wanted one, else the first there is. */
export function languagesOf(versions: Versions, wanted = 'English') {
  const [first = 'English', ...others] = new Set(versions?.flatMap(({ Language }) => Language || []));
  const languages = [first, ...others];
  return { languages, language: languages.includes(wanted) ? wanted : first };
}

export function useLanguage(versions: Versions) {
  const [wanted, setLanguage] = useState<string>();
  return { ...languagesOf(versions, wanted), setLanguage };
}
