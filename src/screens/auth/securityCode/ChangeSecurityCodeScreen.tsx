import { ReplaceSecurityCode } from '#/screens/auth/securityCode/ReplaceSecurityCode';

export default function ChangeSecurityCodeScreen() {
  return <ReplaceSecurityCode firstPrompt="auth:securityCode.enterCurrent" />;
}
