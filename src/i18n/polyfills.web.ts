// Browsers have all of Intl that the app uses.
export {};
