import { computed, makeObservable, observable, runInAction } from 'mobx';

import { delay } from '#/common/promises';
import type { PersonalDetails } from '#/contracts/records/users';
import { reportError } from '#/platform/crashReporting';
import { identity, type IdentityClient, type IdentityUser } from '#/platform/identity';
import type { MfaService } from '#/services/mfa/MfaService';
import {
  CorvaneChallengeType,
  type ChallengeStatus,
  type MfaFactor,
  type MfaInfo,
} from '#/services/mfa/types';
import type { UsersService } from '#/services/users/UsersService';
import { chooseFactor } from '#/stores/auth/chooseFactor';
import { FactorSetUp } from '#/stores/auth/FactorSetUp';
import { unexpectedError } from '#/stores/auth/identityErrors';
import { NO_SIGN_IN, SignInUnderWay } from '#/stores/auth/SignInUnderWay';
import type { AuthConfigStore } from '#/stores/mfa/AuthConfigStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SystemStore } from '#/stores/system/SystemStore';
import { AuthStatus, type UserStore } from '#/stores/users/UserStore';

const PUSH_CHALLENGE_LIFETIME_MS = 300_000;
const PUSH_STATUS_PAUSE_MS = 2000;

/** What the identity pool may want set up before it goes on. */
const MISSING_FACTORS: Partial<Record<CorvaneChallengeType, MfaFactor>> = {
  [CorvaneChallengeType.USER_PROFILE_SETUP]: 'sms',
  [CorvaneChallengeType.PUSH_AUTH_SETUP]: 'pushAuthentication',
};

/**
 * The second step of a sign-in. With the restricted token of the first one it signs in again, on the
 * app client of the user's factor, and answers the challenges of the identity pool one after another
 * until the full session comes. The user store hears of that session from the identity pool.
 */
export abstract class SecondFactorStore {
  currentChallenge?: CorvaneChallengeType = undefined;

  protected readonly signIn = new SignInUnderWay();
  private readonly setUp: FactorSetUp;
  /** The same user in the second step, and the app client that they sign in on. */
  private mfaUserData?: IdentityUser;
  private mfaClient?: IdentityClient;
  /** The settings by which a set-up was answered last: an answer that didn't help isn't repeated. */
  private answeredSetUp?: MfaInfo;

  constructor(
    protected readonly usersService: UsersService,
    private readonly mfaService: MfaService,
    protected readonly userStore: UserStore,
    protected readonly authConfigStore: AuthConfigStore,
    systemStore: SystemStore,
    protected readonly navigationStore: NavigationStore,
  ) {
    this.setUp = new FactorSetUp(this.signIn, usersService, mfaService, systemStore);
    makeObservable(this, { currentChallenge: observable, mfaSetupRequired: computed });
  }

  get mfaInfo() {
    return this.setUp.mfaInfo;
  }

  /** The profile that has to be completed before the sign-in goes on. */
  get user() {
    return this.setUp.user;
  }

  get mfaSetupRequired(): boolean {
    return this.missingFactor !== undefined;
  }

  setAuthStatus(status: AuthStatus) {
    runInAction(() => (this.userStore.authStatus = status));
  }

  resetState(keepsStatus = false) {
    this.abandon();
    this.signIn.forget();
    this.setUp.forget();
    this.mfaUserData = undefined;
    this.change({ currentChallenge: undefined });
    this.setStartOverError(undefined);
    if (keepsStatus) return;
    this.setAuthStatus(AuthStatus.SignIn);
    // What was decided on the way must not spare the next user the question.
    this.mfaService.unsetTrustedDeviceDecided().catch(reportError);
  }

  /** Drops the sign-in under way. */
  signOut = async (): Promise<void> => {
    this.resetState();
  };

  /** What is still under way won't take the user on any more. */
  abandon() {
    this.signIn.abandon();
  }

  /** Goes on from the first step, or ends the sign-in where that one gave a full session. */
  async triggerNextFactor(user: IdentityUser, moment = 'during sign in'): Promise<void> {
    const { session, challengeName } = user;
    if (!session) throw new Error(`Unexpected challenge ${moment}: ${challengeName}`);
    this.signIn.user = user;
    if (user.clientId !== this.authConfigStore.restrictedClientId) {
      this.setAuthStatus(AuthStatus.Loading);
      return this.completeSignIn();
    }
    this.signIn.restrictedAccessToken = session.accessToken.text;
    this.setUp.forget();
    const mfaInfo = await this.setUp.loadFactors();
    this.authConfigStore.setMfaInfo(mfaInfo);
    this.authConfigStore.configureAuthForFactor(chooseFactor(mfaInfo));
    await this.triggerChosenFactor();
  }

