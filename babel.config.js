module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  if (!isBrowser) {
    return { presets: ['babel-preset-expo'] };
  }
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    // Phones run animations from their source text. A browser has no use for these copies, which are half a megabyte.
    plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
  };
};
