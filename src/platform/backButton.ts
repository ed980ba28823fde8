export interface BackNavigator {
  current: { canGoBack(): boolean; goBack(): void } | null;
}

/** Navigation and dialogs hear of a phone's own button by themselves. */
export function useBackButton(_navigator: BackNavigator) {}
