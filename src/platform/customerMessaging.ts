/** Lets the customer-messaging client open a conversation whose push message brought the user here. */
export function handleMessagingPush() {
  // This build has no such client; its calls belong here.
}
