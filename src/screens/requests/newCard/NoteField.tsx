import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { TextInputStyles } from '#/ui/requests/RequestStyles';
import { colors, text } from '#/ui/theme/theme';

import { SizedInput } from '../SizedInput';

interface Props {
  value: string;
  onChangeText(text: string): void;
}

/** A note input that starts with one line and grows with its text. */
export function NoteField({ value, onChangeText }: Props) {
  const { t } = useTranslation();
  const label = t('common:note');
  return (
    <View style={TextInputStyles.container}>
      <Text style={TextInputStyles.label} aria-hidden>
        {label}*
      </Text>
      <SizedInput
        multiline
        aria-label={label}
        placeholder={t('cards:fundRequests.addNote')}
        value={value}
        onChangeText={onChangeText}
        style={styles.box}
        textStyle={styles.text}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: TOUCH_SIZE + 1, borderBottomWidth: 1, borderBottomColor: colors.gray_4 },
  text: { ...text(16), paddingHorizontal: 0, paddingTop: 10, paddingBottom: 12 },
});
