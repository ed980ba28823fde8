export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  isPreferred?: boolean;
}

export interface AlertRequest {
  id: number;
  title: string;
  message?: string;
  buttons: AlertButton[];
  answer(button: AlertButton): void;
}

/** The way out stands before what changes something, on Android and in the browser as on iOS. */
export const cancelFirst = (buttons: AlertButton[]) => [
  ...buttons.filter(({ style }) => style === 'cancel'),
  ...buttons.filter(({ style }) => style !== 'cancel'),
];
