module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  const isBuild = api.caller((caller) => !caller?.isDev);
  if (!isBrowser) {
    return { presets: ['babel-preset-expo'], plugins: ['./scripts/bundler/drawIcons'] };
  }
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    plugins: [
      './scripts/bundler/drawIcons',
      // Phones run animations from their source text. A browser has no use for these copies, which are half a megabyte.
      ['react-native-worklets/plugin', { omitNativeOnlyData: true }],
      ...(isBuild ? ['./scripts/bundler/pastIndexes', './scripts/bundler/runWhenUsed'] : []),
    ],
  };
};
