import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors } from '#/ui/theme/palette';

import { NAV_BUTTON_WIDTH } from './NavButton';

interface Props {
  title: string;
  color?: string;
  style?: StyleProp<TextStyle>;
  hasButtonLeft?: boolean;
  hasButtonRight?: boolean;
}

/** Reserves a button's width on any side that has no button, so that the title stays centred. */
export function NavBarTitle({
  title,
  color = colors.white,
  style,
  hasButtonLeft,
  hasButtonRight,
}: Props) {
  return (
    <Text
      headingLevel={1}
      numberOfLines={1}
      style={[
        styles.title,
        {
          color,
          marginLeft: hasButtonLeft ? 0 : NAV_BUTTON_WIDTH,
          marginRight: hasButtonRight ? 0 : NAV_BUTTON_WIDTH,
        },
        style,
      ]}
    >
      {title}
    </Text>
  );
}

const styles = StyleSheet.create({
  title: { flex: 1, fontSize: 20, fontWeight: '500', textAlign: 'center' },
});
