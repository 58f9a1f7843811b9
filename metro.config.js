const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

process.env.EXPO_PUBLIC_APP_THEME = process.env.APP_THEME ?? '';

// Build values are written into the bundle, so a cached module must not serve a build with other ones.
const buildValues = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(buildValues.sort());

// A module runs when it is first used, not when the application starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
