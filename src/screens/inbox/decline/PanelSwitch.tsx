import { StyleSheet, View } from 'react-native';

import { Assets } from '#/ui/assets/Assets';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

import type { DeclineOption, DeclineRequestAction } from './declineActions';

interface Props {
  items: readonly DeclineOption[];
  selectedId?: DeclineRequestAction;
  onSelect(id: DeclineRequestAction): void;
}

/** A radio group of decline options, each with a description. */
export function PanelSwitch({ items, selectedId, onSelect }: Props) {
  return (
    <View role="radiogroup" style={styles.list}>
      {items.map((item) => (
        <PanelSwitchItem
          key={item.id}
          {...item}
          isSelected={item.id === selectedId}
          onSelect={onSelect}
        />
      ))}
    </View>
  );
}

interface ItemProps extends DeclineOption {
  onSelect?(id: DeclineRequestAction): void;
  isSelected?: boolean;
}

function PanelSwitchItem({
  id,
  title,
  description,
  icon: Icon,
  onSelect,
  isSelected = false,
}: ItemProps) {
  const { CheckSvg } = Assets.Icons;
  return (
    <Touchable
      role="radio"
      aria-checked={isSelected}
      onPress={() => onSelect?.(id)}
      style={[styles.item, isSelected && styles.selected]}
    >
      {Icon && <Icon size={24} />}
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={styles.title} fontWeight="600">
            {title}
          </Text>
          {isSelected && <CheckSvg size={20} />}
        </View>
        {description ? <Text style={styles.description}>{description}</Text> : null}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  list: { gap: 10 },
  item: {
    flexDirection: 'row',
    gap: 12,
    padding: 15,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.light_neutral_1,
    backgroundColor: colors.light_neutral_1,
  },
  selected: { borderColor: colors.primary_4, backgroundColor: colors.primary_1 },
  texts: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { ...text(17), flex: 1 },
  description: text(15, colors.dark_neutral_3),
});
