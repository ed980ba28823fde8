import { reportError } from '#/platform/crashReporting';
import { launchLink } from '#/platform/links';
import type { Navigator } from '#/stores/navigation/NavigationBase';
import { returnTo } from '#/stores/navigation/returnTo';
import type { SignInRoutes } from '#/stores/navigation/routes';

let isLaunchLinkUsed = false;

/**
 * Follows the link that started the app, once: the sign-in screens are built anew after every
 * challenge, and an invitation can't be used again.
 */
export async function openLaunchInvitation(navigator: Navigator): Promise<void> {
  if (isLaunchLinkUsed) return;
  isLaunchLinkUsed = true;
  try {
    const link = await launchLink();
    if (link) navigateToAutoSignUp(navigator, link);
  } catch (error) {
    reportError(error);
  }
}

/** Any link that carries a user's id and a code is an invitation. */
export function navigateToAutoSignUp(navigator: Navigator, link: string) {
  const query = new URLSearchParams(link.replace(/#.*$/, '').replace(/^[^?]*/, ''));
  const userId = query.get('userId');
  const code = query.get('code');
  if (!/^[a-z][a-z\d+.-]*:/i.test(link) || !userId || !code) return;
  const invitation = { userId, code };
  // Whoever follows a link twice goes on where they are.
  const isFollowed = navigator
    .getRootState()
    ?.routes.some(({ params }) => params && invitationId(params) === invitationId(invitation));
  if (!isFollowed) navigator.dispatch(returnTo('AutoSignUp', invitation));
}

/** Each invitation has a screen of its own. */
export const invitationId = ({ userId, code }: Partial<SignInRoutes['AutoSignUp']>) =>
  JSON.stringify([userId, code]);
