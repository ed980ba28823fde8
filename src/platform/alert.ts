import { ActionSheetIOS, Alert } from 'react-native';

import { cancelFirst, type AlertButton, type AlertRequest } from './alertRequest';

export type { AlertButton, AlertRequest };

const OK: AlertButton = { text: 'OK' };

/** Shows the system's alert and resolves with the button pressed. */
export function showAlert(
  title: string,
  message?: string,
  buttons: AlertButton[] = [OK],
): Promise<AlertButton> {
  return new Promise((resolve) =>
    Alert.alert(
      title,
      message,
      cancelFirst(buttons).map((button) => ({ ...button, onPress: () => resolve(button) })),
    ),
  );
}

/** Shows the buttons in an iOS action sheet. The browser build shows an alert instead. */
export function showActionSheet(
  title: string | undefined,
  message: string | undefined,
  buttons: AlertButton[],
  tintColor?: string,
): Promise<AlertButton | undefined> {
  const indexOf = (style: AlertButton['style']) => {
    const index = buttons.findIndex((button) => button.style === style);
    return index < 0 ? undefined : index;
  };
  return new Promise((resolve) =>
    ActionSheetIOS.showActionSheetWithOptions(
      {
        title,
        message,
        tintColor,
        options: buttons.map((button) => button.text),
        cancelButtonIndex: indexOf('cancel'),
        destructiveButtonIndex: indexOf('destructive'),
      },
      (index) => resolve(buttons[index]),
    ),
  );
}

/** Phones use native alerts, so the app's alert host never has one to render. */
export const openAlerts = {
  current: (): AlertRequest | undefined => undefined,
  subscribe: (_onChange: () => void) => () => {},
};
