/** The state of the Cards tab with every panel closed. */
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
