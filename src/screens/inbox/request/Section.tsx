import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { ScreenStyle } from '#/ui/requests/RequestStyles';

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={ScreenStyle.section}>
      <Text style={ScreenStyle.sectionTitle} fontWeight="600" headingLevel={2}>
        {title}
      </Text>
      {children}
    </View>
  );
}
