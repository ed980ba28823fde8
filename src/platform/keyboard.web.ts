export { Fragment as KeyboardProvider } from 'react';
/** Browsers make room for the keyboard by themselves. */
export { View as KeyboardAvoidingView } from 'react-native';
