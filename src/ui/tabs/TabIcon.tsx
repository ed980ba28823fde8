import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';

import { Text } from '#/ui/components/Text';
import { colors as palette } from '#/ui/theme/palette';
import { colors, text } from '#/ui/theme/theme';

export interface NavIconProps {
  focused: boolean;
}

/** A tab bar icon above its label. The outline is filled with the brand green when focused. */
export function TabIcon({
  focused,
  label,
  children,
}: NavIconProps & { label: string; children: ReactNode }) {
  return (
    <View style={Styles.iconGroup}>
      <Svg
        style={Styles.icon}
        viewBox="0 0 36 36"
        fill={focused ? colors.primary_3 : 'none'}
        stroke={focused ? colors.dark_neutral_6 : colors.dark_neutral_1}
        strokeWidth={1.8}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {children}
      </Svg>
      <Text style={Styles.iconLabel} numberOfLines={1}>
        {label}
      </Text>
    </View>
  );
}

export const Styles = StyleSheet.create({
  // If a browser enlarges the label, the gap above it shrinks to compensate.
  iconGroup: { alignItems: 'center', justifyContent: 'space-between', height: 65, paddingTop: 8 },
  iconLabel: text(11, palette.black, '600'),
  icon: { width: 36, height: 36 },
});
