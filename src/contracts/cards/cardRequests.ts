/*
 * Defines the types, states, workflow actions and errors of requests for cards and funds. The
 * errors come in two groups, general request errors and card request errors, which are merged at
 * the end into one object and one type.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CardRequestType = {
  Atm: 'atm_request',
  Card: 'card_request',
  Funds: 'fund_request',
} as const;
export type CardRequestType = ValueOf<typeof CardRequestType>;

/** Spells "canceled" with one l, unlike `RequestStatus`. */
export const FundRequestStatus = {
  Pending: 'pending',
  Canceled: 'canceled',
  Approved: 'approved',
  Rejected: 'rejected',
} as const;
export type FundRequestStatus = ValueOf<typeof FundRequestStatus>;

export const CardWorkflowAction = {
  Approve: 'approve',
  Issue: 'issue',
} as const;
export type CardWorkflowAction = ValueOf<typeof CardWorkflowAction>;

/**
 * The prefix of a value doesn't tell its group: `NotATeamMember` starts with `CardRequest_` and
 * `RequesterNotPartOfTeam` with `Requester_`.
 */
export const RequestErrorType = {
  UserNotAuthorized: 'Request_UserNotAuthorized',
  InvalidOperation: 'Request_InvalidOperation',
  NoApprovers: 'Request_NoApprovers',
  NotATeamMember: 'CardRequest_NotATeamMember',
  MemberNotFound: 'Request_MemberNotFound',
  RequesterNotPartOfTeam: 'Requester_NotPartOfTeam',
} as const;
export type RequestErrorType = ValueOf<typeof RequestErrorType>;

export const CardRequestInternalErrors = {
  CardNotFound: 'CardRequest_CardNotFound',
  InvalidOperation: 'CardRequest_InvalidOperation',
  NotFound: 'CardRequest_NotFoundError',
  NoApprovalRules: 'CardRequest_NoApprovalRules',
  NoApprovers: 'CardRequest_NoApprovers',
  NotAllowedForAdmin: 'CardRequest_NotAllowedForAdmin',
} as const;
export type CardRequestInternalErrors = ValueOf<typeof CardRequestInternalErrors>;

/** If both objects have the same key, the value from `RequestErrorType` wins. */
export const CardRequestErrors = { ...CardRequestInternalErrors, ...RequestErrorType } as const;
/**
 * `InvalidOperation` and `NoApprovers` are keys of both groups, so here they mean
 * `Request_InvalidOperation` and `Request_NoApprovers`. The `CardRequest_` strings for these two
 * are not part of this type.
 */
export type CardRequestErrors = ValueOf<typeof CardRequestErrors>;
