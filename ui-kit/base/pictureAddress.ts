import { themeConst } from '../theme/themeConst';

/** The size in which the server sends a picture. */
export type PictureMode = 'mobile' | 'story' | 'thumbnail';

/** Returns the full address of a picture. Server paths begin with "/" and are relative to the tenant's portal. */
export function pictureAddress(path: string, mode?: PictureMode): string {
  const address = path.startsWith('/') && !path.startsWith('//') ? themeConst.DefaultUrl + path : path;
  if (!mode || !/^https?:/i.test(address)) return address;
  return `${address}${address.includes('?') ? '&' : '?'}mode=${mode}`;
}
