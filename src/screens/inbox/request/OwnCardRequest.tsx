import { View } from 'react-native';

import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';

import { CardStyle as styles } from './RequestDetailStyles';
import { VerticalDashedLine } from './VerticalDashedLine';

interface Props {
  /** The number of the card that the request is about. */
  number?: string;
  cardName?: string;
  accountName?: string;
  note: string;
}

/** Shows the card and the note of the user's own request. */
export function OwnCardRequest({ number, cardName, accountName, note }: Props) {
  const icon = <Picture source={Assets.Icons.Card} label="" style={styles.icon} />;
  if (!number && !cardName && !accountName) {
    return (
      <View style={[styles.block, styles.container, styles.noteContainer]}>
        {icon}
        <Text style={[styles.note, styles.noteAlone]}>{note}</Text>
      </View>
    );
  }
  return (
    <View style={styles.block}>
      <View style={styles.container}>
        {icon}
        <View style={styles.names}>
          {number && (
            <Text style={styles.number} fontWeight="600" hasFigures>
              {number}
            </Text>
          )}
          {accountName && <Text style={styles.accountName}>{accountName}</Text>}
        </View>
        {cardName && <Text style={styles.cardName}>{cardName}</Text>}
      </View>
      <View style={styles.divider}>
        <VerticalDashedLine />
      </View>
      <Text style={styles.note}>{note}</Text>
    </View>
  );
}
