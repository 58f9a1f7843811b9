import { Platform } from 'react-native';
import { settings } from '#/config/settings';
import { onAppStateChange } from '#/platform/appState';
import { deviceInfo } from '#/platform/deviceInfo';
import { updates } from '#/platform/updates';
import { themeConst } from '#/ui-kit/theme';
import { currentRoot } from './routes/currentRoot';
import type { Root } from '#/config/roots';

const ownSets: Record<Root, readonly string[]> = {
  E: ['Solvar'],
  T: ['TuvWendax', 'Hollisbrand', 'Velmora', 'Orvik'],
  V: [],
};

/** The set of deployment keys that a tenant's updates come from; test tenants share the default ones. */
function keySetOf(root: Root, themeKey: string): string {
  if (ownSets[root].includes(themeKey)) return themeKey;
  return root === 'E' ? 'entry' : 'shared';
}

const isStagingBuild = (bundleId: string): boolean => /dev|test/i.test(bundleId);

async function syncOnce() {
  await updates.notifyAppReady();
  const isStaging = isStagingBuild(await deviceInfo.bundleId());
  if (isStaging) console.log('dev | test application');
  const stage = isStaging ? 'staging' : 'production';
  const keys = JSON.parse(settings.updateKeys) as Record<string, string>;
  const name = `${keySetOf(currentRoot, themeConst.AppTheme)}-${stage}-${Platform.OS}`;
  await updates.sync({ deploymentKey: keys[name] ?? name, updateDialog: isStaging });
}

/**
 * Looks for a newer bundle now and each time the application comes back. It never restarts under somebody's
 * hands: what was fetched runs from the next start on. Returns the function that allows restarts again.
 */
export function keepUpdated(): () => void {
  updates.disallowRestart();
  const isNoMatter = () => undefined;
  syncOnce().catch(isNoMatter);
  const stop = onAppStateChange((state) => {
    if (state === 'active') updates.sync({ updateDialog: false }).catch(isNoMatter);
  });
  return () => {
    stop();
    updates.allowRestart();
  };
}
