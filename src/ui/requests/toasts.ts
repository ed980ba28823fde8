import { showToast } from '#/platform/toast';

export const displaySuccessToast = (text: string) =>
  showToast({ type: 'basic', text1: text, position: 'top', visibilityTime: 3000 });

export const displayErrorToast = (text: string) =>
  showToast({ type: 'error', text1: text, position: 'top', visibilityTime: 3000 });
