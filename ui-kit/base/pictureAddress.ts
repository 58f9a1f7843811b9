import { themeConst } from '../theme/themeConst';

/** The size in which the server is to send a picture. */
export type PictureMode = 'mobile' | 'story' | 'thumbnail';

/** The full address of a picture: the server's own paths begin with "/" and lie under the tenant's portal. */
export function pictureAddress(path: string, mode?: PictureMode): string {
  const address = path.startsWith('/') && !path.startsWith('//') ? themeConst.DefaultUrl + path : path;
  if (!mode || !/^https?:/i.test(address)) return address;
  return `${address}${address.includes('?') ? '&' : '?'}mode=${mode}`;
}
