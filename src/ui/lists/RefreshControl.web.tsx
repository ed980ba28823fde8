/*
 * Wraps the list in a frame that watches for pulls, and slides a round button down from above its
 * top edge. Releasing a long enough pull and pressing the button both end in `onRefresh`, under
 * the same condition. A single offset, derived from the pull, the refreshing state and the focus,
 * sets the button's position and opacity.
 */
import { useRef, useState, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';

import { Icon } from '#/ui/components/Icon';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors } from '#/ui/theme/theme';

import type { RefreshControlProps } from './RefreshControl';
import { PULL_TO_REFRESH, usePull } from './usePull.web';

/**
 * Pull-to-refresh for browsers. The indicator is also a button, for keyboard and screen reader
 * users.
 */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  children,
}: RefreshControlProps & { children?: ReactNode }) {
  const { t } = useTranslation();
  const frame = useRef<View & HTMLElement>(null);
  const [isFocused, setFocused] = useState(false);
  // Guards both the release and the press, so neither can start a second refresh while one is
  // running.
  const canRefresh = enabled && !refreshing;
  // The distance is half the pointer's movement, so reaching 64 takes a drag of 128 pixels.
  const pull = usePull(frame, (distance) => {
    if (canRefresh && distance >= PULL_TO_REFRESH) onRefresh();
  });

  // `usePull` knows nothing of `enabled` and still reports a distance when refreshing is disabled,
  // so that is filtered out here.
  const isPulled = pull > 0 && enabled;
  // Refreshing wins over a pull and holds the button at 64. Focus also holds it there, or keyboard
  // users would land on an invisible button. Opacity follows: an offset of 20 gives 0.5, and 40 or
  // more is opaque.
  const offset = isPulled && !refreshing ? pull : refreshing || isFocused ? PULL_TO_REFRESH : 0;
  return (
    <View ref={frame} style={[styles.frame, isPulled && styles.pulled]}>
      <Pressable
        role="button"
        aria-label={refreshing ? t('common:loading') : t('controls:refresh')}
        aria-busy={refreshing}
        onPress={() => canRefresh && onRefresh()}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[
          styles.disc,
          !isPulled && styles.settling,
          { transform: [{ translateY: offset }], opacity: Math.min(1, offset / 40) },
        ]}
      >
        {refreshing ? (
          <ActivityIndicator size="small" color={colors.activityIndicator} />
        ) : (
          <Icon
            name="refresh"
            size={22}
            color={pull >= PULL_TO_REFRESH ? colors.info_4 : colors.dark_neutral_1}
            containerStyle={{ transform: [{ rotate: `${pull * 3}deg` }] }}
          />
        )}
      </Pressable>
      {children}
    </View>
  );
}

/**
 * The frame clips the button while it rests above the edge. `settling` is left out during a pull,
 * because a transition would make the button lag behind the pointer.
 */
const styles = StyleSheet.create({
  frame: { flexGrow: 1, flexShrink: 1, minHeight: 0, overflow: 'hidden' },
  pulled: { userSelect: 'none' } as object,
  disc: {
    position: 'absolute',
    top: -48,
    alignSelf: 'center',
    zIndex: 3,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    borderRadius: TOUCH_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
    boxShadow: '0px 1px 6px rgba(0, 0, 0, 0.2)',
  },
  settling: { transitionProperty: 'transform, opacity', transitionDuration: '200ms' } as object,
});
