type LoadPart = (path: string) => Promise<void>;

/** How long to wait before each further attempt while the browser takes itself for connected. */
const PAUSES_MS = [500, 1000, 2000, 4000];

// Parts of the app come when they are first needed. React remembers a part that failed to come, and
// would never show it again: so those that need the network wait for it.
const bundler = globalThis as { __loadBundleAsync?: LoadPart };
const load = bundler.__loadBundleAsync;
if (load) bundler.__loadBundleAsync = (path) => loadInTheEnd(() => load(path));

async function loadInTheEnd(load: () => Promise<void>, attempt = 0): Promise<void> {
  try {
    await load();
  } catch (error) {
    const isOffline = !navigator.onLine;
    const pause = PAUSES_MS[attempt];
    if (!isOffline && pause === undefined) throw error;
    await new Promise((resolve) => {
      if (isOffline) window.addEventListener('online', resolve, { once: true });
      else setTimeout(resolve, pause);
    });
    await loadInTheEnd(load, isOffline ? 0 : attempt + 1);
  }
}
