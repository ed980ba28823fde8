export { CorvaneChallengeType, MfaInfo, pushChallengeNotificationType } from '#/services/mfa/types';
export { AuthConfigStore } from '#/stores/mfa/AuthConfigStore';
