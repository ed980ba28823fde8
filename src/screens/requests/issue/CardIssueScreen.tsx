import { CommonActions } from '@react-navigation/native';
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import type { AppRoutes } from '#/stores/navigation/routes';

import { CardIssue } from './CardIssue';

export default function CardIssueScreen({
  navigation,
}: NativeStackScreenProps<AppRoutes, 'CardIssue'>) {
  // With a target it closes this screen, also from below another one.
  const close = () =>
    navigation.dispatch({ ...CommonActions.goBack(), target: navigation.getState().key });
  return <CardIssue onIssued={close} />;
}
