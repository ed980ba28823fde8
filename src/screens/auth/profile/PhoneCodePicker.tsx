import { useTranslation } from 'react-i18next';
import { Animated, FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';

import { Countries } from '#/i18n/countries';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { Overlay } from '#/ui/overlays/Overlay';
import { colors as palette } from '#/ui/theme/palette';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  value: string;
  isOpen: boolean;
  onChange: (code: string) => void;
  onClose: () => void;
}

/** Offers the calling code of every country that has one. */
export function PhoneCodePicker({ isOpen, onChange, onClose }: Props) {
  const { t } = useTranslation();
  const { width, height } = useWindowDimensions();
  const size = { width: Math.ceil(width * 0.8), maxHeight: Math.ceil(height * 0.8) };
  const title = t('auth:selectPhoneCode');

  const choose = (code: string) => {
    onChange(code);
    onClose();
  };

  return (
    <Overlay isVisible={isOpen} onClose={onClose} label={title} scrimColor={palette.black50}>
      {(progress) => (
        <View style={styles.centre}>
          <Animated.View style={[styles.box, size, { opacity: progress }]}>
            <Text style={styles.title} fontWeight="500" headingLevel={2}>
              {title}
            </Text>
            <FlatList
              data={callable}
              keyExtractor={({ alpha3Code }) => alpha3Code}
              getItemLayout={(_data, index) => ({ length: ROW, offset: ROW * index, index })}
              initialNumToRender={20}
              renderItem={({ item: { name, callingCodes } }) => (
                <Touchable
                  onPress={() => choose(callingCodes[0] ?? '')}
                  style={({ pressed }) => [styles.row, pressed && styles.pressed]}
                >
                  <Text style={styles.name} numberOfLines={1}>
                    {name}
                  </Text>
                  <Text style={styles.code}>(+{callingCodes[0]})</Text>
                </Touchable>
              )}
            />
          </Animated.View>
        </View>
      )}
    </Overlay>
  );
}

const callable = Countries.filter(({ callingCodes }) => callingCodes[0]);

const ROW = 48;

const styles = StyleSheet.create({
  centre: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  box: { borderRadius: 12, overflow: 'hidden', backgroundColor: colors.white },
  title: {
    ...text(20, colors.white),
    paddingVertical: 16,
    paddingHorizontal: 20,
    backgroundColor: palette.blue,
  },
  row: { flexDirection: 'row', alignItems: 'center', height: ROW, paddingHorizontal: 20 },
  pressed: { backgroundColor: colors.touchableHighlight },
  name: { ...text(16), flex: 1 },
  code: { ...text(16, colors.dark_neutral_2), width: 80, textAlign: 'right' },
});
