import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ReadingArea } from '#/ui/lists/ReadingArea';
import { ScreenStyle } from '#/ui/requests/RequestStyles';
import { colors } from '#/ui/theme/theme';

import { RequestNavigation } from './RequestNavigation';
import { ToastsAboveActions } from './ToastsAboveActions';

export interface RequestScreenProps {
  title: string;
  /** The banner below the navigation bar that shows what is requested. */
  header?: ReactNode;
  /** The buttons, which stay at the bottom. */
  actions?: ReactNode;
  /** Replaces everything below the navigation bar. */
  body?: ReactNode;
  children?: ReactNode;
}

/** The layout shared by all request screens. */
export function RequestScreen({ title, header, actions, body, children }: RequestScreenProps) {
  const insets = useSafeAreaInsets();
  const [actionsHeight, setActionsHeight] = useState<number>();
  return (
    <View style={ScreenStyle.container}>
      <RequestNavigation title={title} />
      {body ?? (
        <>
          {header}
          <ReadingArea label={title} contentContainerStyle={styles.content}>
            {children}
          </ReadingArea>
          <View
            style={[styles.actions, { paddingBottom: insets.bottom + 16 }]}
            onLayout={({ nativeEvent }) => setActionsHeight(nativeEvent.layout.height || undefined)}
          >
            {actions}
          </View>
          <ToastsAboveActions height={actionsHeight} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: 24 },
  actions: {
    paddingTop: 12,
    paddingHorizontal: 40,
    borderTopWidth: 1,
    borderTopColor: colors.light_neutral_2,
  },
});
