import { useStores } from '#/stores/StoreContext';
import { LinkButton } from '#/ui/components/LinkButton';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { text } from '#/ui/theme/theme';

interface Props {
  title: string;
  actionLabel?: string;
  actionOnClick?: () => void;
  actionDisabled?: boolean;
}

/** The navigation bar of the request screens. Its back button works even while they are busy. */
export function RequestNavigation({
  title,
  actionLabel,
  actionOnClick,
  actionDisabled = false,
}: Props) {
  const { navigationStore } = useStores();
  return (
    <ScreenHeader
      title={title}
      onBack={() => navigationStore.goBack()}
      right={
        actionLabel && (
          <LinkButton
            title={actionLabel}
            onClick={actionOnClick}
            isDisabled={actionDisabled}
            textStyle={text(17, undefined, '500')}
            containerStyle={{ paddingHorizontal: 11 }}
          />
        )
      }
    />
  );
}
