module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  const isBuild = api.caller((caller) => !caller?.isDev);
  if (!isBrowser) {
    return { presets: ['babel-preset-expo'] };
  }
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    plugins: [
      // Phones run animations from their source text. A browser has no use for these copies, which are half a megabyte.
      ['react-native-worklets/plugin', { omitNativeOnlyData: true }],
      ...(isBuild ? ['./scripts/bundler/pastIndexes'] : []),
    ],
  };
};
