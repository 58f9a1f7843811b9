const { readdirSync, readFileSync } = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { redivide } = require('./scripts/bundler/splitChunks');
const { nameLicences } = require('./scripts/bundler/nameLicences');
const { resolveRequest } = require('./scripts/bundler/skipBarrels');

// With live bindings, each use of an import reads the exporting module again. Bundles would be larger, and more modules
// would run at the start. The lint rule `no-mutable-exports` makes sure that nothing needs them.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = '0';

const config = getDefaultConfig(__dirname);

process.env.EXPO_PUBLIC_APP_THEME = process.env.APP_THEME ?? '';

// Cached modules contain environment variables, and depend on the Babel plugins. If any of these change, compile again.
const buildValues = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
const bundler = path.join(__dirname, 'scripts/bundler');
const rules = [
  path.join(__dirname, 'babel.config.js'),
  ...readdirSync(bundler).map((name) => path.join(bundler, name)),
];
config.cacheVersion = JSON.stringify([buildValues.sort(), rules.map((file) => readFileSync(file, 'utf8'))]);

config.resolver.assetExts.push('woff2');

// Browsers don't have to load these at the start. The app has no `Animated.FlatList`, which needs React Native's lists,
// and no async iterables, for which RxJS needs tslib. In development, older files of RxJS load, which need it for every
// class.
const unusedInBrowserBuild = /^(\.\/components\/Animated(Flat|Section)List|tslib)$/;
config.resolver.resolveRequest = (context, request, platform) =>
  platform === 'web' && !context.dev && unusedInBrowserBuild.test(request)
    ? { type: 'empty' }
    : resolveRequest(context, request, platform);

// Modules run when they are first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// Expo's `asyncRequire` runs a module as soon as it has loaded, even if its dependencies are still loading.
config.transformer.asyncRequireModulePath = 'metro-runtime/modules/asyncRequire';

const serialize = config.serializer.customSerializer;
config.serializer.customSerializer = async (entry, before, found, options) => {
  const graph = nameLicences(found);
  const built = await serialize(entry, before, graph, options);
  // Bundles for phones and for development are not split.
  const isBrowserBuild = graph.transformOptions.platform === 'web' && Array.isArray(built.artifacts);
  // Source maps would not fit the new chunks.
  const hasMaps = isBrowserBuild && built.artifacts.some(({ type }) => type === 'map');
  return isBrowserBuild && !hasMaps ? redivide(built, entry, graph, options.createModuleId) : built;
};

module.exports = config;
