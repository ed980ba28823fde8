export const subscriptions = {
  addedOn: 'Added on',
  billingAmount: 'Billing amount',
  coverUpcomingPayments:
    'You need {{formattedAmount}} more to cover upcoming subscription payments for this month.',
  nextBillingDate: 'Next billing date',
  paid: 'Paid',
  recurringLabel: 'Recurring',
  subscription_one: 'Subscription',
  subscription_other: 'Subscriptions',
  subscriptionNotFound_one: 'Subscription not found',
  subscriptionNotFound_other: 'Subscriptions not found',
  subscriptionsOnCard: 'Subscriptions on card',
  subscriptionsPaidWithCard: 'Subscriptions paid with this card',
  upcoming: 'Upcoming',
  viewDetails: 'View details',
  viewSubscriptions: 'View subscriptions',
  dueDate: {
    monthly: 'Monthly on day {{dayNumber}}',
    periodOfMonths: 'Every {{monthsPeriod}} months on day {{dayNumber}}',
    yearly: 'Annually on {{monthName}} {{dayNumber}}',
  },
};