  /** The user prefers another factor. */
  async triggerFactor(factor: MfaFactor): Promise<void> {
    if (!this.mfaInfo?.factorIsUsable(factor)) {
      throw new Error(`Factor "${factor}" is not configured or allowed to be used`);
    }
    try {
      this.authConfigStore.configureAuthForFactor(factor);
      await this.triggerChosenFactor();
    } catch (error) {
      // The screen of the factor before is still there to tell it.
      if (this.userStore.authStatus !== AuthStatus.Loading) throw error;
      this.startOver(error);
    }
  }

  async respondToSmsChallenge(
    userId: string,
    challengeId: string,
    code: string,
  ): Promise<ChallengeStatus> {
    const asked = this.mfaUserData;
    const token = this.signIn.ensureRestrictedAccessToken();
    const status = await this.signIn.unlessAbandoned(
      this.mfaService.resolveSmsChallenge(userId, challengeId, code, token),
    );
    if (status === 'approved' && asked === this.mfaUserData) await this.confirmChallenge();
    return status;
  }

  /** Waits for the approval on another device. */
  async awaitPushChallengeResolution(
    isStopped: (status: ChallengeStatus) => boolean,
  ): Promise<ChallengeStatus> {
    const waiting = this.mfaUserData;
    for (;;) {
      const status = await this.getPushChallengeStatus();
      if (isStopped(status) || waiting !== this.mfaUserData) return status;
      if (status === 'approved') {
        await this.confirmChallenge();
        return status;
      }
      if (status === 'denied') {
        this.resetState();
        return status;
      }
      // The phone that approves may be this one, which has failed to do so before.
      if (status === 'pending') await this.approveOnThisDevice();
      await delay(PUSH_STATUS_PAUSE_MS);
    }
  }

  /** No news is as good as "pending". */
  async getPushChallengeStatus(): Promise<ChallengeStatus> {
    try {
      return await this.mfaService.getPushChallengeStatus(...this.challenge);
    } catch {
      return 'pending';
    }
  }

  async resendSmsCode(): Promise<void> {
    await this.mfaService.resendSmsCode(...this.challenge);
  }

  async resendPushAuthNotification(): Promise<void> {
    await this.mfaService.resendPushAuthNotification(...this.challenge);
  }

  /** Goes on once the missing factor is set up. */
  async respondToMfaSetupChallenge(): Promise<void> {
    if (!this.isSetUp || this.answeredSetUp === this.mfaInfo) return;
    this.answeredSetUp = this.mfaInfo;
    await this.proceed(() => this.respondToChallenge(this.challengeId));
  }

  /** Sees whether a step of the set-up has made the missing factor usable, and goes on if so. */
  async reloadMfaInfo(): Promise<void> {
    await this.setUp.loadFactors(true);
    void this.respondToMfaSetupChallenge();
  }

  async updateUser(changes: PersonalDetails): Promise<void> {
    await this.setUp.updateUser(changes);
    if (!this.user?.phoneNumberVerified) return;
    await this.reloadMfaInfo();
    if (!this.isSetUp) this.setUp.requirePhoneCode();
  }

  sendPhoneVerificationCode(): Promise<void> {
    return this.usersService.sendPhoneVerificationCode();
  }

  isTrustedDeviceDecided(): Promise<boolean> {
    return this.mfaService.isTrustedDeviceDecided();
  }

  setTrustedDeviceDecided(): Promise<void> {
    return this.mfaService.setTrustedDeviceDecided();
  }

  async isCurrentDeviceTrusted(): Promise<boolean> {
    return Boolean(await this.mfaService.getCurrentDeviceFactor(this.signIn.userId));
  }

  async trustThisDevice(): Promise<void> {
    await this.setUp.trustThisDevice();
    await this.setTrustedDeviceDecided();
    await this.reloadMfaInfo();
    if (!this.isSetUp) throw new Error('The trusted device is still no factor');
  }

  protected async completeSignIn(): Promise<void> {
    this.resetState(true);
    // Who can't be remembered signs in again after the next start.
    await this.authConfigStore.setLastUsedFactorAuth().catch(reportError);
  }

  /** Takes a step that no screen waits for any more once it has begun. */
  protected async proceed(step: () => Promise<void>): Promise<void> {
    try {
      await step();
    } catch (error) {
      if (this.userStore.authStatus === AuthStatus.Loading) this.startOver(error);
      else reportError(error);
    }
  }

  /** A challenge can't be answered twice, so a failure leads back to the beginning. */
  protected startOver(error: unknown) {
    this.resetState();
    this.setStartOverError(unexpectedError(error));
  }

  protected setStartOverError(text: string | undefined) {
    runInAction(() => (this.userStore.startOverError = text));
  }

