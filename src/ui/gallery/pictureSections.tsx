import { StyleSheet, View } from 'react-native';

import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import type { GallerySection } from '#/ui/gallery/GallerySection';
import { Row } from '#/ui/gallery/Row';
import { Approved } from '#/ui/illustrations/Approved';
import { Declined } from '#/ui/illustrations/Declined';
import { Failure } from '#/ui/illustrations/Failure';
import { BankDetails } from '#/ui/illustrations/BankDetails';
import { NoCards } from '#/ui/illustrations/NoCards';
import { NoExpenses } from '#/ui/illustrations/NoExpenses';
import { NoMessages } from '#/ui/illustrations/NoMessages';
import { Offline } from '#/ui/illustrations/Offline';
import { PhoneApproval } from '#/ui/illustrations/PhoneApproval';
import { PhoneReceipt } from '#/ui/illustrations/PhoneReceipt';
import { PinOnMap } from '#/ui/illustrations/PinOnMap';
import { RequestSent } from '#/ui/illustrations/RequestSent';
import { colors, text } from '#/ui/theme/theme';

export const pictureSections: GallerySection[] = [
  { title: 'Icon pictures', render: () => <Pictures group={Assets.Icons} /> },
  { title: 'Card parts', render: () => <Pictures group={Assets.Cards.Card} /> },
  {
    title: 'Card pictures',
    render: () => <Pictures group={{ ...Assets.Cards, ...Assets.Cards.ActivateCard }} />,
  },
  {
    title: 'Other pictures',
    render: () => (
      <Pictures group={{ ...Assets, ...Assets.Subscriptions, ...Assets.Backgrounds }} />
    ),
  },
  { title: 'Illustrations', render: Illustrations },
];

/** Renders the images and SVG components of an asset group, skipping nested groups. */
function Pictures({ group }: { group: object }) {
  return (
    <View style={styles.pictures}>
      {Object.entries(group).map(([name, picture]) => {
        if (Array.isArray(picture)) {
          return (
            <Row key={name} caption={name}>
              {picture.map((source, index) => (
                <Picture key={index} source={source} label="" />
              ))}
            </Row>
          );
        }
        const isDrawing = typeof picture === 'function';
        if (!isDrawing && typeof picture === 'object' && !('uri' in picture)) return null;
        const Drawing = picture;
        return (
          <View key={name} style={styles.picture}>
            {isDrawing ? (
              <Drawing />
            ) : (
              <Picture source={picture} label={name} resizeMode="contain" style={styles.image} />
            )}
            <Text style={text(11, colors.white)}>{name}</Text>
          </View>
        );
      })}
    </View>
  );
}

function Illustrations() {
  const drawings = {
    NoExpenses,
    BankDetails,
    NoCards,
    NoMessages,
    PhoneReceipt,
    PinOnMap,
    PhoneApproval,
    RequestSent,
    Approved,
    Declined,
    Failure,
    Offline,
  };
  return (
    <Row caption="at half their size">
      {Object.entries(drawings).map(([name, Drawing]) => (
        <Drawing key={name} size={160} />
      ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  pictures: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 16,
    padding: 12,
    borderRadius: 8,
    backgroundColor: colors.light_neutral_6,
  },
  picture: { gap: 4, maxWidth: '100%' },
  image: { maxWidth: '100%' },
});
