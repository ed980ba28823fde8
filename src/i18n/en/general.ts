export const general = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Current version',
  googlePlayStore: 'Play Store',
  noAccounts: 'You have no accounts',
  noInternet: 'No internet connection!',
  openInStore: 'Open in {{store}}',
  requiredAppVersion: 'Required version',
  unsupportedAppVersion:
    'Your version of the app is no longer supported. Please update to the latest version to continue to use the app.',
  camera: {
    accessCamera: "'Corvane' would like to access the camera",
    documentFound: 'Document found. Hold steady.',
    enableCameraAccess: 'Enable camera access so that you can take photos of your receipts.',
    loading: 'Loading camera...',
    noPermissions: 'No permissions :(',
    searchingForDocument: 'Searching for document...',
  },
};
