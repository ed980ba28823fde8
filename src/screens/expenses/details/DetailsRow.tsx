import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon, type IconName, type IconType } from '#/ui/components/Icon';
import { PressArea } from '#/ui/components/PressArea';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  iconName: IconName;
  iconType?: IconType;
  /** The expense can't be submitted without it. */
  isMissing: boolean;
  /** Leads to the screen where the value is picked. */
  onPress?: () => void;
  disabled?: boolean;
  /** What a pressable row is, beside its value. */
  label?: string;
  /** There are buttons in it: then the row itself is none, but for its chevron. */
  hasButtons?: boolean;
  children: ReactNode;
}

/** A line of the form: the icon tells whether the value is still missing. */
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
  /** A line height of its own would push the text off the middle of the field on iOS. */
  input: { ...text(16), lineHeight: undefined, flex: 1, height: 48, padding: 0 },
});
