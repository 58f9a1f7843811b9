import { readdirSync } from 'node:fs';
import path from 'node:path';

export type Platform = 'android' | 'ios';

/** The finished script for one kind of phone, which "npm test" has made. */
export function bundleOf(platform: Platform): string {
  const bundles = process.env.BRELLIUM_BUNDLES;
  if (!bundles) throw new Error('These tests run with "npm test -- phones", which makes the bundles that they need.');
  const folder = path.join(bundles, '_expo/static/js', platform);
  return path.join(folder, readdirSync(folder).find((name) => name.endsWith('.js')) ?? '');
}
