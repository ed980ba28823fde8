/** These are no-ops, because a browser can't prevent screenshots. */
export const SecureScreenshot = {
  enableSecure(_title: string, _message: string, _actionTitle: string) {},
  disableSecure() {},
};
