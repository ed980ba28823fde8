import { lazy } from 'react';

/** Android starts the entry alone to hand over a push message: the app itself loads when it's shown. */
export const Root = lazy(() => import('#/app/App'));
