import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import type { SignInRoutes } from '#/stores/navigation/routes';

export type SignInScreenProps<Name extends keyof SignInRoutes> = NativeStackScreenProps<
  SignInRoutes,
  Name
>;
