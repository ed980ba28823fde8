import { comparer, reaction } from 'mobx';

import type { AccountStore } from '#/access/AccountStore';
import { reportError } from '#/platform/crashReporting';
import type { SystemStore } from '#/stores/system/SystemStore';

/**
 * Calls `look` while the app is active and online: at once, on each return to the foreground or
 * reconnect, and whenever the accounts or `mayLook` change.
 */
export function lookOnReturn(
  accountStore: Pick<AccountStore, 'accounts'>,
  systemStore: Pick<SystemStore, 'appState' | 'hasNetworkConnection'>,
  look: () => Promise<unknown>,
  mayLook = () => true,
): () => void {
  const isHere = () =>
    systemStore.appState === 'active' && systemStore.hasNetworkConnection !== false;
  return reaction(
    () => (isHere() && accountStore.accounts?.length ? [accountStore.accounts, mayLook()] : []),
    ([accounts]) => {
      if (accounts) look().catch(reportError);
    },
    { equals: comparer.shallow, fireImmediately: true },
  );
}
