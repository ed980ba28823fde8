import { followDevice } from './simulatedDevice';

export function currentAppState(): string {
  return document.visibilityState === 'hidden' ? 'background' : 'active';
}

export function followAppState(listener: (state: string) => void): () => void {
  const report = () => listener(currentAppState());
  document.addEventListener('visibilitychange', report);
  const stopFollowing = followDevice('appState', listener);
  return () => {
    document.removeEventListener('visibilitychange', report);
    stopFollowing();
  };
}
