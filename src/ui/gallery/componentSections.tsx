/*
 * Provides the gallery sections for the basic components, from buttons to skeletons. Each section
 * is a function component that renders its samples with fixed props, mostly one `Row` per skin or
 * variant. Only the inputs and the info modal keep state, and that state is local to their
 * section. Handlers that need no effect share one no-op function.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ToastRequest } from '#/platform/toast';
import { showToast } from '#/platform/toast';
import { Alert } from '#/ui/components/Alert';
import { Avatar, AvatarBadge } from '#/ui/components/Avatar';
import type { ButtonSkin } from '#/ui/components/Button';
import { Button } from '#/ui/components/Button';
import { ButtonIcon } from '#/ui/components/ButtonIcon';
import { CloseButton } from '#/ui/components/CloseButton';
import type { IconButtonSkin } from '#/ui/components/IconButton';
import { IconButton } from '#/ui/components/IconButton';
import { InfoModal } from '#/ui/components/InfoModal';
import { LinkButton } from '#/ui/components/LinkButton';
import { Skeleton } from '#/ui/components/Skeleton';
import { SupplierLogo } from '#/ui/components/SupplierLogo';
import { Text } from '#/ui/components/Text';
import { TextInput } from '#/ui/components/TextInput';
import type { GallerySection } from '#/ui/gallery/GallerySection';
import { Row } from '#/ui/gallery/Row';
import { colors, text } from '#/ui/theme/theme';

/**
 * The section functions are hoisted, so the list can name them before they are declared. The
 * constants below it are read only when a section renders, by which time the module has finished
 * loading.
 */
export const componentSections: GallerySection[] = [
  { title: 'Buttons', render: Buttons },
  { title: 'Icon buttons', render: IconButtons },
  { title: 'Links', render: Links },
  { title: 'Inputs', render: Inputs },
  { title: 'Avatars', render: Avatars },
  { title: 'Alerts', render: Alerts },
  { title: 'Toasts', render: Toasts },
  { title: 'Info modal', render: Modals },
  { title: 'Skeleton', render: Skeletons },
];

/**
 * Long German words show how an expanded button copes with a title that may not fit on one line.
 */
const longTitle = 'Ausgabenfreigabe endgültig bestätigen';
const ignore = () => undefined;

/**
 * Shows every listed skin in four states: normal, small, disabled and loading. The disabled and
 * loading buttons are given no handler. The type of `skins` rejects an unknown skin, but a newly
 * added one has to be listed here by hand.
 */
function Buttons() {
  const skins: ButtonSkin[] = ['primary', 'secondary', 'tertiary', 'link', 'danger'];
  return (
    <>
      {skins.map((skin) => (
        <Row key={skin} caption={skin}>
          <Button skin={skin} title="Approve" onClick={ignore} />
          <Button skin={skin} title="Small" size="small" onClick={ignore} />
          <Button skin={skin} title="Disabled" isDisabled />
          <Button skin={skin} title="Loading" isLoading />
        </Row>
      ))}
      <Button isExpanded title="Expanded" onClick={ignore} />
      <Button isExpanded title={longTitle} onClick={ignore} />
    </>
  );
}

/**
 * Covers three sizes per skin, where the middle button leaves `size` out to show the default,
 * followed by the open, disabled and loading states. The `ButtonIcon` samples stand on a dark
 * strip instead of the white page.
 */
function IconButtons() {
  const skins: IconButtonSkin[] = ['primary', 'secondary', 'transparent'];
  return (
    <>
      {skins.map((skin) => (
        <Row key={skin} caption={skin}>
          <IconButton skin={skin} size="small" iconName="add" label="Add" onClick={ignore} />
          <IconButton
            skin={skin}
            iconName="close"
            iconType="ionicon"
            label="Close"
            onClick={ignore}
          />
          <IconButton
            skin={skin}
            size="large"
            iconName="checkmark-outline"
            label="Approve"
            iconType="ionicon"
            onClick={ignore}
          />
          <IconButton skin={skin} iconName="add" label="Add" isOpen onClick={ignore} />
          <IconButton skin={skin} iconName="add" label="Add" isDisabled />
          <IconButton skin={skin} iconName="add" label="Add" isLoading />
        </Row>
      ))}
      <Row caption="close">
        <CloseButton onPress={ignore} />
      </Row>
      <View style={styles.dark}>
        <ButtonIcon name="flash-off" label="Turn the flash on" onPress={ignore} />
        <ButtonIcon name="photo-library" label="Gallery" text="12" withShadow onPress={ignore} />
        <ButtonIcon
          name="camera-alt"
          iconContainerStyle={styles.ring}
          label="Take a picture"
          onPress={ignore}
        />
        <ButtonIcon name="delete" label="Delete" disabled disabledStyle={styles.faded} />
      </View>
    </>
  );
}

/**
 * `as const` keeps the two names as literal types. Without it they would widen to `string` and no
 * longer fit the `variant` prop.
 */
