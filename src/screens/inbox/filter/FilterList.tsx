import { StyleSheet } from 'react-native';

import { Icon } from '#/ui/components/Icon';
import { RowButton } from '#/ui/lists/RowButton';
import { colors } from '#/ui/theme/theme';

import type { FilterMember } from './filterMembers';

interface Props {
  list: readonly FilterMember[];
  handleSelect(member: FilterMember): void;
  selectedItemId?: string;
}

export function FilterList({ list, handleSelect, selectedItemId }: Props) {
  return list.map((member) => (
    <RowButton
      key={member.id}
      title={member.label}
      titleLines={1}
      onPress={() => handleSelect(member)}
      isSelected={member.id === selectedItemId}
      right={member.id === selectedItemId && <Icon name="check" color={colors.primary_5} />}
      style={styles.row}
    />
  ));
}

const styles = StyleSheet.create({
  row: { height: 48, borderBottomWidth: 1, borderBottomColor: colors.light_neutral_2 },
});
