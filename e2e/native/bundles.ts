import { readdirSync } from 'node:fs';
import path from 'node:path';

export type Platform = 'android' | 'ios';

function bundles(): string {
  const folder = process.env.BRELLIUM_BUNDLES;
  if (!folder) throw new Error('These tests run with "npm test -- phones", which makes the bundles that they need.');
  return folder;
}

/** A picture or typeface of the application, by the fingerprint that the script knows. */
export const assetOf = (fingerprint: string): string => path.join(bundles(), 'assets', fingerprint);

/** The finished script for one kind of phone, which "npm test" has made. */
export function bundleOf(platform: Platform): string {
  const folder = path.join(bundles(), '_expo/static/js', platform);
  return path.join(folder, readdirSync(folder).find((name) => name.endsWith('.js')) ?? '');
}
