/*
 * Builds a small HTML page in which the localized parts, the caller's included, are settled in the
 * tenant's language at the end.
 */
import { localized, inLanguage, languageOf } from './world/texts';
import type { World } from './world/World';

/** Returns a page of the tenant's portal. */
export function portalPage({ tenant }: World, title: string, content: string): string {
  // Title and content go in unescaped, so callers must escape data first.
  const page = `<!doctype html>
<html lang="${localized('tr', 'en')}"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body{margin:24px;font:16px/1.6 system-ui,sans-serif;color:#192038}h1{font-size:24px;line-height:1.3}h2{font-size:18px}</style>
<body><h1>${title}</h1>\n${content}</body></html>\n`;
  return inLanguage(page, languageOf(tenant.lang));
}

export const html = { 'Content-Type': 'text/html; charset=utf-8' };
