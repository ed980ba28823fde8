import { translatedFaces } from '#/screens/cards/faces/translatedFaces';
import { Assets } from '#/ui/assets/Assets';

const { CorvaneBackgroundLogo, CorvaneLogo, VisaLogo } = Assets.Cards.Card;

export const { Face: WirecardCreditCard, Cover: WirecardCreditCardCover } = translatedFaces({
  background: { source: CorvaneBackgroundLogo, isAtLeftEdge: true },
  brand: { source: CorvaneLogo, side: 'left' },
  mark: { source: VisaLogo, size: 'logo' },
  isBelowBrand: true,
});
