import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { openDeviceSettings } from '#/platform/permissions';
import { PermissionType } from '#/platform/permissionTypes';
import { useStores } from '#/stores/StoreContext';
import { Assets } from '#/ui/assets/Assets';
import { Button } from '#/ui/components/Button';
import { CloseButton } from '#/ui/components/CloseButton';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  permissionType: PermissionType;
  onGoBack?: () => void;
  directlyOpenDeviceSettings?: boolean;
}

/** A full-screen prompt for a permission that the screen needs. */
export function PermissionPrompt({
  permissionType,
  onGoBack,
  directlyOpenDeviceSettings = false,
}: Props) {
  const { t } = useTranslation();
  const { navigationStore, permissionsStore } = useStores();
  const { top, bottom } = useSafeAreaInsets();
  const { key, Illustration } = contentOf(permissionType);
  const header = t(`common:permissions.${key}.header`);
  const info = t(`common:permissions.${key}.info`);
  const goBack = onGoBack ?? (() => navigationStore.goBack());

  const request = (isNeverLeadingToSettings: boolean) =>
    permissionsStore.requestDevicePermissions(
      permissionType,
      {
        title: header,
        message: info,
        buttonPositive: t('common:yes'),
        buttonNegative: t('common:no'),
      },
      isNeverLeadingToSettings,
    );
  const requestAtOnce = useEffectEvent(() => void request(true));
  useEffect(() => requestAtOnce(), []);

  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom + 20 }]}>
      <CloseButton onPress={goBack} style={styles.close} />
      <View style={styles.content}>
        <Illustration />
        <Text style={styles.header} fontWeight="700" headingLevel={1}>
          {header}
        </Text>
        <Text style={styles.info} fontWeight="600">
          {info}
        </Text>
      </View>
      <Button
        isExpanded
        title={t('common:permissions.updateSettings')}
        onClick={() => (directlyOpenDeviceSettings ? openDeviceSettings() : request(false))}
      />
      <Button
        isExpanded
        skin="secondary"
        title={t('common:permissions.notNow')}
        onClick={goBack}
        containerStyle={styles.second}
      />
    </View>
  );
}

function contentOf(type: PermissionType) {
  const { PhoneReceipt, PinOnMap } = Assets.Illustrations;
  if (type === PermissionType.Camera) return { key: 'camera', Illustration: PhoneReceipt } as const;
  if (type === PermissionType.Location) return { key: 'location', Illustration: PinOnMap } as const;
  throw new Error('Invalid Permission Type');
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: 20, backgroundColor: colors.white },
  close: { alignSelf: 'flex-end', marginRight: -10, marginTop: 6 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  header: { ...text(20), marginTop: 24, textAlign: 'center' },
  info: { ...text(16, colors.dark_neutral_3), marginTop: 8, textAlign: 'center' },
  second: { marginTop: 12 },
});
