import type { CardRequestsStore } from '#/screens/inbox/cards/CardRequestsStore';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export interface CardIssueProps {
  /** The request that the card is issued for; absent when nobody has asked for it. */
  cardRequestStore?: Pick<CardRequestsStore, 'cardRequest' | 'message' | 'approve' | 'error'>;
}

/** Holds the place of the form that issues a card, which is not built yet. */
export function CardIssue(_props: CardIssueProps) {
  return (
    <Text style={[text(15, colors.dark_neutral_3), { padding: 15 }]}>
      This form is not built yet.
    </Text>
  );
}
