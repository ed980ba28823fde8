import { StyleSheet, View } from 'react-native';

import { Button } from '#/ui/components/Button';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export interface AlertProps {
  title?: string;
  description: string;
  skin?: 'warning' | 'danger';
  /** Only the "danger" skin shows a button, and only with both its title and its handler. */
  buttonTitle?: string;
  buttonOnClick?: () => void;
}

export function Alert({
  title,
  description,
  skin = 'warning',
  buttonTitle,
  buttonOnClick,
}: AlertProps) {
  const { backgroundColor, color } = skins[skin];
  return (
    <View role="alert" style={[styles.container, { backgroundColor }]}>
      {title ? (
        <Text style={[text(16, color), styles.title]} fontWeight="600">
          {title}
        </Text>
      ) : null}
      <Text style={text(14, color)}>{description}</Text>
      {skin === 'danger' && buttonTitle && buttonOnClick ? (
        <View style={styles.buttonRow}>
          <Button size="small" skin="danger" title={buttonTitle} onClick={buttonOnClick} />
        </View>
      ) : null}
    </View>
  );
}

const skins = {
  warning: { backgroundColor: colors.warning_1, color: colors.warning_6 },
  danger: { backgroundColor: colors.danger_1, color: colors.danger_6 },
};

const styles = StyleSheet.create({
  container: { padding: 15 },
  title: { marginBottom: 15 },
  buttonRow: { flexDirection: 'row', marginTop: 15 },
});
