import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Assets } from '#/ui/assets/Assets';
import { Icon } from '#/ui/components/Icon';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

import type { TripStopRow } from './getPerDiemStops';

interface Props {
  stops?: TripStopRow[];
  containerStyles?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** Lists the stops of a per-diem trip in order. */
export function TripStopsWidget({ stops, containerStyles, onPress }: Props) {
  if (!stops?.length) return null;
  const content = (
    <>
      <View style={tripStopsStyles.stops}>
        {stops.map(({ start, routeData }, index) => (
          <View key={index} style={tripStopsStyles.stop}>
            <View style={tripStopsStyles.line}>
              <Picture source={Assets.Icons.Ellipse} label="" style={tripStopsStyles.icon} />
              <Text style={tripStopsStyles.start}>{start}</Text>
            </View>
            {routeData && (
              <View style={tripStopsStyles.line}>
                <Picture source={Assets.Icons.TripleDots} label="" style={tripStopsStyles.icon} />
                <Text style={tripStopsStyles.routeData}>{routeData}</Text>
              </View>
            )}
          </View>
        ))}
      </View>
      {onPress && (
        <Icon name="chevron-forward" type="ionicon" size={20} color={colors.light_neutral_4} />
      )}
    </>
  );
  const style = [tripStopsStyles.container, containerStyles];
  return onPress ? (
    <Touchable onPress={onPress} style={style}>
      {content}
    </Touchable>
  ) : (
    <View style={style}>{content}</View>
  );
}

export const tripStopsStyles = StyleSheet.create({
  container: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: 15,
    borderRadius: 5,
    backgroundColor: colors.light_neutral_1,
  },
  stops: { flex: 1, gap: 8 },
  stop: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  icon: { width: 14, height: 14 },
  start: { ...text(14), flexShrink: 1 },
  routeData: { ...text(12, colors.dark_neutral_2), flexShrink: 1 },
});
