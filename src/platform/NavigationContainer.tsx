import {
  NavigationContainer as Container,
  type NavigationContainerProps,
  type NavigationContainerRefWithCurrent,
} from '@react-navigation/native';

import { useBackButton } from '#/platform/backButton';

interface Props<Routes extends object> extends NavigationContainerProps {
  navigator: NavigationContainerRefWithCurrent<Routes>;
}

/** A React Navigation container that also handles the browser's back button. */
export function NavigationContainer<Routes extends object>({ navigator, ...props }: Props<Routes>) {
  useBackButton(navigator);
  return <Container ref={navigator} documentTitle={{ enabled: false }} {...props} />;
}
