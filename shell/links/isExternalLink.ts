import { ajax } from '#/data/core';

/** True for web addresses outside the tenant's servers. They may contain the same words as the app's own links. */
export const isExternalLink = (url: string): boolean => /^\s*https?:/i.test(url) && !ajax.isOwnAddress(url.trim());

export const isDuelLink = (url: string): boolean => /duels/i.test(url) && !isExternalLink(url);
