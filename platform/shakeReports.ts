import { Platform } from 'react-native';
import { settings } from '#/config/settings';

/** Lets users report a problem by shaking their phone. Without an app key for this platform, it does nothing. */
export function startShakeReports(): void {
  const appKey = Platform.select({ android: settings.shakeReportKeyAndroid, ios: settings.shakeReportKeyIos });
  if (!appKey) return;
  // Start your service with this key here, and with its experimental support for iOS. Until there is one, development
  // builds log it on the console.
  if (__DEV__) console.debug('shake reports: started');
}
