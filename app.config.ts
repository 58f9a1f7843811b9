import 'tsx/cjs';
import path from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { linkScheme } from './config/linkScheme';
import { chooseTenant } from './config/tenants';

const { key, block } = chooseTenant(process.env.APP_THEME ?? '');
const color = block.Colors?.PrimaryColor ?? '#301D74';
const version = '1.0.0';
const identifier = `app.brellium.${key.toLowerCase()}`;
// Both stores take each number once, and only higher ones after it.
const buildNumber = process.env.BUILD_NUMBER || '1';
const appleTeamId = process.env.APPLE_TEAM_ID;
const updateUrl = process.env.UPDATE_URL;
const updateCertificate = process.env.UPDATE_CERTIFICATE;
if (updateUrl && !updateCertificate) {
  throw new Error('UPDATE_URL needs UPDATE_CERTIFICATE: phones only run signed bundles. See docs/releasing.md.');
}
// Without it Android gets no push messages.
const googleServicesFile = process.env.GOOGLE_SERVICES_FILE;

/** Why a permission is asked for, in the firm's language: the system says it before the application has a word. */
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
/** What the firm's server gets to know of somebody, in the words of Apple's store. Nobody is followed elsewhere. */
const collectedData = [
  'Name',
  'EmailAddress',
  'PhoneNumber',
  'UserID',
  'DeviceID',
  'PhotosorVideos',
  'CustomerSupport',
  'OtherUserContent',
].map((type) => ({
  NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
  NSPrivacyCollectedDataTypeLinked: true,
  NSPrivacyCollectedDataTypeTracking: false,
  NSPrivacyCollectedDataTypePurposes: ['NSPrivacyCollectedDataTypePurposeAppFunctionality'],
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
    infoPlist: { CFBundleDevelopmentRegion: block.LangCode ?? 'tr', CFBundleLocalizations: ['tr', 'en'] },
    // What it encrypts, it leaves to the system.
    config: { usesNonExemptEncryption: false },
    privacyManifests: { NSPrivacyCollectedDataTypes: collectedData },
  },
  android: {
    package: identifier,
    versionCode: Number(buildNumber),
    adaptiveIcon: { foregroundImage: foreground, backgroundColor: color },
    blockedPermissions: [
      // Only the toolkit's own messages to developers lie over other applications.
      'android.permission.SYSTEM_ALERT_WINDOW',
      // Photos are added to the library, and never read from it.
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
    ],
    ...(googleServicesFile && { googleServicesFile }),
  },
  web: { bundler: 'metro', output: 'single', lang: 'tr', favicon: './assets/app/favicon.png' },
  ...(updateUrl && {
    // Firms may share a service, and each gets its own bundles only.
    runtimeVersion: `${version}-${key}`,
    updates: {
      url: updateUrl,
      // The application looks by itself, unless it can't even start.
      checkAutomatically: 'ON_ERROR_RECOVERY',
      // Looked for below this folder, wherever it lies.
      codeSigningCertificate: path.relative(__dirname, path.resolve(updateCertificate ?? '')),
      codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
    },
  }),
  plugins: [
    './scripts/native/withBuildValues',
    './scripts/native/withEndOfEmptyWindow',
    './scripts/native/withFreshLinks',
    './scripts/native/withGradleSettings',
    './scripts/native/withHttpClient',
    './scripts/native/withLastAnswers',
    './scripts/native/withOwnColors',
    './scripts/native/withSteadyWindow',
    // Apple rejects Expo's precompiled frameworks: SDWebImage has no privacy manifest and no signature there.
    ['expo-build-properties', { ios: { usePrecompiledModules: false } }],
    ['expo-splash-screen', { image: foreground, imageWidth: 220, backgroundColor: color }],
    [
      'expo-image-picker',
      {
        cameraPermission: reasons.camera,
        photosPermission: reasons.photos,
        // Nobody records anything here.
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
    // Keeps what is encrypted out of backups: another phone could not read it.
    ['expo-secure-store', { faceIDPermission: false }],
  ],
};

export default config;
