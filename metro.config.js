const { readdirSync, readFileSync } = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { redivide } = require('./scripts/bundler/splitChunks');
const { nameLicences } = require('./scripts/bundler/nameLicences');
const { resolveRequest } = require('./scripts/bundler/skipBarrels');

// Otherwise each import is read anew whenever it is used, which makes scripts longer and has more of them run at once.
// Lint refuses exports that change.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = '0';

const config = getDefaultConfig(__dirname);

process.env.EXPO_PUBLIC_APP_THEME = process.env.APP_THEME ?? '';

// Build values are written into the bundle, so a cached module must not serve a build with other ones. Neither must one
// that was compiled by other rules.
const buildValues = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
const bundler = path.join(__dirname, 'scripts/bundler');
const rules = [
  path.join(__dirname, 'babel.config.js'),
  ...readdirSync(bundler).map((name) => path.join(bundler, name)),
];
config.cacheVersion = JSON.stringify([buildValues.sort(), rules.map((file) => readFileSync(file, 'utf8'))]);

config.resolver.assetExts.push('woff2');

// Nobody moves whole lists. Only for that would every start of the browser load the toolkit's own lists.
const animatedLists = /^\.\/components\/Animated(Flat|Section)List$/;
config.resolver.resolveRequest = (context, request, platform) =>
  platform === 'web' && animatedLists.test(request) ? { type: 'empty' } : resolveRequest(context, request, platform);

// A module runs when it is first used, not when the application starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// The one that comes with Expo takes a module as soon as it is there, though what that needs may still be on its way.
config.transformer.asyncRequireModulePath = 'metro-runtime/modules/asyncRequire';

const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = async (entry, before, found, options) => {
  const graph = nameLicences(found);
  const built = await serialize(entry, before, graph, options);
  // Neither a phone's bundle nor what the bundler serves while somebody develops is divided at all.
  const isBrowserBuild = graph.transformOptions.platform === 'web' && Array.isArray(built.artifacts);
  // Maps to the sources describe the bundler's own scripts.
  const hasMaps = isBrowserBuild && built.artifacts.some(({ type }) => type === 'map');
  return isBrowserBuild && !hasMaps ? redivide(built, entry, graph, options.createModuleId) : built;
};

module.exports = config;
