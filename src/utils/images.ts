import { serverConfig } from '@/settings';

/** Address of a picture that the object store holds for the app's screens. */
export const getImage = (folder: string, file: string): string =>
  `${serverConfig.uploadUrl}static/mobileimages/screens/${folder}/${file}`;
