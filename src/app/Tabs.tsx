import { useIsFocused } from '@react-navigation/native';
import { createBottomTabNavigator, type BottomTabScreenProps } from '@react-navigation/bottom-tabs';
import type { ComponentType, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ScreenBoundary } from '#/app/ScreenBoundary';
import { os } from '#/platform/os';
import { CodeGuard } from '#/screens/auth/securityCode/CodeGuard';
import { ExpensesScreen } from '#/screens/expenses/ExpensesScreen';
import type { TabRoutes } from '#/stores/navigation/routes';
import { tabTitle } from '#/stores/navigation/tabTitle';
import { lazy } from '#/ui/lazy';
import { CardNavIcon } from '#/ui/tabs/CardNavIcon';
import { ExpenseNavIcon } from '#/ui/tabs/ExpenseNavIcon';
import { InboxNavIcon } from '#/ui/tabs/InboxNavIcon';
import type { NavIconProps } from '#/ui/tabs/TabIcon';
import { colors } from '#/ui/theme/theme';

const CardsScreen = lazy(() => import('#/screens/cards/CardsScreen'));
const InboxScreen = lazy(() => import('#/screens/inbox/list/InboxScreen'));

const Tab = createBottomTabNavigator<TabRoutes>();

export function Tabs() {
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  // The iOS height includes the home indicator. Android's navigation buttons may overlap the app.
  const height = os === 'ios' ? 90 : 70 + insets.bottom;

  return (
    <Tab.Navigator
      initialRouteName="Expenses"
      screenLayout={({ children }) => <TabFrame>{children}</TabFrame>}
      screenOptions={{
        headerShown: false,
        tabBarShowLabel: false,
        tabBarActiveTintColor: colors.dark_neutral_6,
        tabBarInactiveTintColor: colors.dark_neutral_6,
        tabBarStyle: [styles.bar, { height }],
        tabBarIconStyle: styles.icon,
      }}
    >
      <Tab.Screen
        name="Expenses"
        component={ExpensesScreen}
        options={tab(ExpenseNavIcon, tabTitle(t, 'Expenses'))}
      />
      <Tab.Screen
        name="Cards"
        component={GuardedCards}
        options={tab(CardNavIcon, tabTitle(t, 'Cards'))}
      />
      <Tab.Screen
        name="Inbox"
        component={InboxScreen}
        options={tab(InboxNavIcon, tabTitle(t, 'Inbox'))}
      />
    </Tab.Navigator>
  );
}

function GuardedCards() {
  return (
    <CodeGuard>
      <CardsScreen />
    </CodeGuard>
  );
}

function TabFrame({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  return (
    <View style={styles.tab} {...(!isFocused && outOfReach)}>
      <ScreenBoundary>{children}</ScreenBoundary>
    </View>
  );
}

/** In a browser, inactive tabs stay in the DOM, so `inert` keeps the Tab key from reaching them. */
const outOfReach = { inert: true };

/** The tab bar renders each icon both focused and unfocused to cross-fade. We draw only one. */
const tab =
  (NavIcon: ComponentType<NavIconProps>, label: string) =>
  ({ navigation, route }: BottomTabScreenProps<TabRoutes>) => ({
    tabBarIcon: ({ focused }: NavIconProps) => {
      // `isFocused` would not work here: it is false for every tab while a screen covers them.
      const { index, routes } = navigation.getState();
      return focused === (routes[index]?.key === route.key) && <NavIcon focused={focused} />;
    },
    tabBarAccessibilityLabel: label,
  });

const styles = StyleSheet.create({
  tab: { flex: 1 },
  bar: {
    elevation: 5,
    shadowColor: colors.dark_neutral_6,
    shadowRadius: 8,
    shadowOpacity: 0.1,
    shadowOffset: { width: 0, height: -4 },
    borderTopWidth: os === 'ios' ? 0 : 1,
    borderTopColor: colors.light_neutral_4,
  },
  icon: { width: '100%', height: '100%' },
});
