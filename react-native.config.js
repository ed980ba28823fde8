const { CORVANE_APPLE_PAY, CORVANE_INTERCOM_APP_ID, CORVANE_TAP_AND_PAY_SDK } = process.env;

/** Left out is what is `null`. */
const builtFor = ({ ios, android }) => ({
  platforms: { ...(!ios && { ios: null }), ...(!android && { android: null }) },
});

module.exports = {
  dependencies: {
    // Can't be built without what Google hands out to card issuers only.
    '@expensify/react-native-wallet': builtFor({
      ios: CORVANE_APPLE_PAY === 'true',
      android: CORVANE_TAP_AND_PAY_SDK,
    }),
    '@intercom/intercom-react-native': builtFor({
      ios: CORVANE_INTERCOM_APP_ID,
      android: CORVANE_INTERCOM_APP_ID,
    }),
  },
};
