import { useWindowDimensions } from 'react-native';

import { showAlert } from '#/platform/alert';
import { getItemsForWidth } from '#/screens/cards/limits/getItemsForWidth';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export interface StringListDetailsProps {
  items: readonly string[];
  joinString?: string;
  /** In characters; as many as the screen takes when absent. */
  maxWidth?: number;
  hiddenItemsTitle: string;
}

/** One line of names; a press on its end tells those that have no room. */
export function StringListDetails({
  items,
  joinString = ', ',
  maxWidth,
  hiddenItemsTitle,
}: StringListDetailsProps) {
  const window = useWindowDimensions();
  const { visible, hidden } = getItemsForWidth(
    items,
    maxWidth ?? (window.width - 10) / 10,
    joinString,
  );
  return (
    <Text style={text(13, colors.dark_neutral_3)}>
      {visible.join(joinString)}
      {hidden.length > 0 && (
        <Text
          role="link"
          style={text(12, colors.info_4)}
          onClick={() => showAlert(hiddenItemsTitle, hidden.join(joinString))}
        >
          {` + ${hidden.length} more`}
        </Text>
      )}
    </Text>
  );
}
