import { StyleSheet, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';

import { colors } from '#/ui/theme/theme';
/** A horizontal dotted line that fills the available width. */
export function VerticalDashedLine() {
  return (
    <View style={styles.strip} aria-hidden>
      <Svg width="100%" height={4}>
        <Line
          x1={2}
          y1={2}
          x2="100%"
          y2={2}
          stroke={colors.light_neutral_4}
          strokeWidth={2}
          strokeLinecap="round"
          // Round caps turn the dashes into dots. Android wouldn't draw dashes of length zero.
          strokeDasharray={[0.01, 3.99]}
        />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ strip: { flex: 1, height: 4 } });
