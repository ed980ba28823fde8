import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackHeaderProps,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { Suspense, useEffect, type ComponentType, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

import { presentationOf, routeOptions } from '#/app/routeOptions';
import { screens } from '#/app/screens';
import { firstScreen } from '#/common/firstScreen';
import { useBackButton } from '#/platform/backButton';
import { os } from '#/platform/os';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { AppRoutes } from '#/stores/navigation/routes';
import { useStores } from '#/stores/StoreContext';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { ScreenSpinner } from '#/ui/components/ScreenSpinner';
import { colors as palette } from '#/ui/theme/palette';

const Stack = createNativeStackNavigator<AppRoutes>();
const routeNames = Object.keys(screens) as (keyof AppRoutes)[];

/** The signed-in app: the tabs, and every screen that opens above them. */
export function AppNavigation({ navigationStore }: { navigationStore: NavigationStore }) {
  const { t } = useTranslation();
  const { securityStore } = useStores();
  useBackButton(navigationStore.navigator);
  useEffect(() => securityStore.withdrawAppAuth, [securityStore]);
  // The first frame is on display when the next one begins.
  useEffect(() => void requestAnimationFrame(() => setTimeout(firstScreen.arrive)), []);
  const options = routeOptions(t, navigationStore);
  return (
    <NavigationContainer
      ref={navigationStore.navigator}
      theme={theme}
      documentTitle={{ enabled: false }}
    >
      <Stack.Navigator
        initialRouteName="App"
        screenOptions={({ navigation, route }) => ({
          header: StackHeader,
          presentation: presentationOf(route.key, navigation.getState().routes),
        })}
        screenLayout={LoadingScreen}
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
  children: ReactNode;
}

function LoadingScreen({ options, children }: LayoutProps) {
  return (
    <ScreenInsets options={options}>
      <Suspense fallback={<ScreenSpinner />}>{children}</Suspense>
    </ScreenInsets>
  );
}

function StackHeader({ navigation, options, back }: NativeStackHeaderProps) {
  const { title, headerBackVisible = true, headerRight, headerShadowVisible } = options;
  return (
    <ScreenInsets options={options}>
      <ScreenHeader
        title={title}
        onBack={back && headerBackVisible ? navigation.goBack : undefined}
        right={headerRight?.({ canGoBack: Boolean(back) })}
        hasLine={headerShadowVisible}
      />
    </ScreenInsets>
  );
}

/** An iPhone's modal screens begin below its clock: they leave no room for that. */
function ScreenInsets({ options, children }: LayoutProps) {
  const insets = useSafeAreaInsets();
  const isBelowClock = os === 'ios' && options.presentation === 'modal';
  return (
    <SafeAreaInsetsContext value={isBelowClock ? { ...insets, top: 0 } : insets}>
      {children}
    </SafeAreaInsetsContext>
  );
}

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: palette.background },
};
