module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  const isBuild = api.caller((caller) => !caller?.isDev);
  const ours = ['./scripts/bundler/inlineIcons', ...(isBuild ? ['./scripts/bundler/skipBarrels'] : [])];
  if (!isBrowser) return { presets: ['babel-preset-expo'], plugins: ours };
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    // Only phones need the source text of animations, which would add half a megabyte to the browser build.
    plugins: [...ours, ['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
  };
};
