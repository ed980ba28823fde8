export const DateTimePickerMode = {
  DATE: 'date',
  TIME: 'time',
  DATE_TIME: 'datetime',
} as const;

export type DateTimePickerMode = (typeof DateTimePickerMode)[keyof typeof DateTimePickerMode];
