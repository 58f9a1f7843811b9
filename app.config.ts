import 'tsx/cjs';
import type { ExpoConfig } from 'expo/config';
import { linkScheme } from './config/linkScheme';
import { chooseTenant } from './config/tenants';

const { key, block } = chooseTenant(process.env.APP_THEME ?? '');
const color = block.Colors?.PrimaryColor ?? '#301D74';
const identifier = `app.brellium.${key.toLowerCase()}`;
// The application looks for newer bundles by itself, once it knows which deployment it belongs to.
const updateUrl = process.env.UPDATE_URL;
const foreground = './assets/app/foreground.png';

const config: ExpoConfig = {
  name: process.env.APP_THEME ? `Brellium ${key}` : 'Brellium',
  slug: 'brellium',
  version: '1.0.0',
  scheme: [...new Set(['brellium', linkScheme(key)])],
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  icon: './assets/app/icon.png',
  platforms: ['ios', 'android', 'web'],
  ios: { bundleIdentifier: identifier, supportsTablet: true },
  android: {
    package: identifier,
    adaptiveIcon: { foregroundImage: foreground, backgroundColor: color },
  },
  web: { bundler: 'metro', output: 'single', lang: 'tr', favicon: './assets/app/favicon.png' },
  ...(updateUrl && {
    runtimeVersion: { policy: 'appVersion' },
    updates: { url: updateUrl, checkAutomatically: 'NEVER' },
  }),
  plugins: [
    ['expo-splash-screen', { image: foreground, imageWidth: 220, backgroundColor: color }],
    [
      'expo-image-picker',
      {
        cameraPermission: 'Fotoğraf çekip gönderebilmen için kamera gerekiyor.',
        photosPermission: 'Fotoğraflarından birini gönderebilmen için galeri gerekiyor.',
        // Nobody records anything here.
        microphonePermission: false,
      },
    ],
    ['expo-notifications', { color, enableBackgroundRemoteNotifications: true }],
    // Keeps what is encrypted out of backups: another phone could not read it.
    ['expo-secure-store', { faceIDPermission: false }],
  ],
};

export default config;
