import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { LinkButton } from '#/ui/components/LinkButton';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

const SHOWN_AT_FIRST = 3;

export function MerchantsList({ merchants }: { merchants: readonly string[] }) {
  const [isExpanded, setExpanded] = useState(false);
  const hiddenCount = merchants.length - SHOWN_AT_FIRST;
  const shown = isExpanded ? merchants : merchants.slice(0, SHOWN_AT_FIRST);
  return (
    <View>
      <Text style={text(12, colors.dark_neutral_3)}>{shown.join(', ')}</Text>
      {hiddenCount > 0 && (
        <LinkButton
          title={isExpanded ? 'Show less' : `+${hiddenCount} more`}
          onClick={() => setExpanded(!isExpanded)}
          containerStyle={styles.link}
          textStyle={text(12)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ link: { alignSelf: 'flex-start' } });
