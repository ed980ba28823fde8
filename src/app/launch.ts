import { AppConfig } from '#/app/AppConfig';
import { StartUp } from '#/app/StartUp';
import { firstScreen } from '#/common/firstScreen';
import { startCrashReporting } from '#/platform/crashReporting';

startCrashReporting();

firstScreen.expect();
export const startUp = new StartUp();
startUp.build();
AppConfig.onRootStoreChanged(() => startUp.build(true));
