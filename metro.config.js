const { getDefaultConfig } = require('expo/metro-config');

// Where crash reports get their source maps, each bundle carries the id by which it finds them.
const config = process.env.SENTRY_AUTH_TOKEN
  ? require('@sentry/react-native/metro').getSentryExpoConfig(__dirname)
  : getDefaultConfig(__dirname);
// The browser's typeface.
config.resolver.assetExts.push('woff2');
// The bundler keeps what it has compiled, with the settings written into it: other settings need
// another cache.
const settings = Object.keys(process.env).filter((name) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort().map((name) => [name, process.env[name]]));
// A module runs when it's first needed, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
