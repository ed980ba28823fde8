import { lazy as reactLazy, type ComponentType } from 'react';

type Load<Props extends object> = () => Promise<{ default: ComponentType<Props> }>;

const failed = new Set<() => void>();

/** Loads when it's first drawn. React keeps a failure for good; here it ends with `retryFailedLoads`. */
export function lazy<Props extends object>(load: Load<Props>): ComponentType<Props> {
  const begin = () =>
    reactLazy(() =>
      load().catch((error: unknown) => {
        failed.add(() => (Latest = begin()));
        throw error;
      }),
    );
  let Latest = begin();
  return function Lazy(props: Props) {
    return <Latest {...props} />;
  };
}

/** What couldn't be loaded is loaded anew when it's drawn again. */
export function retryFailedLoads() {
  failed.forEach((renew) => renew());
  failed.clear();
}