function Links() {
  return (
    <>
      {(['info', 'danger'] as const).map((variant) => (
        <Row key={variant} caption={variant}>
          <LinkButton variant={variant} title="Details" onClick={ignore} />
          <LinkButton
            variant={variant}
            title="Add"
            iconName="add"
            iconPosition="start"
            onClick={ignore}
          />
          <LinkButton
            variant={variant}
            title="Open"
            iconName="open-in-new"
            iconPosition="end"
            onClick={ignore}
          />
          <LinkButton variant={variant} title="Disabled" isDisabled />
          <LinkButton variant={variant} title="Loading" isLoading />
        </Row>
      ))}
    </>
  );
}

/**
 * All four fields share one state, so typing in "Address" also changes the text passed to
 * "Loading" and "Wrong".
 */
function Inputs() {
  const [value, setValue] = useState('Budapest, Andrássy út 12');
  // Spread first in each field, so props written after it win. That is how "Empty" keeps an empty
  // value and shows its placeholder.
  const field = { value, onChangeText: setValue, containerStyle: styles.field };
  return (
    <View>
      <TextInput label="Address" {...field} />
      <TextInput label="Empty" {...field} value="" placeholder="Start typing" />
      <TextInput label="Loading" {...field} isLoading />
      <TextInput label="Wrong" {...field} error="There is no such address." />
    </View>
  );
}

/**
 * Covers the edge cases of names: none given, an empty list, three names, a double space inside a
 * name, and a picture URL together with a name. The empty `View` has no width but still gets the
 * row's gap of 12 on both sides, so the avatars around it stand 24 apart.
 */
function Avatars() {
  return (
    <>
      <Row caption="Avatar">
        <Avatar />
        <Avatar userNames={['anna', 'maria', 'smith']} onPress={ignore} />
        <Avatar userNames={[]} />
        <Avatar userNames={['Ivan', 'Petrov']} badge={AvatarBadge.Approved} />
        <View />
        <Avatar userNames={['Mia', 'Wong']} badge={AvatarBadge.Declined} />
      </Row>
      <Row caption="Supplier">
        <SupplierLogo name="Acme Corp Ltd" />
        <SupplierLogo name="Acme  Corp" size={32} />
        <SupplierLogo />
        <SupplierLogo name="Missing picture" url="/missing.png" />
      </Row>
    </>
  );
}

/**
 * Shows an alert with a title, one with a description only, and a danger one with a button.
 */
function Alerts() {
  const description = 'This card expires at the end of the month. A new one is on its way to you.';
  return (
    <>
      <Alert title="Your card expires soon" description={description} />
      <Alert description={description} />
      <Alert
        skin="danger"
        title="Your card is blocked"
        description="Confirm your identity to use it again."
        buttonTitle="Confirm"
        buttonOnClick={ignore}
      />
    </>
  );
}

/**
 * The type is also the button's title and React key, so each type may appear only once in
 * `requests`. The options differ on purpose between entries: the first sets a position and a
 * visibility time, the third a bottom offset, and the last has a line break in its text.
 */
function Toasts() {
  const requests: ToastRequest[] = [
    { type: 'basic', text1: 'The request was approved', position: 'top', visibilityTime: 3000 },
    { type: 'success', text1: 'All requests were approved' },
    { type: 'error', text1: 'Something went wrong, please try again later', bottomOffset: 100 },
    { type: 'multiline', text1: '3 requests approved\n2 requests failed' },
  ];
  return (
    <Row caption="each shows its toast">
      {requests.map((request) => (
        <Button
          key={request.type}
          size="small"
          skin="secondary"
          title={request.type}
          onClick={() => showToast(request)}
        />
      ))}
    </Row>
  );
}

/**
 * The modal stays mounted and is driven by `isVisible` alone, so `onClose` has to reset the flag
 * or the sheet could not be closed.
 */
function Modals() {
  const [isVisible, setIsVisible] = useState(false);
  return (
    <Row caption="a sheet with a title">
      <Button size="small" skin="secondary" title="Open" onClick={() => setIsVisible(true)} />
      <InfoModal isVisible={isVisible} title="Cost centre" onClose={() => setIsVisible(false)}>
        <Text style={[text(16, colors.dark_neutral_3), styles.modalText]}>
          The part of the company that pays for the expense.
        </Text>
      </InfoModal>
    </Row>
  );
}

/**
 * The shapes imitate a list entry: a short heading, then a circle with a block beside it. The
 * circle is 40 wide with a radius of 20. The block starts at 52, which leaves a gap of 12, and
 * ends at 52 + 298 = 350, the full width.
 */
function Skeletons() {
  return (
    <Skeleton
      width={350}
      height={84}
      shapes={[
        { x: 0, y: 0, width: 120, height: 16 },
        { x: 0, y: 28, width: 40, height: 40, radius: 20 },
        { x: 52, y: 32, width: 298, height: 32 },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  dark: { flexDirection: 'row', backgroundColor: colors.dark_neutral_4, borderRadius: 8 },
  ring: { borderWidth: 2, borderColor: colors.white },
  faded: { opacity: 0.4 },
  field: { marginHorizontal: 0 },
  modalText: { paddingHorizontal: 20, paddingBottom: 30 },
});
