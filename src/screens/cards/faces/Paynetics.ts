import { translatedFaces } from '#/screens/cards/faces/translatedFaces';
import { Assets } from '#/ui/assets/Assets';

const { CorvaneLogo, MastercardLogo } = Assets.Cards.Card;

export const { Face: PayneticsCreditCard, Cover: PayneticsCreditCardCover } = translatedFaces({
  brand: { source: CorvaneLogo, side: 'right' },
  mark: { source: MastercardLogo, size: 'logo' },
});
