import { Platform } from 'react-native';
import { updates } from '#/platform/updates';
import { Dialog, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { themeConst } from '#/ui-kit/theme';
import { systemConst } from './systemConst';

function replaceVersion() {
  const { AppStoreUrl, PlayStoreUrl, AppGalleryUrl } = themeConst;
  return updates.replaceVersion(Platform.select({ ios: AppStoreUrl, android: PlayStoreUrl, default: AppGalleryUrl }));
}

/**
 * Blocks the app with an update dialog if the server no longer supports this version. The first screen gets the version
 * code from the server.
 */
export function blockUnsupportedVersion(versionCode: string | number | null | undefined): void {
  if (Number(versionCode) !== systemConst.versionInfo.UnsupportedVersion || !Dialog.current) return;
  const update = { text: t('update'), onPress: replaceVersion, defaultClose: false };
  show({
    title: t('update_title'),
    text: t('update_description'),
    icon: 'warning',
    buttons: { positiveButton: update },
  });
  Dialog.current.lock();
}
