import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { followKeyPresses } from '#/platform/keyPresses';
import { SecurityCodeLength } from '#/stores/security/SecurityStore';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

export interface PinViewProps {
  /** Called once all four digits are entered. The parent calls `clear` to reset the entry. */
  onComplete: (code: string, clear: () => void) => Promise<void>;
  disabled?: boolean;
  /** Shows the digits instead of dots, for codes that are not secret. */
  isCodeShown?: boolean;
}

/** The numeric keypad used for entering four-digit codes. */
export function PinView({ onComplete, disabled = false, isCodeShown = false }: PinViewProps) {
  const { t } = useTranslation();
  const [entry, setEntry] = useState('');

  const enter = (digit: string) => {
    if (disabled || entry.length === SecurityCodeLength) return;
    const longer = entry + digit;
    setEntry(longer);
    if (longer.length === SecurityCodeLength) {
      onComplete(longer, () => setEntry(''));
    }
  };
  const deleteLast = () => setEntry(entry.slice(0, -1));

  const onKey = useEffectEvent((key: string) => {
    if (/^\d$/.test(key)) enter(key);
    if (key === 'Backspace') deleteLast();
  });
  useEffect(() => followKeyPresses(onKey), []);

  return (
    <View style={styles.pad}>
      <View
        style={styles.dots}
        role="img"
        aria-label={isCodeShown && entry ? entry : `${entry.length} / ${SecurityCodeLength}`}
        aria-live="polite"
      >
        {PLACES.map((place) =>
          isCodeShown ? (
            <View key={place} style={[styles.cell, place < entry.length && styles.filledCell]}>
              <Text style={text(28)}>{entry[place]}</Text>
            </View>
          ) : (
            <View key={place} style={[styles.dot, place < entry.length && styles.filled]} />
          ),
        )}
      </View>
      <View style={styles.keys}>
        {ROWS.map((row, index) => (
          <View key={index} style={styles.row}>
            {row.map((digit) => (
              <Key key={digit} digit={digit} disabled={disabled} onPress={enter} />
            ))}
          </View>
        ))}
        <View style={styles.row}>
          <View style={PinViewStyles.key}>
            {entry.length > 0 && (
              <Icon
                name="backspace-outline"
                type="ionicon"
                label={t('common:delete')}
                onPress={deleteLast}
                containerStyle={PinViewStyles.deleteKey}
              />
            )}
          </View>
          <Key digit="0" disabled={disabled} onPress={enter} />
          <View style={PinViewStyles.key} />
        </View>
      </View>
    </View>
  );
}

interface KeyProps {
  digit: string;
  disabled: boolean;
  onPress: (digit: string) => void;
}

function Key({ digit, disabled, onPress }: KeyProps) {
  return (
    <Touchable
      aria-label={digit}
      disabled={disabled}
      onPress={() => onPress(digit)}
      style={({ pressed }) => [PinViewStyles.key, styles.digit, pressed && styles.pressed]}
    >
      <Text style={[PinViewStyles.keyText, disabled && styles.pale]}>{digit}</Text>
    </Touchable>
  );
}

const PLACES = [...Array(SecurityCodeLength).keys()];
const ROWS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
];

export const PinViewStyles = StyleSheet.create({
  key: { width: 72, height: 72, borderRadius: 36, alignItems: 'center', justifyContent: 'center' },
  keyText: text(28, colors.dark_neutral_6, '500'),
  deleteKey: {
    width: 48,
    height: 48,
    borderRadius: 24,
    backgroundColor: colors.light_neutral_1,
  },
});

const styles = StyleSheet.create({
  pad: { alignItems: 'center', width: '100%', gap: 28 },
  dots: { flexDirection: 'row', gap: 18 },
  dot: { width: 30, height: 30, borderRadius: 15, backgroundColor: colors.light_neutral_2 },
  filled: { backgroundColor: colors.primary_4 },
  cell: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: colors.light_neutral_4,
  },
  filledCell: { borderBottomColor: colors.dark_neutral_5 },
  keys: { gap: 10 },
  row: { flexDirection: 'row', gap: 26 },
  digit: { backgroundColor: colors.light_neutral_1 },
  pressed: { backgroundColor: colors.light_neutral_3 },
  pale: { color: colors.light_neutral_4 },
});
