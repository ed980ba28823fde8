module.exports = function (api) {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // Jest runs CommonJS, where a plain import() fails.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
