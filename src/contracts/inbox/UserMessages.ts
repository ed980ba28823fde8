export * as Filters from '#/contracts/inbox/inboxFilters';
export { UserMessageType } from '#/contracts/inbox/userMessageType';
