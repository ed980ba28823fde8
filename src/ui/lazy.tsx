import { lazy as reactLazy, type ComponentType } from 'react';

type Load<Props extends object> = () => Promise<{ default: ComponentType<Props> }>;

const failed = new Set<() => void>();

/** Like `React.lazy`, which caches a failed import forever, but `retryFailedLoads` can reset it. */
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

/** Resets the lazy components whose import failed, so that they retry on their next render. */
export function retryFailedLoads() {
  failed.forEach((renew) => renew());
  failed.clear();
}
