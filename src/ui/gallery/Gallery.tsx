/*
 * Renders a menu of section titles above the sections themselves, and a toast host on top of both.
 * Pressing a title narrows the page to that section, and "All" brings back the rest. A title
 * serves as React key, filter value and region label at once, so titles must be unique and none
 * may be "All".
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { Text } from '#/ui/components/Text';
import { ToastHost } from '#/ui/components/toast/ToastHost';
import { toastConfig } from '#/ui/components/toast/toastConfig';
import { sections } from '#/ui/gallery/sections';
import { useThemeReady } from '#/ui/theme/useThemeReady';
import { colors, text } from '#/ui/theme/theme';

/** A developer gallery that shows every component in all its states. Users never see it. */
export default function Gallery() {
  const isReady = useThemeReady();
  // Undefined stands for all sections. The menu maps its "All" entry to undefined and back.
  const [chosen, setChosen] = useState<string>();
  if (!isReady) return null;

  // Each `render` function is mounted as a component, so it may use hooks. A section that is
  // filtered out unmounts and loses its state, while one that stays on the page keeps it.
  const shown = sections.filter(({ title }) => !chosen || title === chosen);
  return (
    <SafeAreaProvider>
      <View style={styles.screen}>
        <ScrollView horizontal style={styles.menu} contentContainerStyle={styles.menuContent}>
          {['All', ...sections.map(({ title }) => title)].map((title) => (
            <Text
              key={title}
              style={text(14, colors.info_5)}
              fontWeight={title === (chosen ?? 'All') ? '700' : '400'}
              onClick={() => setChosen(title === 'All' ? undefined : title)}
            >
              {title}
            </Text>
          ))}
        </ScrollView>
        <ScrollView contentContainerStyle={styles.content}>
          {shown.map(({ title, render: Section }) => (
            <View key={title} role="region" aria-label={title} style={styles.section}>
              <Text headingLevel={2} style={text(20)} fontWeight="700">
                {title}
              </Text>
              <Section />
            </View>
          ))}
        </ScrollView>
        <ToastHost config={toastConfig} />
      </View>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  menu: {
    flexGrow: 0,
    flexShrink: 0,
    borderBottomWidth: 1,
    borderColor: colors.light_neutral_2,
  },
  menuContent: { gap: 16, padding: 12 },
  content: { padding: 20, gap: 40 },
  section: { gap: 16 },
});
