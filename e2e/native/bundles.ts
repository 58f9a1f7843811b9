import { readdirSync } from 'node:fs';
import path from 'node:path';

export type Platform = 'android' | 'ios';

function bundles(): string {
  const folder = process.env.BRELLIUM_BUNDLES;
  if (!folder) throw new Error('Run these tests with "npm test -- phones", which builds the bundles for them.');
  return folder;
}

/** Returns the path of an image or a font, by its hash in the bundle. */
export const assetOf = (fingerprint: string): string => path.join(bundles(), 'assets', fingerprint);

/** Returns the path of the bundle that "npm test" has built for a platform. */
export function bundleOf(platform: Platform): string {
  const folder = path.join(bundles(), '_expo/static/js', platform);
  return path.join(folder, readdirSync(folder).find((name) => name.endsWith('.js')) ?? '');
}
