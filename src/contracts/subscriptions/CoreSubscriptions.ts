export {
  SubscriptionFrequencyType,
  SubscriptionStatus,
} from '#/contracts/subscriptions/Subscriptions';
