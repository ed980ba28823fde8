import { NavigationBase } from '#/stores/navigation/NavigationBase';
import { getFundRequestNavigationIdByRequest } from '#/stores/navigation/navigationIds';
import type { AppRoutes } from '#/stores/navigation/routes';

export class InboxNavigation extends NavigationBase {
  list(segmentId?: string, memberId?: string, memberLabel?: string) {
    this.openTab('Inbox', { segmentId, memberId, memberLabel });
  }

  details(navigationId?: string) {
    if (navigationId) this.open('InboxDetails', { navigationId });
  }

  /**
   * Replaces the top screen with the next request, so that going back leads to the list. It opens
   * nothing if the user has already returned to the tabs.
   */
  navigateToRequestDetailsWithReplace(navigationId?: string) {
    if (!navigationId) return;
    this.press(({ below, task, above }) => {
      const next = task.length ? [{ name: 'InboxDetails', params: { navigationId } }] : [];
      return [...below, ...task.slice(0, -1), ...next, ...above];
    });
  }

  filter(segmentId: string, segmentLabel: string) {
    this.open('InboxFilter', { segmentId, segmentLabel });
  }

  /** Throws for a request that isn't about exactly one card. */
  fundRequestDetails(request: Parameters<typeof getFundRequestNavigationIdByRequest>[0]) {
    this.details(getFundRequestNavigationIdByRequest(request));
  }

  addTriageDetails(
    messageId: string,
    selectedValues?: AppRoutes['AddTriageDetails']['selectedValues'],
  ) {
    this.open('AddTriageDetails', { messageId, selectedValues });
  }

  selectMissingDetail(messageId: string) {
    this.open('SelectMissingDetail', { messageId });
  }

  declineRequest(messageId: string) {
    this.open('DeclineRequest', { messageId });
  }
}
