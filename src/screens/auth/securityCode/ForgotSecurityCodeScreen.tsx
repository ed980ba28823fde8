import { ReplaceSecurityCode } from '#/screens/auth/securityCode/ReplaceSecurityCode';

export default function ForgotSecurityCodeScreen() {
  return <ReplaceSecurityCode firstPrompt="auth:securityCode.enterResetCode" isReset />;
}
