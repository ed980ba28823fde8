import type { PickerItem } from '#/ui/pickers/PickerItem';

export interface ChooserProps {
  isVisible: boolean;
  title: string;
  items: PickerItem[];
  selectedKey?: string;
  onPick(key: string): Promise<void> | void;
  onClose(): void;
}
