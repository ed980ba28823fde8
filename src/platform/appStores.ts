import { CONFIG } from '#/config';

import { os } from './os';

export const AppleAppID = CONFIG.APPLE_APP_ID;
export const GooglePackageName = 'com.corvane.mobile';

/** The URL of the app's App Store or Google Play page. */
export const storePage =
  os === 'ios'
    ? `https://apps.apple.com/app/id${AppleAppID}`
    : `https://play.google.com/store/apps/details?id=${GooglePackageName}`;
