import { StyleSheet, View } from 'react-native';

import { FittingText } from '#/ui/components/FittingText';
import { Text } from '#/ui/components/Text';
import type { GallerySection } from '#/ui/gallery/GallerySection';
import { Row } from '#/ui/gallery/Row';
import { colors as palette } from '#/ui/theme/palette';
import { colors, text, typography } from '#/ui/theme/theme';

export const themeSections: GallerySection[] = [
  { title: 'Colours', render: Colours },
  { title: 'Typography', render: Typography },
];

function Colours() {
  const scales = Object.groupBy(Object.entries(colors), ([name]) =>
    /_[1-6]$/.test(name) ? name.slice(0, -2) : 'single',
  );
  return (
    <>
      {Object.entries({ ...scales, palette: Object.entries(palette) }).map(
        ([scale, steps = []]) => (
          <Row key={scale} caption={scale}>
            {steps.map(([name, backgroundColor]) => (
              <View key={name} aria-label={name} style={[styles.swatch, { backgroundColor }]} />
            ))}
          </Row>
        ),
      )}
    </>
  );
}

function Typography() {
  const sizes = Object.values(typography).filter((value) => typeof value === 'number');
  const weights = ['400', '500', '600', '700'] as const;
  return (
    <>
      {sizes.map((size) => (
        <Row key={size} caption={`${size}`}>
          {weights.map((weight) => (
            <Text key={weight} style={text(size, undefined, weight)}>
              Corvane
            </Text>
          ))}
        </Row>
      ))}
      <FittingText style={text(40)}>1,234,567.89 kr. of 9,876,543.21 kr.</FittingText>
    </>
  );
}

const styles = StyleSheet.create({
  swatch: {
    width: 40,
    height: 40,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: colors.dark_with_opacity,
  },
});
