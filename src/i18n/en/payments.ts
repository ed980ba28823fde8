export const payments = {
  accountNumber: 'Account number',
  approve: 'Confirm',
  authorize_one: 'Confirm payment',
  authorize_other: 'Confirm {{count}} payments',
  decline: 'Decline',
  error: 'There was an error with the request. Try again later or contact an administrator.',
  iban: 'IBAN',
  overview: 'Payment overview',
  paymentsCount: '{{count}} in {{currency}}',
  reference: 'Reference',
  routingNumber: 'Routing number',
  sortCode: 'Sort code',
};
