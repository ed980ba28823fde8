import { FlatList, Pressable, StyleSheet } from 'react-native';

import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { Dialog } from '#/ui/overlays/Dialog';
import { colors, text } from '#/ui/theme/theme';

import type { PickerItem } from './PickerItem';

interface Props {
  isVisible: boolean;
  title: string;
  items: PickerItem[];
  selectedKey?: string;
  /** Shows the title on a coloured background. */
  hasBand?: boolean;
  /** Called with the tapped row's key. The parent must hide the dialog. */
  onSelect(key: string): void;
  onClose(): void;
}

/** A centred dialog with a list, where tapping a row selects it. */
export function ListDialog({
  isVisible,
  title,
  items,
  selectedKey,
  hasBand = false,
  onSelect,
  onClose,
}: Props) {
  const selectedIndex = items.findIndex((item) => item.key === selectedKey);
  return (
    <Dialog isVisible={isVisible} label={title} onClose={onClose}>
      <Text
        style={[styles.title, hasBand && styles.band]}
        fontWeight={hasBand ? '500' : '600'}
        headingLevel={2}
      >
        {title}
      </Text>
      <FlatList
        data={items}
        keyExtractor={(item) => item.key}
        getItemLayout={(_data, index) => ({ length: ROW, offset: ROW * index, index })}
        initialScrollIndex={Math.max(0, selectedIndex - 2)}
        renderItem={({ item, index }) => (
          <Pressable
            role="radio"
            aria-checked={index === selectedIndex}
            onPress={() => onSelect(item.key)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <Text
              style={styles.label}
              fontWeight={index === selectedIndex ? '600' : '400'}
              numberOfLines={1}
            >
              {item.label}
            </Text>
            {index === selectedIndex && <Icon name="done" size={20} color={colors.info_4} />}
          </Pressable>
        )}
        role="radiogroup"
        aria-label={title}
        style={styles.list}
      />
    </Dialog>
  );
}

const ROW = 48;

const styles = StyleSheet.create({
  title: { ...text(17), paddingHorizontal: 24, paddingTop: 22, paddingBottom: 12 },
  band: {
    ...text(20, colors.white),
    paddingTop: 16,
    paddingBottom: 16,
    backgroundColor: colors.info_5,
  },
  list: { flexGrow: 0, flexShrink: 1, marginBottom: 8 },
  row: {
    height: ROW,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 24,
    gap: 12,
    // Draw the focus ring inside the row, or the list would clip it.
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.touchableHighlight },
  label: { ...text(16), flex: 1 },
});
