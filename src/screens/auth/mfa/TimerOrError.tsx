import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Countdown } from '#/ui/components/Countdown';
import { ErrorBox } from '#/screens/auth/mfa/ErrorBox';
import { LinkButton } from '#/ui/components/LinkButton';

interface Props {
  error: boolean;
  remaining: number;
  duration: number;
  errorTitle: string;
  errorDescription: string;
  onExpire: () => void;
  /** If set, a link to resend the push notification is shown. */
  onResend?: () => void;
  isResending?: boolean;
}

/** Shows the countdown for approving a login, or an error once it has expired. */
export function TimerOrError({
  error,
  remaining,
  duration,
  errorTitle,
  errorDescription,
  onExpire,
  onResend,
  isResending,
}: Props) {
  const { t } = useTranslation();
  if (error) return <ErrorBox show title={errorTitle} description={errorDescription} />;
  return (
    <View style={styles.timer}>
      <Countdown remaining={remaining} duration={duration} onExpire={onExpire} />
      {onResend && (
        <LinkButton
          title={t('auth:mfa.resendNotification')}
          isLoading={isResending}
          onClick={onResend}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ timer: { alignItems: 'center', gap: 20 } });
