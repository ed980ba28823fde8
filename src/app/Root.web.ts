import { lazy } from 'react';

import App from '#/app/App';

/** In development, `?gallery` in the address opens the gallery of components instead. */
export const Root =
  __DEV__ && location.search === '?gallery' ? lazy(() => import('#/ui/gallery/Gallery')) : App;
