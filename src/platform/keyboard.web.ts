export { Fragment as KeyboardProvider } from 'react';
export { KeyboardAvoidingView } from 'react-native';
