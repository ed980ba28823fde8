import type { ImageSourcePropType } from 'react-native';
import { View } from 'react-native';

import { CardActionStyles } from '#/screens/cards/cardStyles';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';

export interface CardActionButtonProps {
  icon: ImageSourcePropType;
  title: string;
  description: string;
  action: () => void;
  disabled?: boolean;
}

export function CardActionButton({
  icon,
  title,
  description,
  action,
  disabled = false,
}: CardActionButtonProps) {
  return (
    <Touchable
      aria-label={`${title}, ${description}`}
      disabled={disabled}
      onPress={() => action()}
      style={({ pressed }) => [
        CardActionStyles.action,
        pressed && !disabled && CardActionStyles.pressed,
      ]}
    >
      <View style={CardActionStyles.iconHolder}>
        <Picture
          source={icon}
          label=""
          resizeMode="contain"
          style={[CardActionStyles.icon, disabled && CardActionStyles.disabledIcon]}
        />
      </View>
      <View style={CardActionStyles.texts}>
        <Text style={[CardActionStyles.title, disabled && CardActionStyles.disabledTitle]}>
          {title}
        </Text>
        <Text style={CardActionStyles.description}>{description}</Text>
      </View>
    </Touchable>
  );
}
