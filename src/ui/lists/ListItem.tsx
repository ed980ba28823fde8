import { StyleSheet } from 'react-native';

import { Icon } from '#/ui/components/Icon';
import { colors as palette } from '#/ui/theme/palette';
import { colors } from '#/ui/theme/theme';

import { RowButton } from './RowButton';
import { Styles } from './Styles';

interface Props<Item> {
  item: Item;
  getItemLabel(item: Item): string;
  selectItem(item: Item): void;
  getIsSelected?(item: Item): boolean;
  getIsDisabled?(item: Item): boolean;
  selectMode?: 'select' | 'link';
}

export function ListItem<Item>({
  item,
  getItemLabel,
  selectItem,
  getIsSelected,
  getIsDisabled,
  selectMode = 'select',
}: Props<Item>) {
  const isSelected = selectMode === 'select' ? getIsSelected?.(item) : undefined;
  const isDisabled = getIsDisabled?.(item);
  return (
    <RowButton
      title={getItemLabel(item)}
      onPress={() => selectItem(item)}
      isDisabled={isDisabled}
      isSelected={isSelected}
      style={Styles.listItem}
      titleStyle={[Styles.buttonText, styles.title, isDisabled && Styles.disabled]}
      right={
        selectMode === 'link' ? (
          <Icon name="chevron-forward" type="ionicon" size={20} color={colors.light_neutral_4} />
        ) : (
          isSelected && (
            <Icon name="done" size={20} color={palette.blue} containerStyle={Styles.icon} />
          )
        )
      }
    />
  );
}

const styles = StyleSheet.create({ title: { marginLeft: 15 } });
