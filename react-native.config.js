const { CORVANE_APPLE_PAY, CORVANE_TAP_AND_PAY_SDK } = process.env;

// The wallet library can't be built without what Google hands out to card issuers only. Left out is
// what is `null`.
const platforms = {
  ...(CORVANE_APPLE_PAY !== 'true' && { ios: null }),
  ...(!CORVANE_TAP_AND_PAY_SDK && { android: null }),
};

module.exports = { dependencies: { '@expensify/react-native-wallet': { platforms } } };
