import { View } from 'react-native';

import { Text } from '#/ui/components/Text';

import { HeaderStyle as styles } from './RequestDetailStyles';

/** The band under the top bar, with what is asked for. */
export function Header({ title }: { title: string }) {
  return (
    <View style={styles.container}>
      <Text
        style={styles.amount}
        fontWeight="700"
        hasFigures
        numberOfLines={2}
        adjustsFontSizeToFit
      >
        {title}
      </Text>
    </View>
  );
}
