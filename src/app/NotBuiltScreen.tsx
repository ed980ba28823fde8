import { useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { Button } from '#/ui/components/Button';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

/** Keeps the place of a screen that is still to come. */
export function NotBuiltScreen() {
  const navigation = useNavigation();
  const { name } = useRoute();
  return (
    <View style={styles.screen}>
      <Text style={text(20)} fontWeight="600" role="heading">
        {name}
      </Text>
      <Text style={text(15, colors.dark_neutral_3)}>This screen is not built yet.</Text>
      {navigation.canGoBack() && (
        <Button skin="link" title="Back" onClick={() => navigation.goBack()} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 20 },
});
