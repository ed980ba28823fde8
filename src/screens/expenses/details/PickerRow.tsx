import { useTranslation } from 'react-i18next';

import type { IconName, IconType } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';

import { DetailsRow, detailsRowStyles } from './DetailsRow';

interface Props {
  iconName: IconName;
  iconType?: IconType;
  /** Of the field. */
  label: string;
  value?: string;
  /** Also where the value itself can't be shown. */
  hasValue?: boolean;
  placeholder: string;
  isMissing: boolean;
  /** Adds to the placeholder that the value must be given. */
  isRequired?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A line whose value is picked on a screen of its own. */
export function PickerRow({
  iconName,
  iconType,
  label,
  value,
  hasValue = value !== undefined,
  placeholder,
  isMissing,
  isRequired = isMissing,
  disabled,
  onPress,
}: Props) {
  const { t } = useTranslation();
  const shown = value ?? (isRequired ? `${placeholder} (${t('common:required')})` : placeholder);
  return (
    <DetailsRow
      iconName={iconName}
      iconType={iconType}
      isMissing={isMissing}
      label={placeholder === label && value === undefined ? shown : `${label}: ${shown}`}
      disabled={disabled}
      onPress={onPress}
    >
      <Text
        numberOfLines={1}
        style={[detailsRowStyles.value, !hasValue && detailsRowStyles.placeholder]}
      >
        {shown}
      </Text>
    </DetailsRow>
  );
}
