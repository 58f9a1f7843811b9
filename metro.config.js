const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The build value is written into the bundle, so a cached module must not serve another tenant.
process.env.EXPO_PUBLIC_APP_THEME = process.env.APP_THEME ?? '';
config.cacheVersion = `theme:${process.env.EXPO_PUBLIC_APP_THEME}`;

// A module runs when it is first used, not when the application starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
