import { Platform } from 'react-native';
import { settings } from '#/config/settings';
import { updateSet } from '#/config/updateSet';
import { onAppStateChange } from '#/platform/appState';
import { deviceInfo } from '#/platform/deviceInfo';
import { updates } from '#/platform/updates';
import { t } from '#/ui-kit/texts';
import { themeConst } from '#/ui-kit/theme';
import { currentRoot } from './routes/currentRoot';

const isStagingBuild = (bundleId: string): boolean => /dev|test/i.test(bundleId);

async function syncOnce() {
  await updates.notifyAppReady();
  const isStaging = isStagingBuild(await deviceInfo.bundleId());
  if (isStaging) console.log('dev | test application');
  const stage = isStaging ? 'staging' : 'production';
  const keys = JSON.parse(settings.updateKeys) as Record<string, string>;
  const name = `${updateSet(themeConst.AppTheme, currentRoot)}-${stage}-${Platform.OS}`;
  const updateDialog = { text: t('update_question'), later: t('update_later'), install: t('update_install') };
  await updates.sync({ deploymentKey: keys[name] ?? name, updateDialog: isStaging ? updateDialog : undefined });
}

/** Looks for a newer bundle now and whenever the app returns to the foreground. Returns a function that stops this. */
export function watchForUpdates(): () => void {
  const ignoreError = () => undefined;
  syncOnce().catch(ignoreError);
  return onAppStateChange((state) => {
    if (state === 'active') updates.sync({}).catch(ignoreError);
  });
}
