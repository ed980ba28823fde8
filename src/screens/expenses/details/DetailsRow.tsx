import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon, type IconName, type IconType } from '#/ui/components/Icon';
import { PressArea } from '#/ui/components/PressArea';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  iconName: IconName;
  iconType?: IconType;
  /** Whether a value that is required for submitting is missing. */
  isMissing: boolean;
  /** Opens the screen where the value is picked. */
  onPress?: () => void;
  disabled?: boolean;
  /** The accessibility label of a pressable row. */
  label?: string;
  /** Set this if the row contains buttons. Then only its chevron is exposed as a button. */
  hasButtons?: boolean;
  children: ReactNode;
}

/** A row of the form. Its icon turns red while a required value is missing. */
export function DetailsRow({
  iconName,
  iconType,
  isMissing,
  onPress,
  disabled,
  label,
  hasButtons = false,
  children,
}: Props) {
  const content = (
    <>
      <Icon
        name={iconName}
        type={iconType}
        size={18}
        color={isMissing ? colors.danger_4 : colors.light_neutral_4}
      />
      {children}
    </>
  );
  if (!onPress) return <View style={detailsRowStyles.row}>{content}</View>;
  const press = {
    disabled,
    onPress,
    style: ({ pressed }: { pressed: boolean }) => [
      detailsRowStyles.row,
      pressed && detailsRowStyles.pressed,
    ],
  };
  return hasButtons ? (
    <PressArea {...press}>
      {content}
      {label ? <Icon {...chevron} label={label} onPress={onPress} /> : <Icon {...chevron} />}
    </PressArea>
  ) : (
    <Touchable {...press} aria-label={label}>
      {content}
      <Icon {...chevron} />
    </Touchable>
  );
}

const chevron = {
  name: 'chevron-forward',
  type: 'ionicon',
  size: 20,
  color: colors.light_neutral_4,
} as const;

export const detailsRowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 15,
    height: 49,
    paddingHorizontal: 15,
    borderTopWidth: 1,
    borderTopColor: colors.light_neutral_2,
  },
  pressed: { backgroundColor: colors.touchableHighlight },
  value: { ...text(16), flex: 1 },
  placeholder: { color: colors.light_neutral_5 },
  /** An explicit line height would push the text off-centre in the input on iOS. */
  input: { ...text(16), lineHeight: undefined, flex: 1, height: 48, padding: 0 },
});
