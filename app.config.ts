import 'tsx/cjs';
import path from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { linkScheme } from './config/linkScheme';
import { chooseTenant } from './config/tenants';

const { key, block } = chooseTenant(process.env.APP_THEME ?? '');
const color = block.Colors?.PrimaryColor ?? '#301D74';
const version = '1.0.0';
const identifier = `app.brellium.${key.toLowerCase()}`;
// The stores accept each number only once, and then only higher ones.
const buildNumber = process.env.BUILD_NUMBER || '1';
const appleTeamId = process.env.APPLE_TEAM_ID;
const updateUrl = process.env.UPDATE_URL;
const updateCertificate = process.env.UPDATE_CERTIFICATE;
if (updateUrl && !updateCertificate) {
  throw new Error('UPDATE_URL needs UPDATE_CERTIFICATE: phones only run signed bundles. See docs/releasing.md.');
}
// Push messages on Android need this file.
const googleServicesFile = process.env.GOOGLE_SERVICES_FILE;

/** Shown by the system when it asks for a permission, so these are in the tenant's language, not the user's. */
const reasons =
  block.LangCode === 'en'
    ? {
        camera: 'Allow camera access to take and send photos.',
        photos: 'Allow photo access to send one of your pictures.',
        savePhotos: 'Allow adding photos to keep the ones you take here.',
      }
    : {
        camera: 'Fotoğraf çekip gönderebilmen için kameraya erişim gerekiyor.',
        photos: 'Fotoğraflarından birini gönderebilmen için galeriye erişim gerekiyor.',
        savePhotos: 'Burada çektiğin fotoğrafların galerinde de kalması için izin gerekiyor.',
      };
/** The data that the app sends to the tenant's server, for the privacy manifest of the App Store. */
const collectedData = [
  'Name',
  'EmailAddress',
  'PhoneNumber',
  'UserID',
  'DeviceID',
  'PhotosorVideos',
  'CustomerSupport',
  'OtherUserContent',
  'ProductInteraction',
].map((type) => ({
  NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
  NSPrivacyCollectedDataTypeLinked: true,
  NSPrivacyCollectedDataTypeTracking: false,
  NSPrivacyCollectedDataTypePurposes: [
    `NSPrivacyCollectedDataTypePurpose${type === 'ProductInteraction' ? 'Analytics' : 'AppFunctionality'}`,
  ],
}));
const foreground = './assets/app/foreground.png';

const config: ExpoConfig = {
  name: process.env.APP_THEME ? `Brellium ${key}` : 'Brellium',
  slug: 'brellium',
  version,
  scheme: [...new Set(['brellium', linkScheme(key)])],
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: './assets/app/icon.png',
  platforms: ['ios', 'android', 'web'],
  ios: {
    bundleIdentifier: identifier,
    buildNumber,
    ...(appleTeamId && { appleTeamId }),
    supportsTablet: true,
    infoPlist: {
      CFBundleDevelopmentRegion: block.LangCode ?? 'tr',
      CFBundleLocalizations: ['tr', 'en'],
      UIApplicationSceneManifest: {
        UIApplicationSupportsMultipleScenes: false,
        UISceneConfigurations: {
          UIWindowSceneSessionRoleApplication: [
            {
              UISceneConfigurationName: 'Default Configuration',
              // Expo 58 puts the module's name in front, which the class doesn't have. If iOS doesn't find the class,
              // the screen stays black.
              UISceneDelegateClassName: 'SceneDelegate',
            },
          ],
        },
      },
    },
    // The app only uses the encryption of iOS.
    config: { usesNonExemptEncryption: false },
    privacyManifests: { NSPrivacyCollectedDataTypes: collectedData },
  },
  android: {
    package: identifier,
    versionCode: Number(buildNumber),
    adaptiveIcon: { foregroundImage: foreground, backgroundColor: color },
    blockedPermissions: [
      // React Native only needs it for its error messages in development.
      'android.permission.SYSTEM_ALERT_WINDOW',
      // The app adds photos to the library, but reads none.
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      // Only needed for the details of a Wi-Fi network.
      'android.permission.ACCESS_WIFI_STATE',
    ],
    ...(googleServicesFile && { googleServicesFile }),
  },
  web: {
    bundler: 'metro',
    output: 'single',
    // Firefox doesn't tell screen readers when the app changes it.
    lang: block.LangCode ?? 'tr',
    favicon: './assets/app/favicon.png',
  },
  ...(updateUrl && {
    // Several tenants may share an update service.
    runtimeVersion: `${version}-${key}`,
    updates: {
      url: updateUrl,
      // The app checks for updates itself, unless it fails to start.
      checkAutomatically: 'ON_ERROR_RECOVERY',
      // Expo expects a path relative to this folder.
      codeSigningCertificate: path.relative(__dirname, path.resolve(updateCertificate ?? '')),
      codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
    },
  }),
  plugins: [
    './scripts/native/withBuildValues',
    './scripts/native/withExitAfterFatalError',
    './scripts/native/withFreshLinks',
    './scripts/native/withGradleSettings',
    './scripts/native/withHttpClient',
    './scripts/native/withBackgroundTime',
    './scripts/native/withForceDarkDisabled',
    './scripts/native/withFixedAppearance',
    './scripts/native/withConfigChanges',
    // Apple rejects Expo's precompiled frameworks: SDWebImage has no privacy manifest and no signature there.
    ['expo-build-properties', { ios: { usePrecompiledModules: false } }],
    ['expo-splash-screen', { image: foreground, imageWidth: 220, backgroundColor: color }],
    [
      'expo-image-picker',
      {
        cameraPermission: reasons.camera,
        photosPermission: reasons.photos,
        // The app records no videos.
        microphonePermission: false,
      },
    ],
    ['expo-media-library', { savePhotosPermission: reasons.savePhotos, granularPermissions: [] }],
    [
      'expo-notifications',
      {
        icon: './assets/app/notification.png',
        color,
        defaultChannel: 'fcm_notification',
        enableBackgroundRemoteNotifications: true,
      },
    ],
    // Excludes the encrypted values from backups, because other phones can't decrypt them.
    ['expo-secure-store', { faceIDPermission: false }],
  ],
};

export default config;
