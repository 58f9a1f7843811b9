import { encodeValue } from './calls';

/** An address with these parameters behind those it has. */
export function combineUrlParams(url: string, params: Record<string, unknown>): string {
  const query = Object.entries(params).map(([name, value]) => `${name}=${encodeValue(value)}`);
  return query.length ? `${url}${url.includes('?') ? '&' : '?'}${query.join('&')}` : url;
}
