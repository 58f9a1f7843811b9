/** The schemes under which this application itself is opened. */
export const ownSchemes = ['brellium', 'solvar', 'dunmar', 'velmora', 'tuvwendax', 'hollisbrand', 'parvex'] as const;

const outsideSchemes = ['http', 'https', 'mailto', 'tel', 'whatsapp'];

function schemeOf(url: string): string {
  return /^([a-z][a-z0-9+.-]*):/i.exec(url.trim())?.[1]?.toLowerCase() ?? '';
}

export const isOwnLink = (url: string): boolean => (ownSchemes as readonly string[]).includes(schemeOf(url));

/** Links come from the server, from notifications and from texts of other people: only these kinds are opened. */
export const isSafeLink = (url: string): boolean => isOwnLink(url) || outsideSchemes.includes(schemeOf(url));

/**
 * People write addresses as they say them ("www.brellium.test"), and no browser opens them without their beginning, no phone
 * with a blank before it.
 */
export const wholeLink = (written: string): string => written.trim().replace(/^www\./i, 'https://$&');
