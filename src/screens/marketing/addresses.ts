import { serverConfig } from '@/settings';

import type { Kind } from './routes';

const { baseUrl, imgBaseUrl, webUrl } = serverConfig;
const part = encodeURIComponent;

const queryOf = (values: Record<string, string | boolean>) =>
  Object.entries(values)
    .map(([name, value]) => `${name}=${part(value)}`)
    .join('&');

export const thumbnailOf = (kind: Kind, id: string) => `${imgBaseUrl}resources/${kind}/${part(id)}/Thumbnail`;
export const templatePictureOf = (name: string) => `${imgBaseUrl}communication/email/${part(name)}/Thumbnail`;
export const brochureFileOf = (id: string) =>
  `${imgBaseUrl}resources/brochure/content/${part(id)}/ContentFile`;
export const leadFormLink = (id: string, sp: string, lang: string) =>
  `${baseUrl}leadform?${queryOf({ id, sp, lang })}`;

// The server takes the session's token in the following addresses: never log or share them.

export const posterAddress = (id: string, token: string, lang: string) =>
  `${baseUrl}posterImg?${queryOf({ id, token, lang, rmLogo: false })}`;

/** A picture; with `formData`, the filled PDF. */
export function presentationAddress(id: string, token: string, lang: string, formData?: object) {
  const pdf = formData && { fType: 'pdf', formData: JSON.stringify(formData) };
  return `${baseUrl}presentationImg?${queryOf({ id, token, lang, rmLogo: false, ...pdf })}`;
}

export function videoPage(id: string, token: string, purpose: 'play' | 'download') {
  const switches = queryOf(purpose === 'play' ? { autoplay: true, loop: true } : { autoDownload: true });
  return `${webUrl}Resources/VideoPoster/viewer/$id=${part(id)}?token=${part(token)}&${switches}&isApp=true`;
}
