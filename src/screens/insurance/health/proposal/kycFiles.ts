/** In the order in which a stored name is tried: the first one contains the second. */
export const kycKinds = ['Aadhaar_front_back', 'Aadhaar_front', 'Aadhaar_back', 'PhotoGraph'] as const;
export type KycKind = (typeof kycKinds)[number];

export const kindsNeeded = (isCombined: boolean): KycKind[] =>
  isCombined ? ['Aadhaar_front_back', 'PhotoGraph'] : ['Aadhaar_front', 'Aadhaar_back', 'PhotoGraph'];

/** The latest stored file of each kind. */
export function storedByKind<File extends { FileName: string | null }>(files: readonly File[] | null) {
  const stored: Partial<Record<KycKind, File>> = {};
  for (const file of files ?? []) {
    const kind = kycKinds.find((name) => file.FileName?.includes(name));
    if (kind) stored[kind] = file;
  }
  return stored;
}
