import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { Picker } from '#/platform/picker';
import { BottomSheet } from '#/ui/overlays/BottomSheet';
import { colors } from '#/ui/theme/theme';

import type { PickerItem } from './PickerItem';
import { SheetHeader } from './SheetHeader';

interface Props {
  isVisible: boolean;
  title: string;
  items: PickerItem[];
  /** The wheel's current item. The parent updates it in `onTurn`. */
  selectedKey?: string;
  /** The confirm button's title. It defaults to "Select". */
  confirmTitle?: string;
  onTurn(key: string): void;
  onSelect(): void;
  onClose(): void;
}

/** The iOS-style picker: a wheel in a bottom sheet, with a button that confirms the choice. */
export function WheelSheet({
  isVisible,
  title,
  items,
  selectedKey,
  confirmTitle,
  onTurn,
  onSelect,
  onClose,
}: Props) {
  const { t } = useTranslation();
  return (
    <BottomSheet isVisible={isVisible} label={title} onClose={onClose} hasScrim={false}>
      <SheetHeader
        title={title}
        closeTitle={t('common:close')}
        confirmTitle={confirmTitle ?? t('common:select')}
        onClose={onClose}
        onConfirm={onSelect}
      />
      <Picker
        selectedValue={selectedKey}
        onValueChange={onTurn}
        itemStyle={styles.item}
        accessibilityLabel={title}
      >
        {items.map((item) => (
          <Picker.Item key={item.key} value={item.key} label={item.label} />
        ))}
      </Picker>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  item: { color: colors.dark_neutral_6 },
});
