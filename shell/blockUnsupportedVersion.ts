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
 * Keeps people out of a version that the server no longer supports. The code is the server's verdict, as the first
 * screen gets it; the dialog has no way out but a newer one.
 */
export function blockUnsupportedVersion(versionCode: string | number | null | undefined): void {
  if (Number(versionCode) !== systemConst.versionInfo.UnsupportedVersion || !Dialog.current) return;
  const update = { text: t('update'), onPress: replaceVersion, defaultClose: false };
  // A sheet could be swiped away.
  show({
    type: 'Popup',
    title: t('update_title'),
    text: t('update_description'),
    icon: 'warning',
    buttons: { positiveButton: update },
  });
  Dialog.current.lock();
}
