import { useTranslation } from 'react-i18next';

import type { IconName, IconType } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';

import { DetailsRow, detailsRowStyles } from './DetailsRow';

interface Props {
  iconName: IconName;
  iconType?: IconType;
  /** The field's name. */
  label: string;
  value?: string;
  /** Set this when the field has a value even if `value` can't show it. */
  hasValue?: boolean;
  placeholder: string;
  isMissing: boolean;
  /** Appends "(required)" to the placeholder. */
  isRequired?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A form row whose value is picked on a separate screen. */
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
