import type { TextStyle, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { initialsOf } from '#/ui/components/initials';
import { Text } from '#/ui/components/Text';
import { TouchTarget } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

export enum AvatarBadge {
  Approved = 'Approved',
  Declined = 'Declined',
}

export interface AvatarStyles {
  container: ViewStyle;
  text: TextStyle;
  badge: ViewStyle;
}

export interface AvatarProps {
  userNames?: (string | null | undefined)[];
  onPress?: () => void;
  badge?: AvatarBadge;
  /** Replaces the whole style set; derive it from `Styles`. */
  customStyles?: AvatarStyles;
  /** The accessibility label. It defaults to the user's names. */
  label?: string;
}

export function Avatar({
  userNames = ['Cor', 'Vane'],
  onPress,
  badge,
  customStyles = Styles,
  label = userNames.filter(Boolean).join(' '),
}: AvatarProps) {
  return (
    <View
      {...(!onPress && label && { role: 'img', 'aria-label': label })}
      style={customStyles.container}
    >
      <Text style={customStyles.text} fontWeight="700" numberOfLines={1} aria-hidden>
        {initialsOf(userNames)}
      </Text>
      {badge && (
        <View style={customStyles.badge}>
          <BadgeMark badge={badge} />
        </View>
      )}
      {onPress && <TouchTarget label={label} onPress={onPress} />}
    </View>
  );
}

function BadgeMark({ badge }: { badge: AvatarBadge }) {
  const isApproved = badge === AvatarBadge.Approved;
  return (
    <Svg width={16} height={16} viewBox="0 0 16 16" aria-hidden>
      <Circle cx={8} cy={8} r={8} fill={colors.white} />
      <Circle cx={8} cy={8} r={6.5} fill={isApproved ? colors.primary_5 : colors.danger_4} />
      <Path
        d={isApproved ? 'M5.2 8.2l2 2 3.7-4' : 'M5.9 5.9l4.2 4.2M10.1 5.9l-4.2 4.2'}
        stroke={colors.white}
        strokeWidth={1.6}
        strokeLinecap="round"
        strokeLinejoin="round"
        fill="none"
      />
    </Svg>
  );
}

export const Styles = StyleSheet.create({
  container: {
    width: 32,
    height: 32,
    borderRadius: 16,
    justifyContent: 'center',
    backgroundColor: colors.dark_neutral_6,
  },
  text: { ...text(15, colors.white), width: 32, lineHeight: 32, textAlign: 'center' },
  badge: { position: 'absolute', transform: [{ translateX: 18 }, { translateY: -14 }] },
});
