/** A browser can't keep anyone from taking a picture. */
export const SecureScreenshot = {
  enableSecure(_title: string, _message: string, _actionTitle: string) {},
  disableSecure() {},
};
