import { linkScheme } from '#/config/linkScheme';
import { tenantKeys } from '#/config/tenants';

/** The URL schemes that open this app, for any tenant. */
const ownSchemes = ['brellium', ...tenantKeys.map((key) => linkScheme(key))];

const outsideSchemes = ['http', 'https', 'mailto', 'tel', 'whatsapp'];

function schemeOf(url: string): string {
  return /^([a-z][a-z0-9+.-]*):/i.exec(url.trim())?.[1]?.toLowerCase() ?? '';
}

export const isOwnLink = (url: string): boolean => ownSchemes.includes(schemeOf(url));

/** Links come from the server, from notifications and from other users' texts, so the app opens only some schemes. */
export const isSafeLink = (url: string): boolean => isOwnLink(url) || outsideSchemes.includes(schemeOf(url));

/** Adds the missing "https://" to a link that a user has written as "www.…", and removes spaces around it. */
export const completeLink = (text: string): string => text.trim().replace(/^www\./i, 'https://$&');
