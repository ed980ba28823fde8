import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { ReturnedMessageStyles as styles } from '#/ui/requests/RequestStyles';

interface Props {
  name?: string;
  reason?: string;
}

/** Shows who returned a request to its owner, and why. */
export function ReturnedMessage({ name = '', reason = '' }: Props) {
  const { t } = useTranslation();
  return (
    <View style={styles.container}>
      <Text style={styles.title}>{t('requests:returnedTitle', { name })}:</Text>
      <Text style={styles.message}>{`"${reason}"`}</Text>
    </View>
  );
}
