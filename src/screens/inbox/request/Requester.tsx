import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Avatar } from '#/ui/components/Avatar';
import { Text } from '#/ui/components/Text';

import { RequesterStyle as styles } from './RequestDetailStyles';

interface Props {
  name: string;
  /** A second line, such as the name of the account. */
  subtitle?: string;
  /** The requester's note. */
  note?: string;
  /** Further details, rendered below the note. */
  children?: ReactNode;
}

/** Shows the requester and their note. */
export function Requester({ name, subtitle, note, children }: Props) {
  return (
    <View style={styles.container}>
      <View style={styles.userContainer}>
        <View aria-hidden>
          <Avatar userNames={name.split(' ')} />
        </View>
        <View style={styles.names}>
          <Text style={styles.boldTitle} fontWeight="600">
            {name}
          </Text>
          {subtitle ? <Text style={styles.subTitle}>{subtitle}</Text> : null}
        </View>
      </View>
      {note ? (
        <>
          <View style={styles.separator} />
          <Text style={styles.note}>{note}</Text>
        </>
      ) : null}
      {children && (
        <>
          <View style={styles.separator} />
          {children}
        </>
      )}
    </View>
  );
}
