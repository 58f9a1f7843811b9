module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  const isBuild = api.caller((caller) => !caller?.isDev);
  const ours = ['./scripts/bundler/inlineIcons', ...(isBuild ? ['./scripts/bundler/skipBarrels'] : [])];
  if (!isBrowser) return { presets: ['babel-preset-expo'], plugins: ours };
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    // Phones run animations from their source text. A browser has no use for these copies, which are half a megabyte.
    plugins: [...ours, ['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
  };
};
