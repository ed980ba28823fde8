import { useState } from 'react';
import { View } from 'react-native';

import { CheckBox } from '#/ui/components/CheckBox';
import { FailureNotice } from '#/ui/components/FailureNotice';
import { Icon } from '#/ui/components/Icon';
import { Notice } from '#/ui/components/Notice';
import { RetryLine } from '#/ui/components/RetryLine';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { DetailsTextField } from '#/ui/forms/DetailsField';
import { SwitchRow } from '#/ui/forms/SwitchRow';
import type { GallerySection } from '#/ui/gallery/GallerySection';
import { Row } from '#/ui/gallery/Row';
import { NoMessages } from '#/ui/illustrations/NoMessages';
import { RowButton } from '#/ui/lists/RowButton';
import { colors } from '#/ui/theme/theme';

export const rowSections: GallerySection[] = [
  { title: 'Screen headers', render: Headers },
  { title: 'Rows', render: Rows },
  { title: 'Notices', render: Notices },
];

const ignore = () => undefined;

function Headers() {
  return (
    <View style={{ gap: 12, marginHorizontal: -20 }}>
      <ScreenHeader title="Confirm payment" onBack={ignore} />
      <ScreenHeader title="A funds request from Joanna Harrington-Smythe" onClose={ignore} />
    </View>
  );
}

function Rows() {
  const [isOn, setOn] = useState(false);
  const [city, setCity] = useState('');
  const chevron = (
    <Icon name="chevron-forward" type="ionicon" size={20} color={colors.light_neutral_4} />
  );
  return (
    <>
      <View style={{ marginHorizontal: -20 }}>
        <RowButton title="Language" onPress={ignore} right={chevron} />
        <RowButton
          title="Out of office"
          subtitle="Your requests go to somebody else meanwhile."
          left={<Icon name="calendar-outline" type="ionicon" />}
          onPress={ignore}
          right={chevron}
        />
        <RowButton title="Disabled" isDisabled onPress={ignore} />
        <SwitchRow
          title="Unlock with your face"
          explanation="Instead of the security code"
          value={isOn}
          onValueChange={setOn}
        />
        <SwitchRow title="Disabled" value isDisabled onValueChange={ignore} />
        <DetailsTextField
          label="City"
          placeholder="e.g. Boston"
          value={city}
          onChangeText={setCity}
          error={city ? undefined : 'A city is required.'}
        />
      </View>
      <Row caption="check boxes">
        <CheckBox label="Yesterday" isChecked={isOn} onPress={() => setOn(!isOn)} />
        <CheckBox label="Disabled" isChecked isDisabled onPress={ignore} />
      </Row>
    </>
  );
}

function Notices() {
  return (
    <>
      <Notice isQuiet title="No messages" picture={<NoMessages size={200} />} />
      <FailureNotice onRetry={ignore} />
      <RetryLine onRetry={ignore} />
    </>
  );
}
