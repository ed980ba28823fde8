/** Built-in texts of the shared UI components. */
export const controls = {
  confirm: 'Confirm',
  hidePassword: 'Hide password',
  offline: "You're offline",
  offlineExplanation: "This will load by itself as soon as you're online again.",
  receiptAttached: 'Receipt attached',
  receiptMissing: 'Receipt missing',
  refresh: 'Refresh',
  showPassword: 'Show password',
  somethingWentWrong: 'Something went wrong',
  somethingWentWrongExplanation: "We couldn't load this. Please try again.",
  tryAgain: 'Try again',
};
