import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Avatar } from '#/ui/components/Avatar';
import { Picture } from '#/ui/components/Picture';
import { colors as palette } from '#/ui/theme/palette';
import { colors } from '#/ui/theme/theme';

export interface SupplierLogoProps {
  name?: string;
  url?: string | null;
  size?: number;
}

export function SupplierLogo({ name, url, size = 56 }: SupplierLogoProps) {
  const [missingUrl, setMissingUrl] = useState<string>();
  const square = { width: size, height: size };
  if (url && url !== missingUrl) {
    return (
      <Picture
        source={{ uri: url }}
        onError={() => setMissingUrl(url)}
        resizeMode="contain"
        label={name ?? ''}
        style={[styles.logo, square]}
      />
    );
  }
  return (
    <View style={[styles.circle, square]}>
      <Avatar userNames={name ? name.split(' ').slice(0, 2) : []} label={name} />
    </View>
  );
}

const styles = StyleSheet.create({
  logo: { borderRadius: 4, backgroundColor: colors.light_neutral_1 },
  circle: {
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.black,
  },
});
