import { Directory, File, Paths } from 'expo-file-system';

/** A folder in the cache for what is to be handed on. */
export function freshFolder(): Directory {
  const folder = new Directory(Paths.cache, 'shared', String(Date.now()));
  folder.create({ intermediates: true, idempotent: true });
  return folder;
}

/** A place in the cache for a file that is to be handed on under this name. */
export function freshFile(name: string): File {
  const file = new File(freshFolder(), name);
  if (file.exists) file.delete();
  return file;
}
