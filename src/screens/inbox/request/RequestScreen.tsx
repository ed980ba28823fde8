import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ButtonStyle, ScreenStyle } from '#/ui/requests/RequestStyles';

import { RequestNavigation } from './RequestNavigation';

export interface RequestScreenProps {
  title: string;
  /** The band under the top bar, with what is asked for. */
  header?: ReactNode;
  /** The buttons, which stay at the bottom. */
  actions?: ReactNode;
  /** Takes the place of all that is below the top bar. */
  body?: ReactNode;
  children?: ReactNode;
}

/** What the screens of all requests look like. */
export function RequestScreen({ title, header, actions, body, children }: RequestScreenProps) {
  const insets = useSafeAreaInsets();
  return (
    <View style={ScreenStyle.container}>
      <RequestNavigation title={title} />
      {body ?? (
        <>
          {header}
          <ScrollView contentContainerStyle={ScreenStyle.scrollWrapper}>{children}</ScrollView>
          <View style={[ButtonStyle.buttonContainer, { paddingBottom: insets.bottom }]}>
            {actions}
          </View>
        </>
      )}
    </View>
  );
}
