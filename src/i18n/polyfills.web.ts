// Browsers need no polyfills, because they support every Intl API that the app uses.
export {};
