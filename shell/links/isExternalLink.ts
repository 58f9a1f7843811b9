import { ajax } from '#/data/core';

/** Whether an address is that of a page outside, which may hold the same words as the application's own links. */
export const isExternalLink = (url: string): boolean => /^\s*https?:/i.test(url) && !ajax.isOwnAddress(url.trim());

export const isDuelLink = (url: string): boolean => /duels/i.test(url) && !isExternalLink(url);
