import { DefaultTheme } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { useEffect, type ComponentType, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

import { headerBack } from '#/app/headerBack';
import { presentationOf, routeOptions } from '#/app/routeOptions';
import { ScreenBoundary } from '#/app/ScreenBoundary';
import { screens } from '#/app/screens';
import { firstScreen } from '#/common/firstScreen';
import { NavigationContainer } from '#/platform/NavigationContainer';
import { os } from '#/platform/os';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { AppRoutes } from '#/stores/navigation/routes';
import { useStores } from '#/stores/StoreContext';
import { Text } from '#/ui/components/Text';
import { AppBarStyles } from '#/ui/styles/AppBarStyles';
import { colors as palette } from '#/ui/theme/palette';
import { colors } from '#/ui/theme/theme';

const Stack = createNativeStackNavigator<AppRoutes>();
const routeNames = Object.keys(screens) as (keyof AppRoutes)[];

/** The signed-in app: the tabs, and every screen that opens above them. */
export function AppNavigation({ navigationStore }: { navigationStore: NavigationStore }) {
  const { t } = useTranslation();
  const { accountStore, securityStore } = useStores();
  useEffect(() => securityStore.withdrawAppAuth, [securityStore]);
  // The first frame is on display when the next one begins.
  useEffect(() => void requestAnimationFrame(() => setTimeout(firstScreen.arrive)), []);
  const options = routeOptions(t, navigationStore);
  return (
    <NavigationContainer
      navigator={navigationStore.navigator}
      theme={theme}
      onStateChange={() => accountStore.keep(navigationStore.accountInFront)}
    >
      <Stack.Navigator
        initialRouteName="App"
        screenOptions={({ navigation, route }) => ({
          ...stackOptions,
          ...headerBack(t('common:back')),
          presentation: presentationOf(route.key, navigation.getState().routes),
        })}
        screenLayout={ScreenLayout}
      >
        {routeNames.map((name) => (
          <Stack.Screen
            key={name}
            name={name}
            // `screens` has checked that the component reads this route's params.
            component={screens[name] as ComponentType}
            options={options[name]}
          />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

interface LayoutProps {
  options: NativeStackNavigationOptions;
  navigation: { canGoBack(): boolean; goBack(): void };
  children: ReactNode;
}

function ScreenLayout({ options, navigation, children }: LayoutProps) {
  const needsWayBack = options.headerShown === false && navigation.canGoBack();
  const screen = (
    <ScreenBoundary onBack={needsWayBack ? navigation.goBack : undefined}>
      {children}
    </ScreenBoundary>
  );
  return os === 'ios' && options.presentation === 'modal' ? <Sheet>{screen}</Sheet> : screen;
}

/** An iPhone's modal screens begin below its clock: they leave no room for that. */
function Sheet({ children }: { children: ReactNode }) {
  const { bottom, left, right } = useSafeAreaInsets();
  return (
    <SafeAreaInsetsContext value={{ top: 0, bottom, left, right }}>
      {children}
    </SafeAreaInsetsContext>
  );
}

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: palette.background },
};

const stackOptions: NativeStackNavigationOptions = {
  headerTitle: ({ children }) => (
    <Text style={AppBarStyles.headerTitle} headingLevel={1} numberOfLines={1}>
      {children}
    </Text>
  ),
  headerTitleAlign: 'center',
  headerTintColor: colors.dark_neutral_6,
  headerStyle: { backgroundColor: colors.light_neutral_1 },
  headerBackButtonDisplayMode: 'minimal',
};
