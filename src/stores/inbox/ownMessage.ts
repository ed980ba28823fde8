import { CardRequestType } from '#/contracts/cards/cardRequests';
import { UserMessageType } from '#/contracts/inbox/userMessageType';
import type { UserMessageMetadata } from '#/contracts/records/inbox';
import type { CardRequestRecord } from '#/contracts/records/requests';
import type { UserRecord } from '#/contracts/records/users';
import { listedCardRequest, type UserMessage } from '#/stores/inbox/UserMessage';
import {
  getCardRequestNavigationIdByRequest,
  getFundRequestNavigationIdByRequest,
} from '#/stores/navigation/navigationIds';

/** The metadata key that holds the request's id, for each type of request. */
const idNames = {
  [CardRequestType.Funds]: 'fundRequestId',
  [CardRequestType.Atm]: 'atmRequestId',
  [CardRequestType.Card]: 'cardRequestId',
} as const;

/** Whether the message is about this request. */
export function isAbout({ metadata }: UserMessage, { id, type, accountId }: CardRequestRecord) {
  return metadata.accountId === accountId && metadata[idNames[type]] === id;
}

/**
 * Builds a placeholder message for the user's own request, until the server lists it. Returns
 * undefined for anybody else's request.
 */
export function ownMessageOf(
  request: CardRequestRecord,
  user: UserRecord | undefined,
): UserMessage | undefined {
  if (!user || request.userId !== user.id) return undefined;
  const { id, type, accountId, cardId } = request;
  const isCardRequest = type === CardRequestType.Card;
  const metadata: UserMessageMetadata = { accountId, [idNames[type]]: id };
  return {
    id: '',
    type: messageTypes[type],
    title: isCardRequest ? 'Your card request' : 'Your funds request',
    message: request.note,
    createdAt: request.createdAt,
    completed: false,
    own: true,
    userId: user.id,
    sender: { id: user.id, email: user.email, name: `${user.givenName} ${user.familyName}` },
    metadata: isCardRequest ? metadata : { ...metadata, cardId },
    data: listedCardRequest(request),
    navigationId: isCardRequest
      ? getCardRequestNavigationIdByRequest(request)
      : getFundRequestNavigationIdByRequest(request),
  };
}

const messageTypes = {
  [CardRequestType.Funds]: UserMessageType.CardFundRequest,
  [CardRequestType.Atm]: UserMessageType.CardAtmRequest,
  [CardRequestType.Card]: UserMessageType.CardRequest,
};
