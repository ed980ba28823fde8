import { useTranslation } from 'react-i18next';

import { IconButton, type IconButtonProps } from '#/ui/components/IconButton';
import { TIME_TO_LOOK_MS } from '#/ui/components/useRestAfterWork';

/** Shared by all rows, because a second press meets the button of the next row. */
let hasJustRemoved = false;

interface Props extends Pick<IconButtonProps, 'containerStyle'> {
  /** What the row shows. */
  name: string;
  onRemove(): void;
}

/**
 * Removes a row of a form. The next row then moves below the finger, so a second press that follows at
 * once isn't meant for it.
 */
export function RemoveButton({ name, onRemove, containerStyle }: Props) {
  const { t } = useTranslation();
  const remove = () => {
    if (hasJustRemoved) return;
    hasJustRemoved = true;
    setTimeout(() => (hasJustRemoved = false), TIME_TO_LOOK_MS);
    onRemove();
  };
  return (
    <IconButton
      iconName="close"
      label={`${t('common:delete')}, ${name}`}
      size="small"
      skin="transparent"
      onClick={remove}
      containerStyle={containerStyle}
    />
  );
}
