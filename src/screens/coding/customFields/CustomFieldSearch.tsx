import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { Search } from '#/ui/lists/Search';
import { colors as palette } from '#/ui/theme/palette';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  searchText?: string;
  onSearchChanged(text?: string): void;
  /** The field's label. Set it only if values can be created here. */
  creatableLabel?: string;
  createValue(text: string): void;
  isCreating: boolean;
}

/** The search bar for a field's values. A Create button slides in once there is text to create. */
export function CustomFieldSearch({
  searchText,
  onSearchChanged,
  creatableLabel,
  createValue,
  isCreating,
}: Props) {
  const { t } = useTranslation();
  const canCreate = creatableLabel !== undefined && Boolean(searchText);
  const [buttonWidth, setButtonWidth] = useState(0);
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // The native driver can't animate widths.
    const spring = Animated.spring(progress, {
      toValue: canCreate ? 1 : 0,
      useNativeDriver: false,
    });
    spring.start();
    return () => spring.stop();
  }, [canCreate, progress]);

  return (
    <View style={styles.row}>
      <Search
        searchText={searchText}
        onChange={onSearchChanged}
        placeholder={
          creatableLabel === undefined
            ? undefined
            : t('expenses:searchOrCreateField', { field: creatableLabel })
        }
        autoCapitalize={creatableLabel === undefined ? undefined : 'sentences'}
      />
      {creatableLabel !== undefined && (
        <Animated.View style={[styles.slot, { width: Animated.multiply(progress, buttonWidth) }]}>
          <Touchable
            aria-label={t('common:create')}
            aria-busy={isCreating}
            aria-hidden={!canCreate}
            disabled={!canCreate || isCreating}
            onPress={() => searchText && createValue(searchText)}
            onLayout={({ nativeEvent }) => setButtonWidth(nativeEvent.layout.width)}
            style={styles.button}
          >
            <Text style={[styles.title, isCreating && styles.hidden]}>{t('common:create')}</Text>
            {isCreating && (
              <ActivityIndicator
                size="small"
                color={colors.activityIndicator}
                style={StyleSheet.absoluteFill}
              />
            )}
          </Touchable>
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  slot: { height: 44, overflow: 'hidden' },
  // Absolute positioning keeps the button at its full width while its slot animates.
  button: { position: 'absolute', left: 0, height: 44, paddingLeft: 14, justifyContent: 'center' },
  title: text(17, palette.blue),
  hidden: { opacity: 0 },
});
