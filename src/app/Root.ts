import { lazy } from 'react';

/** The app loads lazily, as Android also runs the entry file headless for push notifications. */
export const Root = lazy(() => import('#/app/App'));
