/** Nothing lies over the Cards tab. */
export const closedPanels = {
  isBalanceDetailsOpened: false,
  isAddToWalletInstructionsOpened: false,
  isCardPinOpened: false,
  isFreezeQuestionOpened: false,
  isManageGooglePayOpened: false,
  isSubscriptionListOpened: false,
  isSubscriptionDetailsOpened: false,
  openedSubscriptionId: undefined,
};
