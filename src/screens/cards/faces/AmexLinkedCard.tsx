import { CardCover, type CoverProps } from '#/screens/cards/faces/CardCover';
import { CardFace } from '#/screens/cards/faces/CardFace';
import { englishWords, type CardLook } from '#/screens/cards/faces/CardLook';
import type { FaceCard } from '#/screens/cards/faces/FaceCard';
import { Assets } from '#/ui/assets/Assets';

const look: CardLook = {
  background: { source: Assets.Cards.Card.AmexBackground },
  words: englishWords,
  isBelowBrand: true,
};

export function AmexLinkedCard({ card }: { card: FaceCard }) {
  return <CardFace card={card} look={look} number="**** ****** *****" hasCurrency={false} />;
}

export function AmexLinkedCardCover(props: CoverProps) {
  return <CardCover {...props} look={look} />;
}
