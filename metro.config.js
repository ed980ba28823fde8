const { getDefaultConfig } = require('expo/metro-config');

const COMPILE_AT_ONCE = '//# allFunctionsCalledOnLoad';

/** Browsers compile the app while it arrives, on a processor of its own, not piece by piece at the start. */
function compileAtOnce({ graph, premodules }) {
  const { platform, dev } = graph.transformOptions;
  if (platform !== 'web' || dev) return premodules;
  const data = { code: COMPILE_AT_ONCE, lineCount: 1, map: [] };
  const hint = {
    dependencies: new Map(),
    inverseDependencies: new Set(),
    getSource: () => Buffer.from(COMPILE_AT_ONCE),
    path: '__compile-at-once__',
    output: [{ type: 'js/script/virtual', data }],
  };
  return [hint, ...premodules];
}

const options = { unstable_beforeAssetSerializationPlugins: [compileAtOnce] };
// Where crash reports get their source maps, each bundle carries the id by which it finds them.
const config = process.env.SENTRY_AUTH_TOKEN
  ? require('@sentry/react-native/metro').getSentryExpoConfig(__dirname, options)
  : getDefaultConfig(__dirname, options);
// The browser's typeface.
config.resolver.assetExts.push('woff2');
// The bundler keeps what it has compiled, with the settings written into it: other settings need
// another cache.
const settings = Object.keys(process.env).filter((name) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort().map((name) => [name, process.env[name]]));
// A module runs when it's first needed, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { inlineRequires: true },
});

module.exports = config;
