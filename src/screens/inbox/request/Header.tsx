import { View } from 'react-native';

import { FittingText } from '#/ui/components/FittingText';

import { HeaderStyle as styles } from './RequestDetailStyles';

/** The banner below the navigation bar that shows what is requested, usually an amount. */
export function Header({ title }: { title: string }) {
  return (
    <View style={styles.container}>
      <FittingText style={styles.amount} fontWeight="700" hasFigures>
        {title}
      </FittingText>
    </View>
  );
}
