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

/** Puts cancel buttons first, so that Android and the browser use the same order as iOS. */
export const cancelFirst = (buttons: AlertButton[]) => [
  ...buttons.filter(({ style }) => style === 'cancel'),
  ...buttons.filter(({ style }) => style !== 'cancel'),
];
