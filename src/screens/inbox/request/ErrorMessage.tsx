import { View } from 'react-native';

import { ErrorText } from '#/ui/components/ErrorText';

import { ErrorStyle } from './RequestDetailStyles';

export function ErrorMessage({ error }: { error?: string }) {
  if (!error) return null;
  return (
    <View style={ErrorStyle.container}>
      <ErrorText style={ErrorStyle.text}>{error}</ErrorText>
    </View>
  );
}
