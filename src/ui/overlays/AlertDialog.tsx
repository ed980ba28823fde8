/*
 * Shows a title and an optional message above a set of buttons, and passes the chosen button to
 * `answer`. Closing the dialog by other means goes through `dismiss`, which answers with a button
 * on the user's behalf where that is unambiguous. The component never hides itself: it stays open
 * until `isVisible` changes.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import type { AlertRequest } from '#/platform/alert';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import { Dialog } from './Dialog';
import { TextAction } from './TextAction';

interface Props extends Omit<AlertRequest, 'id'> {
  isVisible: boolean;
}

/**
 * An alert that the app draws itself. Guarded screens use it in place of `showAlert`, because the app
 * can't hide a system alert when it locks.
 */
export function AlertDialog({ isVisible, title, message, buttons, answer }: Props) {
  // Picks the cancel button, or else the only button. A lone OK is therefore answered, but with
  // two buttons and no cancel nothing happens, and the user has to choose.
  const dismiss = () => {
    const way = buttons.find((button) => button.style === 'cancel') ?? buttons[0];
    if (way && (way.style === 'cancel' || buttons.length === 1)) answer(way);
  };
  return (
    <Dialog isVisible={isVisible} label={title} onClose={dismiss}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.texts}>
        <Text style={text(17)} fontWeight="600">
          {title}
        </Text>
        {message ? <Text style={styles.message}>{message}</Text> : null}
      </ScrollView>
      <View style={[styles.buttons, buttons.length > 2 && styles.stacked]}>
        {buttons.map((button, index) => (
          <TextAction
            key={index}
            title={button.text}
            onPress={() => answer(button)}
            color={button.style === 'destructive' ? colors.danger_5 : colors.info_5}
            fontWeight={button.style === 'cancel' ? '400' : '600'}
          />
        ))}
      </View>
    </Dialog>
  );
}

/**
 * The text scrolls separately from the buttons. More than two buttons are stacked in reverse,
 * which puts the first one at the bottom.
 */
const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  texts: { paddingHorizontal: 24, paddingTop: 24, paddingBottom: 12, gap: 10 },
  message: { ...text(15, colors.dark_neutral_3), lineHeight: 21 },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: 4,
    padding: 8,
  },
  stacked: { flexDirection: 'column-reverse', flexWrap: 'nowrap', alignItems: 'flex-end' },
});
