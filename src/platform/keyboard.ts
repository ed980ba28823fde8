/**
 * Android tells its own way of avoiding the keyboard nothing about a keyboard that opens over a
 * dialog. This one also knows of those, once the provider stands around the app.
 */
export { KeyboardAvoidingView, KeyboardProvider } from 'react-native-keyboard-controller';
