const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Build values are written into the bundle, so a cached module must not serve a build with other ones.
process.env.EXPO_PUBLIC_APP_THEME = process.env.APP_THEME ?? '';
config.cacheVersion = `theme:${process.env.EXPO_PUBLIC_APP_THEME} gallery:${process.env.EXPO_PUBLIC_GALLERY ?? ''}`;

// A module runs when it is first used, not when the application starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
