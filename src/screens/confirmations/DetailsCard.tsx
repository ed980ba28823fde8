import { View } from 'react-native';

import { CardStyle } from '#/screens/confirmations/styles';
import { Text } from '#/ui/components/Text';

interface Props {
  title: string;
  rows: { label: string; value?: string }[];
}

/** A card with the payee's name and rows of details. */
export function DetailsCard({ title, rows }: Props) {
  return (
    <View style={CardStyle.container}>
      <Text style={CardStyle.title} fontWeight="700" headingLevel={2}>
        {title}
      </Text>
      {rows.map(({ label, value }) => (
        <View key={label} style={CardStyle.row}>
          <Text style={CardStyle.label}>{label}</Text>
          <Text style={CardStyle.value} fontWeight="500" hasFigures>
            {value}
          </Text>
        </View>
      ))}
    </View>
  );
}
