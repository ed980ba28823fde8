import { useNavigation, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { Button } from '#/ui/components/Button';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

/** Keeps the place of a screen that is still to come. */
export function NotBuiltScreen() {
  const navigation = useNavigation();
  const { name } = useRoute();
  return (
    <View style={styles.screen}>
      <Icon
        type="ionicon"
        name="construct-outline"
        size={32}
        color={colors.dark_neutral_3}
        containerStyle={styles.picture}
      />
      <Text style={text(20)} fontWeight="600" headingLevel={1}>
        {name}
      </Text>
      <Text style={text(15, colors.dark_neutral_3)}>This screen is not built yet.</Text>
      {navigation.canGoBack() && (
        <Button
          skin="link"
          title="Back"
          onClick={() => navigation.goBack()}
          containerStyle={styles.back}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 20 },
  picture: {
    width: 72,
    height: 72,
    marginBottom: 12,
    borderRadius: 36,
    backgroundColor: colors.light_neutral_2,
  },
  back: { marginTop: 20 },
});
