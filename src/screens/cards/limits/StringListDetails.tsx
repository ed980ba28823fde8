import { useState } from 'react';
import { useWindowDimensions } from 'react-native';

import { getItemsForWidth } from '#/screens/cards/limits/getItemsForWidth';
import { Text } from '#/ui/components/Text';
import { AlertDialog } from '#/ui/overlays/AlertDialog';
import { colors, text } from '#/ui/theme/theme';

export interface StringListDetailsProps {
  items: readonly string[];
  joinString?: string;
  /** The width in characters. By default it is estimated from the window's width. */
  maxWidth?: number;
  hiddenItemsTitle: string;
}

/** One line of names, ending in a "+ n more" link that shows those that don't fit. */
export function StringListDetails({
  items,
  joinString = ', ',
  maxWidth,
  hiddenItemsTitle,
}: StringListDetailsProps) {
  const [areHiddenShown, setHiddenShown] = useState(false);
  const window = useWindowDimensions();
  const { visible, hidden } = getItemsForWidth(
    items,
    maxWidth ?? (window.width - 10) / 10,
    joinString,
  );
  return (
    <>
      <Text style={text(13, colors.dark_neutral_3)}>
        {visible.join(joinString)}
        {hidden.length > 0 && (
          <Text role="link" style={text(12, colors.info_4)} onClick={() => setHiddenShown(true)}>
            {` + ${hidden.length} more`}
          </Text>
        )}
      </Text>
      <AlertDialog
        isVisible={areHiddenShown}
        title={hiddenItemsTitle}
        message={hidden.join(joinString)}
        buttons={[{ text: 'OK' }]}
        answer={() => setHiddenShown(false)}
      />
    </>
  );
}
