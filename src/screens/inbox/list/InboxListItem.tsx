import { comparer } from 'mobx';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { RequestStatus } from '#/contracts/requests/requestStatus';
import { isTriageEmailRequest, type UserMessage } from '#/stores/inbox/UserMessage';
import { Avatar, AvatarBadge } from '#/ui/components/Avatar';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

import { describeMessage } from './describeMessage';

export const MESSAGE_HEIGHT = 68;

interface Props {
  userMessage: UserMessage;
  onSelect(message: UserMessage): void;
  onOpenDetails(navigationId: string): void;
  isChecked: boolean;
  isSelectable: boolean;
  /** The user's name, to recognise the forwarded e-mails that they sent themselves. */
  username?: string;
}

/** Props are compared structurally, so a list reload re-renders only the rows that changed. */
export const InboxListItem = memo(function InboxListItem({
  userMessage: message,
  onSelect,
  onOpenDetails,
  isChecked,
  isSelectable,
  username,
}: Props) {
  const { t } = useTranslation();
  const description = describeMessage(message, t);
  if (!description) return null;
  const { amount, note, kind, badge } = description;
  const { name, email } = message.sender;
  const isOwn = isTriageEmailRequest(message) ? name === username : message.own;
  const sender = isOwn ? t('common:you') : name || email || t('common:unknownUser');
  const isCancelled = message.data.cardRequest?.status === RequestStatus.Cancelled;
  const outcomes = {
    [AvatarBadge.Approved]: t('requests:status.approved'),
    [AvatarBadge.Declined]: t(`requests:status.${isCancelled ? 'cancelled' : 'rejected'}`),
  };

  const face = isChecked ? (
    <View style={styles.check}>
      <Icon name="check" size={20} />
    </View>
  ) : (
    <Avatar userNames={name ? name.split(' ') : undefined} badge={badge} />
  );
  return (
    <View style={[styles.row, isChecked && styles.checked]}>
      {isSelectable ? (
        <Touchable
          role="checkbox"
          aria-checked={isChecked}
          aria-label={[sender, amount, kind].filter(Boolean).join(', ')}
          onPress={() => onSelect(message)}
          style={styles.face}
        >
          <View aria-hidden>{face}</View>
        </Touchable>
      ) : (
        <View aria-hidden style={styles.face}>
          {face}
        </View>
      )}
      <Touchable
        aria-label={[sender, amount, note, kind, badge && outcomes[badge]]
          .filter(Boolean)
          .join(', ')}
        onPress={() => onOpenDetails(message.navigationId)}
        style={({ pressed }) => [styles.texts, pressed && styles.pressed]}
      >
        <View style={styles.line}>
          <Text style={styles.sender} fontWeight="600" numberOfLines={1}>
            {sender}
          </Text>
          <Text style={styles.amount} fontWeight="600" hasFigures numberOfLines={1}>
            {amount}
          </Text>
        </View>
        <View style={styles.line}>
          <Text style={styles.note} numberOfLines={1}>
            {note}
          </Text>
          <Text style={styles.kind} numberOfLines={1}>
            {kind}
          </Text>
        </View>
      </Touchable>
    </View>
  );
}, comparer.structural);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: MESSAGE_HEIGHT },
  checked: { backgroundColor: colors.primary_1 },
  face: { justifyContent: 'center', paddingLeft: 15, paddingRight: 10 },
  check: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: colors.primary_4,
  },
  texts: { flex: 1, justifyContent: 'center', gap: 3, paddingRight: 15, outlineOffset: -2 },
  pressed: { backgroundColor: colors.touchableHighlight },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  sender: { ...text(16), flex: 1 },
  amount: { ...text(16), flexShrink: 0, maxWidth: '60%', textAlign: 'right' },
  note: { ...text(14, colors.dark_neutral_2), flex: 1 },
  kind: { ...text(14, colors.dark_neutral_2), flexShrink: 0 },
});
