import { useTranslation } from 'react-i18next';
import { ActivityIndicator } from 'react-native';

import { Icon } from '#/ui/components/Icon';
import { colors } from '#/ui/theme/theme';

import { LoadingState } from './FormDataStore';

interface Props {
  state: LoadingState;
  onReload(): void;
}

/** Shows a spinner during the BIC lookup, or a button that looks up an edited BIC again. */
export function LoadingComponent({ state, onReload }: Props) {
  const { t } = useTranslation();
  switch (state) {
    case LoadingState.Loading:
      return <ActivityIndicator size="small" color={colors.activityIndicator} />;
    case LoadingState.Reload:
      return (
        <Icon
          name="refresh"
          size={17}
          color={colors.info_4}
          label={t('controls:refresh')}
          onPress={onReload}
        />
      );
    case LoadingState.None:
      return null;
  }
}