  protected change(changes: Partial<SecondFactorStore>) {
    runInAction(() => Object.assign(this, changes));
  }

  /** The pool asks custom challenges when it's given the user name alone. */
  private async triggerChosenFactor() {
    const { user } = this.signIn;
    if (!user) throw new Error(NO_SIGN_IN);
    const client = this.authConfigStore.currentAuthConfig;
    this.mfaUserData = await this.signIn.unlessAbandoned(identity.signIn(user.username));
    this.mfaClient = client;
    await this.handleMfaChallenge();
  }

  private async handleMfaChallenge(): Promise<void> {
    if (!this.mfaUserData) throw new Error(NO_SIGN_IN);
    const { session, challengeParam } = this.mfaUserData;
    this.change({ currentChallenge: undefined });
    if (session) return this.completeSignIn();

    const type = challengeParam?.type as CorvaneChallengeType;
    this.change({ currentChallenge: type });
    switch (type) {
      case CorvaneChallengeType.RESTRICTED_TOKEN:
        return this.respondToChallenge(this.signIn.ensureRestrictedAccessToken());
      case CorvaneChallengeType.SMS:
        this.navigationStore.openMfaSmsScreen({
          userId: this.signIn.userId,
          phoneNumber: challengeParam?.phone ?? '',
          challengeId: this.challengeId,
        });
        break;
      case CorvaneChallengeType.PUSH_AUTH:
        if (await this.signIn.unlessAbandoned(this.isApprovedHere())) {
          return this.respondToChallenge(this.challengeId);
        }
        this.openAwaitPushScreen();
        break;
      case CorvaneChallengeType.PUSH_AUTH_SETUP:
        break;
      case CorvaneChallengeType.USER_PROFILE_SETUP:
        // The profile is changed with the token of the first step.
        this.authConfigStore.configureAuthForFactor('restricted');
        await this.setUp.loadUser();
        break;
      default:
        throw new Error(`Unknown challenge "${type}"`);
    }
    this.setAuthStatus(AuthStatus.SignIn);
    void this.respondToMfaSetupChallenge();
  }

  /** Goes on with what the user has proven: a change of factor still under way comes too late. */
  private confirmChallenge(): Promise<void> {
    this.abandon();
    return this.proceed(() => this.respondToChallenge(this.challengeId));
  }

  private async respondToChallenge(answer: string): Promise<void> {
    if (!this.mfaUserData || !this.mfaClient) throw new Error(NO_SIGN_IN);
    this.setAuthStatus(AuthStatus.Loading);
    // The answer may bring the session, which is looked for where the app's client points.
    this.authConfigStore.applyAuthConfig(this.mfaClient);
    this.mfaUserData = await this.signIn.unlessAbandoned(
      identity.answerChallenge(this.mfaUserData, answer),
    );
    await this.handleMfaChallenge();
  }

  /** One lost answer is no reason to look for another phone. */
  private async isApprovedHere(): Promise<boolean> {
    return (await this.approveOnThisDevice()) || this.approveOnThisDevice();
  }

  /** Whatever stands in the way, the login can still be approved or proven elsewhere. */
  private async approveOnThisDevice(): Promise<boolean> {
    try {
      const [userId, challengeId, token] = this.challenge;
      const isTrusted =
        (await this.isCurrentDeviceTrusted()) ||
        (await this.mfaService.verifyCurrentDevice(userId));
      if (!isTrusted) return false;
      await this.mfaService.resolveVerificationApiPushChallenge(userId, challengeId, true, token);
      return true;
    } catch (error) {
      reportError(error);
      return false;
    }
  }

  private openAwaitPushScreen() {
    const now = Date.now();
    this.navigationStore.openMfaAwaitPushAuthScreen({
      userId: this.signIn.userId,
      challengeId: this.challengeId,
      createdAt: new Date(now).toISOString(),
      expirationDate: new Date(now + PUSH_CHALLENGE_LIFETIME_MS).toISOString(),
    });
  }

  private get missingFactor(): MfaFactor | undefined {
    return this.currentChallenge && MISSING_FACTORS[this.currentChallenge];
  }

  /** The settings have the factor that the sign-in waits for. */
  private get isSetUp(): boolean {
    const { mfaInfo, missingFactor } = this;
    return Boolean(missingFactor && mfaInfo?.factorIsUsable(missingFactor));
  }

  private get challengeId(): string {
    return this.mfaUserData?.challengeParam?.challengeId ?? '';
  }

  /** What the verification API needs to know of the challenge. */
  private get challenge() {
    return [
      this.signIn.userId,
      this.challengeId,
      this.signIn.ensureRestrictedAccessToken(),
    ] as const;
  }
}
