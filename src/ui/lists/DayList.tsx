import { useLayoutEffect, useMemo, useRef, useState, type ReactElement } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, View } from 'react-native';

import type { DayGroup } from '#/i18n/dayGroups';
import { FailureNotice } from '#/ui/components/FailureNotice';
import { LinkButton } from '#/ui/components/LinkButton';
import { ScreenSpinner } from '#/ui/components/ScreenSpinner';

import { DAY_HEIGHT, layOutDays } from './layOutDays';
import { RefreshControl } from './RefreshControl';

interface Props<Item extends { createdAt: string }> {
  groups: DayGroup<Item>[];
  /** Of every item's row. */
  itemHeight: number;
  getItemKey(item: Item): string;
  renderItem(item: Item): ReactElement | null;
  renderDay(day: string): ReactElement;
  header?: ReactElement;
  /** Takes the place of the rows when there is nothing to show. */
  empty: ReactElement;
  hasMore: boolean;
  isLoading: boolean;
  isRefreshing: boolean;
  /** Offers another attempt while there are no rows. */
  hasFailed: boolean;
  /** Offers another attempt below the last row. */
  hasContinuingFailed: boolean;
  isOnline?: boolean;
  /** Stays free below the last row. */
  roomBelow?: number;
  canRefresh?: boolean;
  onRefresh(): void;
  onContinue(): void;
}

/** A list by day that arrives page by page, and stays quick with thousands of rows. */
export function DayList<Item extends { createdAt: string }>({
  groups,
  itemHeight,
  getItemKey,
  renderItem,
  renderDay,
  header,
  empty,
  hasMore,
  isLoading,
  isRefreshing,
  hasFailed,
  hasContinuingFailed,
  isOnline,
  roomBelow = 0,
  canRefresh = isOnline,
  onRefresh,
  onContinue,
}: Props<Item>) {
  const { t } = useTranslation();
  const [availableHeight, setAvailableHeight] = useState(0);
  const [headerHeight, setHeaderHeight] = useState(0);
  const [keptHeight, setKeptHeight] = useState(0);
  const scrolled = useRef(0);
  const mayRetry = useRef(true);
  const { rows, offsets, height } = useMemo(
    () => layOutDays(groups, itemHeight),
    [groups, itemHeight],
  );

  const room = rows.length > 0 ? roomBelow : 0;

  // A reload begins with the first page again. Without the room for the others, which follow, the
  // user would lose their place.
  if (keptHeight < height || (keptHeight > height && !hasMore)) setKeptHeight(height);

  // After a failure it asks again when the user comes back to the end, or the network does. The
  // filters may hide all of a page: then no scrolling is needed for the next.
  const continueNearEnd = () => {
    const below = headerHeight + height - scrolled.current - availableHeight;
    if (below > availableHeight / 2 || isOnline === false) {
      mayRetry.current = true;
    } else if (hasMore && !isLoading && (mayRetry.current || !hasContinuingFailed)) {
      mayRetry.current = false;
      onContinue();
    }
  };
  useLayoutEffect(() => {
    if (availableHeight) continueNearEnd();
  });

  const renderNoRows = () => {
    if (hasFailed) return <FailureNotice onRetry={onRefresh} />;
    if (!hasMore) return empty;
    if (isLoading) return <ScreenSpinner />;
    return <FailureNotice onRetry={onContinue} />;
  };

  return (
    // The list's own `onLayout` also tells the size of what stands in it while it's empty.
    <View
      style={styles.list}
      onLayout={({ nativeEvent }) => setAvailableHeight(nativeEvent.layout.height)}
    >
      <FlatList
        data={rows}
        renderItem={({ item }) => (typeof item === 'string' ? renderDay(item) : renderItem(item))}
        keyExtractor={(row) => (typeof row === 'string' ? row : getItemKey(row))}
        getItemLayout={(_, index) => ({
          index,
          offset: headerHeight + (offsets[index] ?? height),
          length: typeof rows[index] === 'string' ? DAY_HEIGHT : itemHeight,
        })}
        initialNumToRender={10}
        windowSize={5}
        contentContainerStyle={{ minHeight: headerHeight + keptHeight + room, paddingBottom: room }}
        onScroll={({ nativeEvent }) => {
          scrolled.current = nativeEvent.contentOffset.y;
          continueNearEnd();
        }}
        ListHeaderComponent={
          // Rounded up: the list leaves out its last rows when it ends above the end of the screen.
          <View
            onLayout={({ nativeEvent }) => setHeaderHeight(Math.ceil(nativeEvent.layout.height))}
          >
            {header}
          </View>
        }
        ListFooterComponent={
          rows.length > 0 && hasContinuingFailed ? (
            <LinkButton title={t('common:tryAgain')} onClick={onContinue} />
          ) : null
        }
        ListEmptyComponent={<View style={{ height: availableHeight }}>{renderNoRows()}</View>}
        refreshControl={
          <RefreshControl refreshing={isRefreshing} enabled={canRefresh} onRefresh={onRefresh} />
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
