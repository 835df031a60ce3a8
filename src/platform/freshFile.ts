import { Directory, File, Paths } from 'expo-file-system';

/** A place in the cache for a file that is to be handed on under this name. */
export function freshFile(name: string): File {
  const folder = new Directory(Paths.cache, 'shared', String(Date.now()));
  folder.create({ intermediates: true, idempotent: true });
  const file = new File(folder, name);
  if (file.exists) file.delete();
  return file;
}
