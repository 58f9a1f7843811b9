import { encodeValue } from './calls';

/** Adds query parameters to a URL. */
export function combineUrlParams(url: string, params: Record<string, unknown>): string {
  const query = Object.entries(params).map(([name, value]) => `${name}=${encodeValue(value)}`);
  return query.length ? `${url}${url.includes('?') ? '&' : '?'}${query.join('&')}` : url;
}
